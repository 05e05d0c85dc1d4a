#pragma once
#include "minigames/boxes/mystery_game_play.h"
#include "shell/countdown.h"
#include "shell/navigation/general_base.h"

// The main screen of the mystery box game. Its landing page shows the possible rewards and starts or resumes
// a game. During the game, the game board (MysteryGamePlay) covers that page.
class MysteryBoxView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, gamePage)                       // container for the game board
  PART(QQuickItem, rewardPanelTransform)           // row with the highest reward of each type
  PART(QQuickItem, rewardOfTheDayParentTransform)  // row with the jackpot prizes
  Q_PROPERTY(MysteryBoxView::MysteryBoxState currentState MEMBER currentState NOTIFY changed)
  Q_PROPERTY(Offer offer MEMBER offer NOTIFY changed)
  Q_PROPERTY(QString timerText MEMBER timerText NOTIFY changed)  // time until the next free game
  Q_PROPERTY(int price READ Price NOTIFY changed)                // price of a paid game, in coins
  Q_PROPERTY(int point READ Point NOTIFY changed)                // level at which the game can be resumed

 public:
  enum class MysteryBoxState { LandingPage, Game };
  Q_ENUM(MysteryBoxState)
  // The kind of game that the user can start or resume. Asking means that the app is still loading this
  // information, and Unanswered that it couldn't be loaded.
  enum class Offer { Asking, Unanswered, FreeGame, PaidGame, RunningGame };
  Q_ENUM(Offer)

  Q_INVOKABLE void StartGame() { Enter(offer); }
  Q_INVOKABLE void StartPayGame();
  Q_INVOKABLE void Reload();
  Q_INVOKABLE void InfoButtonAction();

  void OnOpened(const QVariantMap& data) override;
  bool CanUse(BarPart part) override { return part != BarPart::Notifications; }
  LeaveQuestion AskBeforeLeaving(BarPart part) override;

 signals:
  void rewardsHinted();  // starts a short scroll animation in QML, to show that there are more rewards

 private:
  int Price() const { return _statusData.re_entry_coins; }
  int Point() const { return qMin(_data.next_conquer_level, MysteryBoxAnimationHandler::kLastPoint); }

  void PlayLobbyMusic();
  void ShowIntro();
  void MoveRewardsScroll();
  void SetRewardScroll(std::vector<MysteryBoxJackpotRewardsData> rewards);
  void SetJackpotScroll(std::vector<MysteryBoxJackpotRewardsData> rewards);

  void CallStatusAPI(const Callback<>& answered);
  void SetView();
  void SetOffer(Offer now);
  void ShowGameExpirePopUp();

  void Enter(Offer tapped);
  void Pay(int entryPrice);
  void ResumeGame();
  MysteryGamePlay* OpenBoard();
  void GameOver();

  MysteryBoxState currentState = MysteryBoxState::LandingPage;
  Offer offer = Offer::Asking;
  MysteryBoxStatusData _statusData;
  MysteryGameData _data;
  Countdown timer_;  // counts down to the next free game, or to the end of the current one
  QString timerText;
  AudioSource backgroundAudioSource;
};
