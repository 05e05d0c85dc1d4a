#pragma once
#include "api/models/mystery_box.h"
#include "engine/animator.h"
#include "engine/audio.h"
#include "minigames/hot_shot_game_play_controller.h"
#include "minigames/reward_totals.h"
#include "minigames/shot_reports.h"
#include "shell/countdown.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/general_base.h"

// The screen of the basketball mini-game: ten shots against the clock. One game is free every few hours, and
// additional games cost coins. Made shots can win rewards. The server stores the state of the game, but only
// this device knows whether time has run out.
class MiniGamesPanel : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, playArea)    // container for the playing field
  PART(Animator, rewardBGAnim)  // has the clip "Show", which displays rewardText
  Q_PROPERTY(HotShotGamePlayController* field MEMBER field NOTIFY changed)
  Q_PROPERTY(GameState state MEMBER GamePlayState NOTIFY changed)
  Q_PROPERTY(int seconds READ Seconds NOTIFY ticked)         // seconds left on the clock
  Q_PROPERTY(double remaining READ Remaining NOTIFY ticked)  // fraction of the time remaining, from 1 to 0
  Q_PROPERTY(QList<bool> shots MEMBER shots NOTIFY changed)
  Q_PROPERTY(int goals READ Goals NOTIFY changed)
  Q_PROPERTY(int streak MEMBER streakvalue NOTIFY changed)
  // The rewards won so far, in this order: coins, packs, VIP hours, covers, free spins.
  Q_PROPERTY(QList<int> totals READ Totals NOTIFY changed)
  Q_PROPERTY(QString rewardText MEMBER rewardText NOTIFY changed)
  Q_PROPERTY(QString nextFreeText MEMBER nextFreeText NOTIFY changed)
  Q_PROPERTY(int price READ Price NOTIFY changed)

 public:
  enum GameState {
    None,         // the game's state is still loading
    Failed,       // a request has failed; the user can reload
    Later,        // the next free game isn't available yet, but the user can buy one
    Started,      // the game is ready, and no shot has been taken yet
    Interrupted,  // the game was interrupted after at least one shot, and can be resumed
    Progress,
    Completed,  // the game is over, but the last shots may not have been reported yet
    Claimable
  };
  Q_ENUM(GameState)

  Q_INVOKABLE void GetKickTacToeUserStatusAPI();
  Q_INVOKABLE void GameStart();
  Q_INVOKABLE void BuyKickApi();
  Q_INVOKABLE void ClaimGameKickApi();
  Q_INVOKABLE void ShowMiniGameInfo();

  void OnOpened(const QVariantMap& data) override;
  bool CanUse(BarPart part) override;
  LeaveQuestion AskBeforeLeaving(BarPart part) override;
  void SetCovered(bool covered) override { isCovered_ = covered; }

 signals:
  void ticked();

 protected:
  void OnCreated() override;

 private:
  void Show(GameState state);
  void SetView();
  void TakeFreeGame();
  void WaitForFreeGame();
  void BuyTurns();
  void UpdateInterruptGameData();

  void OnFrame(double seconds);
  void UpdateClock(double seconds);
  void OnHappened(BallScript::BallEvent event);
  void StreakController(bool isGoal);
  void ClaimCallTime();
  void EndGame();
  void LeaveAfterTimeout();

  QList<int> Totals() const;
  static void Claim(const QString& id, const RewardTotals& rewards, QPointer<MiniGamesPanel> screen);
  void ReportClaim() const;
  int Seconds() const { return qMax(0, qRound(remaindingTimer)); }
  double Remaining() const { return _statusData.game_timer ? remaindingTimer / _statusData.game_timer : 1; }
  int Goals() const { return int(shots.count(true)); }
  int Price() const { return _statusData.entry_fee; }

  HotShotGamePlayController* field = nullptr;
  KickTacToeData _statusData;
  GameState GamePlayState = None;
  bool hasEntered_ = false;  // the user has entered the free game, but the server hasn't confirmed it yet
  Countdown freeTimer;
  QString nextFreeText;
  AlertHandle buyTurnsAlert_;

  bool isCovered_ = false;
  Frames::Id frameCallback_ = 0;             // runs while a game is being played
  double remaindingTimer = 0;                // seconds left on the clock
  double untilNextBall_ = 0, untilEnd_ = 0;  // seconds until the next ball is ready, and until the game ends
  QList<bool> shots;                         // one entry per shot taken: true if made, false if missed
  int streakvalue = 0;
  RewardTotals totals_;  // rewards won so far
  QString rewardText;
  ShotReports reports_;
  AudioSource BgSound;
};
