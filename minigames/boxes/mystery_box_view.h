#pragma once
#include "minigames/boxes/mystery_game_play.h"
#include "shell/countdown.h"
#include "shell/navigation/general_base.h"

// The scene of the mystery boxes: what they hold, and the way into a game. The board lies over it while one
// is played.
class MysteryBoxView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, gamePage)                       // for the board
  PART(QQuickItem, rewardPanelTransform)           // the most that the boxes hold, …
  PART(QQuickItem, rewardOfTheDayParentTransform)  // … and what waits at the last point
  Q_PROPERTY(MysteryBoxState currentState MEMBER currentState NOTIFY changed)
  Q_PROPERTY(Offer offer MEMBER offer NOTIFY changed)
  Q_PROPERTY(QString timerText MEMBER timerText NOTIFY changed)  // until the next free game
  Q_PROPERTY(int price READ Price NOTIFY changed)                // of one that isn't free
  Q_PROPERTY(int point READ Point NOTIFY changed)                // where the running one goes on

 public:
  enum class MysteryBoxState { LandingPage, Game };
  Q_ENUM(MysteryBoxState)
  // What the server has for the player; it is asked, or gave no answer.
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
  void changed();
  void rewardsHinted();  // there are more of them beside those in sight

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
  Countdown timer_;  // until the next free game, or until the running one expires
  QString timerText;
  AudioSource backgroundAudioSource;
};
