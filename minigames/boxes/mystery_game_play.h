#pragma once
#include "engine/audio.h"
#include "engine/task.h"
#include "minigames/boxes/bust_card_pop_up.h"
#include "minigames/boxes/mystery_box_animation_handler.h"
#include "minigames/reward_totals.h"
#include "shell/countdown.h"

// The board on which a mystery box game is played. The user advances from level 0 to level 50 (called
// "points" on the screen), and opens one of four boxes at each level. The board covers the landing page, and
// is destroyed when the game ends.
class MysteryGamePlay : public Node {
  Q_OBJECT
  QML_ELEMENT
  PARTS(MysteryBoxAnimationHandler, boxes)  // sorted by boxNumber
  PART(Animator, courtAnimator)             // animations: "Launch", "Safe", "FumblePossible" and "Jackpot"
  PART(Animator, rewardBGAnim)              // its "Show" animation displays rewardText
  PART(Animator, jackPotAnimator)           // its "Congratulations" animation throws confetti
  Q_PROPERTY(int point READ Point NOTIFY entered)
  Q_PROPERTY(MysteryBoxAnimationHandler::Look look READ GetLook NOTIFY entered)
  Q_PROPERTY(QString currentYardRewardText MEMBER currentYardRewardText_ NOTIFY changed)
  Q_PROPERTY(QString rewardText MEMBER rewardText_ NOTIFY changed)
  // True from the moment a box is tapped until its animation has ended.
  Q_PROPERTY(bool isAnimating READ IsAnimating NOTIFY changed)
  Q_PROPERTY(int picked MEMBER currentBoxNumber_ NOTIFY changed)
  Q_PROPERTY(bool isFoul READ IsFoul NOTIFY changed)  // whether the foul dialog is open
  // true for half a second after the claim button is tapped
  Q_PROPERTY(bool isTapped MEMBER isTapped_ NOTIFY changed)
  Q_PROPERTY(bool canClaim READ CanClaim NOTIFY changed)
  Q_PROPERTY(int totalCoins MEMBER totalCoins_ NOTIFY changed)
  Q_PROPERTY(int totalPack MEMBER totalPack_ NOTIFY changed)
  Q_PROPERTY(int totalSleeves MEMBER totalSleeves_ NOTIFY changed)  // number of sleeves and hard covers
  Q_PROPERTY(int totalVIP MEMBER totalVIP_ NOTIFY changed)          // VIP time in hours

 public:
  // Creates a board that fills `parent` and plays its music through the landing page's audio source.
  static MysteryGamePlay* Create(QQuickItem* parent, AudioSource* backgroundAudioSource);

  // Shows a new or resumed game.
  // - `level`: the level at which the game starts or continues
  // - `lastFumbleIndex`: number of the box that had a foul at this level, or -1. This box stays hidden,
  // because the user can't pick it again.
  // - `change`: added to `data.no_of_entrys` to get the number of fouls that the user has paid for. Pass -1
  // if `data` was loaded after the game started, because `no_of_entrys` then includes the start of the game;
  // otherwise, pass 0.
  void SetData(const MysteryGameData& data, const std::vector<MysteryBoxReEntryData>& reentryData,
               int entryPrice, int level, int lastFumbleIndex, int change);
  // Continues the game from the state on the server. If the user hasn't paid for their last foul yet, shows
  // the foul dialog again.
  void Resume(const MysteryGameData& data, const std::vector<MysteryBoxReEntryData>& reentryData);
  // Closes the board without notifying the server.
  void Quit();
  // Called when the game is over: the user has claimed the rewards or given up, or the game has expired. The
  // board then destroys itself.
  Event<> GameOver;
  bool HasRewards() const { return !totals_.IsEmpty(); }

  Q_INVOKABLE void OnClaimAction();
  Q_INVOKABLE void RewardButtonAction();

  // ---- Called by the boxes
  void CheckBox(int boxNumber);
  void LowerMusic();  // lowers the volume to build suspense
  void SetMusic(bool isPlaying);
  void ShowCongratulations();
  void OnAnimationOver();

 signals:
  void entered();  // emitted when the user reaches a new level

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

  // ---- Setting up a level
  void SetBoxesData();
  void OnChangeLevel(int point);
  Task SetCurrentYardRewardText();
  void SetLabel(const QString& text);  // replaces the label's alternating hints with `text`

  // ---- Picking a box
  void OnPicked(const MysteryGameData& data);
  void ApplyGameState(const MysteryGameData& data);
  // returns the contents of the picked box, or nullptr if the server hasn't sent them
  const MysteryBasket* FindBasket() const;
  void AddPacks(const MysteryBasket& basket);
  void CountRewards();
  Task AddReward(MysteryBasket basket);
  // Call this after a failed request. Fetches the game's state from the server and passes it to `callback`,
  // or passes the last known state if that fails, too. If the game has ended on the server, closes the board
  // instead.
  void FetchGameState(std::function<void(const MysteryGameData&)> callback);

  // ---- Claiming the rewards
  void ShowRewardPopUp();
  static void Claim(const QString& id, const RewardTotals& rewards, QPointer<MysteryGamePlay> board);
  void OnClaimed(bool success);

  // ---- Fouls
  int PriceOf(int entry) const;
  void Fumble();
  void CreateFumbleAlert();
  void Pay();
  void OnStoreClosed(bool isBought, int gain);
  MysteryUpdateBody FoulAnswerBody(bool playsOn) const;
  void PayCoinUpdateAPI();  // pays for the foul and continues the game
  void CallUpdateAPI();     // ends the game after a foul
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
  RewardTotals totals_;                   // rewards won so far
  std::vector<MysteryPackReward> packs_;  // packs won so far, one entry for each kind of pack

  int fumbleCount_ = 0, fumblePrice_ = 0, totalFumblePaid_ = 0;
  bool hasPaymentFailed_ = false;
  QString fumbleDescription_, fumbleButtonDescription_;
  QPointer<BustCardPopUp> fumbleAlert_;

  Countdown expiry_;
  // For analytics: the number of safe levels (without fouls) that the user has reached, and how often they
  // picked each of the four boxes.
  int totalSafeYards_ = 0, picks_[4] = {};
};
