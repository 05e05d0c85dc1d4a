#pragma once
#include "engine/audio.h"
#include "engine/task.h"
#include "minigames/boxes/bust_card_pop_up.h"
#include "minigames/boxes/mystery_box_animation_handler.h"
#include "shell/countdown.h"

// One game of the mystery boxes, from the point where it begins or goes on to its end: four boxes at each
// point, of which the player opens one. It lies over the landing page, and is gone once it is over.
class MysteryGamePlay : public Node {
  Q_OBJECT
  QML_ELEMENT
  PARTS(MysteryBoxAnimationHandler, boxes)  // in the order of their numbers
  PART(Animator, courtAnimator)             // "Launch", "Safe", "FumblePossible", "Jackpot"
  PART(Animator, rewardBGAnim)              // "Show": the line that says what he has won
  PART(Animator, jackPotAnimator)           // "Congratulations"
  Q_PROPERTY(int point READ Point NOTIFY entered)
  Q_PROPERTY(MysteryBoxAnimationHandler::Look look READ GetLook NOTIFY entered)
  Q_PROPERTY(QString currentYardRewardText MEMBER currentYardRewardText_ NOTIFY changed)
  Q_PROPERTY(QString rewardText MEMBER rewardText_ NOTIFY changed)
  Q_PROPERTY(bool isAnimating READ IsAnimating NOTIFY changed)  // a box was picked, and isn't done yet
  Q_PROPERTY(int picked MEMBER currentBoxNumber_ NOTIFY changed)
  Q_PROPERTY(bool isFoul READ IsFoul NOTIFY changed)         // that is to be answered
  Q_PROPERTY(bool isTapped MEMBER isTapped_ NOTIFY changed)  // the claim button
  Q_PROPERTY(bool canClaim READ CanClaim NOTIFY changed)
  Q_PROPERTY(int totalCoins MEMBER totalCoins_ NOTIFY changed)
  Q_PROPERTY(int totalPack MEMBER totalPack_ NOTIFY changed)
  Q_PROPERTY(int totalSleeves MEMBER totalSleeves_ NOTIFY changed)  // and hard covers
  Q_PROPERTY(int totalVIP MEMBER totalVIP_ NOTIFY changed)          // hours

 public:
  // Fills its parent. The music is played by the same source as that of the landing page.
  static MysteryGamePlay* Create(QQuickItem* parent, AudioSource* backgroundAudioSource);

  // The box of the last foul stays out, if that was paid for (-1: none). `change` is 0 for a game that was
  // just entered and -1 for one that goes on.
  void SetData(const MysteryGameData& data, const std::vector<MysteryBoxReEntryData>& reentryData,
               int entryPrice, int level, int lastFumbleIndex, int change);
  // Goes on where the server's game stands, with a foul that waits for its answer, too.
  void Resume(const MysteryGameData& data, const std::vector<MysteryBoxReEntryData>& reentryData);
  // Ends the game without a word to the server.
  void Quit();
  // Claimed, given up or expired; the board goes by itself.
  Event<> GameOver;
  bool HasRewards() const { return !totalBaskets_.empty(); }

  Q_INVOKABLE void OnClaimAction();
  Q_INVOKABLE void RewardButtonAction();

  // ---- From the boxes
  void CheckBox(int boxNumber);
  void HoldBreath();  // the music all but stops
  void SetMusic(bool isPlaying);
  void ShowCongratulations();
  void OnAnimationOver();

 signals:
  void changed();
  void entered();  // another point

 protected:
  void OnCreated() override;

 private:
  int Point() const { return currentLevel_; }
  MysteryBoxAnimationHandler::Look GetLook() const {
    return MysteryBoxAnimationHandler::LookAt(currentLevel_);
  }
  bool IsAnimating() const { return isAnimating_; }
  bool IsFoul() const { return fumbleAlert_; }
  bool CanClaim() const { return isClaimOpen_ && !isAnimating_ && !isClaimed_ && HasRewards(); }

  // ---- A point
  void SetBoxesData();
  void OnChangeLevel(int point);
  Task SetCurrentYardRewardText();
  void SetLabel(const QString& text);  // and no other comes by itself

  // ---- A pick
  void OnPicked(const MysteryGameData& data);
  void TakeOver(const MysteryGameData& data);
  const MysteryBasket* FindBasket() const;  // in the box that was picked last
  void AddBasketToTotalRewards(const MysteryBasket& basket);
  void CountRewards();
  Task AddReward(MysteryBasket basket);
  // Nobody knows whether the server has acted, or it has refused: goes on from where its game stands, or from
  // what was known of it.
  void AskWhereItStands(std::function<void(const MysteryGameData&)> goOn);

  // ---- The claim
  void ShowRewardPopUp();
  static void Claim(const QString& id, const std::vector<BaseReward>& rewards,
                    QPointer<MysteryGamePlay> board);
  void OnClaimed(bool success);

  // ---- A foul
  int PriceOf(int entry) const;
  void Fumble();
  void CreateFumbleAlert();
  void Pay();
  void OnStoreClosed(bool isBought, int gain);
  MysteryUpdateBody Answer(bool playsOn) const;
  void PayCoinUpdateAPI();  // he plays on
  void CallUpdateAPI();     // he gives up
  void OnAnswerFailed();

  void ShowGameExpirePopUp();
  void ExitAnalytics(bool isFoulExit) const;
  void HitClaimAnalytics() const;
  QString ExitStatus() const {
    return currentLevel_ == MysteryBoxAnimationHandler::kLastPoint ? "Touchdown" : "ClaimExit";
  }

  QPointer<AudioSource> backgroundAudioSource_;
  MysteryGameData data_;
  std::vector<MysteryBoxReEntryData> reEntryData_;
  int entryPrice_ = 0;

  int currentLevel_ = 0, currentBoxNumber_ = 1, fumbleIndex_ = -1;
  bool isAnimating_ = false, isClaimOpen_ = false, isClaimed_ = false, isTapped_ = false;
  QString currentYardRewardText_, rewardText_;
  RunningTask label_;

  int totalCoins_ = 0, totalPack_ = 0, totalSleeves_ = 0, totalVIP_ = 0;
  std::vector<MysteryBasket> totalBaskets_;  // one for each kind

  int fumbleCount_ = 0, fumblePrice_ = 0, totalFumblePaid_ = 0;
  bool hasPaymentFailed_ = false;
  QString fumbleDescription_, fumbleButtonDescription_;
  QPointer<BustCardPopUp> fumbleAlert_;

  Countdown expiry_;
  int totalSafeYards_ = 0, picks_[4] = {};  // for the analytics
};
