#pragma once
#include "api/models/mystery_box.h"
#include "engine/animator.h"
#include "engine/audio.h"
#include "minigames/hot_shot_game_play_controller.h"
#include "minigames/shot_reports.h"
#include "shell/countdown.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/general_base.h"

// The ball game: ten shots against the clock. One game is free every so often, others cost coins, and a goal
// may win something. What is offered follows from the server's game; only that its time ran out is known to
// this device alone.
class MiniGamesPanel : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, playArea)    // the field comes to lie in it
  PART(Animator, rewardBGAnim)  // "Show"
  Q_PROPERTY(HotShotGamePlayController* field MEMBER field NOTIFY changed)
  Q_PROPERTY(GameState state MEMBER GamePlayState NOTIFY changed)
  Q_PROPERTY(int seconds READ Seconds NOTIFY ticked)  // that are left
  Q_PROPERTY(double rest READ Rest NOTIFY ticked)     // of the whole time
  Q_PROPERTY(QList<bool> shots MEMBER shots NOTIFY changed)
  Q_PROPERTY(int goals READ Goals NOTIFY changed)
  Q_PROPERTY(int streak MEMBER streakvalue NOTIFY changed)
  Q_PROPERTY(QList<int> totals READ Totals NOTIFY changed)  // coins, packs, VIP hours, covers, free spins
  Q_PROPERTY(QString rewardText MEMBER rewardText NOTIFY changed)
  Q_PROPERTY(QString nextFreeText MEMBER nextFreeText NOTIFY changed)
  Q_PROPERTY(int price READ Price NOTIFY changed)

 public:
  enum GameState {
    None,         // it isn't known yet
    Failed,       // nor will it be, unless he tries again
    Later,        // the next free game comes, or he buys one
    Started,      // nobody has thrown yet
    Interrupted,  // some have been thrown
    Progress,
    Completed,  // it ends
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
  void changed();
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

  void Pass(double seconds);
  void Count(double seconds);
  void OnHappened(BallScript::Moment moment);
  void StreakController(bool isGoal);
  void ClaimCallTime();
  void EndGame();
  void LeadHome();

  void AddBasketToTotalRewards(const BaseReward& basket);
  int Total(CommonRewardType kind) const;
  QList<int> Totals() const;
  static void Claim(const QString& id, const std::vector<BaseReward>& rewards,
                    QPointer<MiniGamesPanel> screen);
  void ReportClaim() const;
  int Seconds() const { return qMax(0, qRound(remaindingTimer)); }
  double Rest() const { return _statusData.game_timer ? remaindingTimer / _statusData.game_timer : 1; }
  int Goals() const { return int(shots.count(true)); }
  int Price() const { return _statusData.entry_fee; }

  HotShotGamePlayController* field = nullptr;
  KickTacToeData _statusData;
  GameState GamePlayState = None;
  bool hasEntered_ = false;  // the free game, but the server hasn't said so yet
  Countdown freeTimer;
  QString nextFreeText;
  AlertHandle question_;  // whether he buys turns

  bool isCovered_ = false;
  Frames::Id beat_ = 0;                      // while a game is on
  double remaindingTimer = 0;                // seconds, as are these: until …
  double untilNextBall_ = 0, untilEnd_ = 0;  // … the ball lies there again, and until the game has ended
  QList<bool> shots;                         // whether each was a goal
  int streakvalue = 0;
  std::vector<BaseReward> totalBaskets;  // one for each kind
  QString rewardText;
  ShotReports reports_;
  AudioSource BgSound;
};
