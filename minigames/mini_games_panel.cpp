#include "minigames/mini_games_panel.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "api/network_check.h"
#include "engine/preferences.h"
#include "engine/stage.h"
#include "minigames/claim_rewar_cell.h"
#include "minigames/mini_game_reward_pop_up_view.h"
#include "minigames/unanswered_claim.h"
#include "shell/analytics_manager.h"
#include "shell/format_time.h"
#include "shell/game_manager.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/navigation/info_panel_popup.h"
#include "shell/navigation/network_problem.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"
#include "shell/purchase/purchase_item.h"
#include "shell/sounds.h"

// Preference that stores the ID of the last game whose time ran out on this device. That game can't be
// resumed, even after the app is restarted.
static constexpr char kEnded[] = "MINIGAME_ClaimStatus_Event";

void MiniGamesPanel::OnCreated() {
  field = Templates::Create<HotShotGamePlayController>("Prefabs/MiniGames/MiniGameObjects", playArea);
  FillParent(field, playArea);
  connect(field, &HotShotGamePlayController::happened, this, &MiniGamesPanel::OnHappened);
  connect(&reports_, &ShotReports::timedOut, this, &MiniGamesPanel::LeaveAfterTimeout);
  connect(&reports_, &ShotReports::won, this, [this](const BaseReward& reward) {
    totals_.Add(reward);
    rewardText = "YOU WON " + ClaimRewarCell::TextOf(reward);
    emit changed();
    rewardBGAnim->Play("Show");
  });
}

void MiniGamesPanel::OnOpened(const QVariantMap&) {
  AnalyticsManager::FireAnalyticsEvent("HomeClicks", {{"TapOn", "HotShot"}});
  AnalyticsManager::FireActivity("Shot");
  ATSoundManager::Instance()->PlayMusic(&BgSound, Sounds::Load("court_music"));
  GetKickTacToeUserStatusAPI();
}

// ---- Loading and buying a game

void MiniGamesPanel::Show(GameState state) {
  GamePlayState = state;
  emit changed();
}

void MiniGamesPanel::GetKickTacToeUserStatusAPI() {
  Show(None);
  const auto answered = [this](bool success, const KickTacToeData& game) {
    if (!success) return Show(Failed);
    _statusData = game;
    SetView();
  };
  APIHandler::GetInstance()->GetKickTacToeUserStatus(WithSpinner(this, answered));
}

void MiniGamesPanel::SetView() {
  const int taken = int(_statusData.kicks.size());
  const qint64 untilFree = ServerClock::SecondsUntil(_statusData.next_free_game / 1000);
  UpdateInterruptGameData();
  if (!taken && !_statusData.paid && !(_statusData.is_free_game && untilFree >= 0))
    return untilFree > 0 ? WaitForFreeGame() : TakeFreeGame();
  hasEntered_ = false;
  if (Preferences::Text(kEnded) == _statusData._id) {
    remaindingTimer = 0;
    emit ticked();
  }
  const bool isOver = taken >= HotShotGamePlayController::kShots || remaindingTimer <= 0;
  isOver ? ClaimCallTime() : Show(taken ? Interrupted : Started);
}

void MiniGamesPanel::TakeFreeGame() {
  // If the server still offers the free game after the app has started it, show an error instead of trying to
  // start it forever.
  if (std::exchange(hasEntered_, !hasEntered_)) return Show(Failed);
  const auto answered = [this](bool success) {
    if (!success) {
      hasEntered_ = false;
      return Show(Failed);
    }
    AnalyticsManager::FireAnalyticsEvent("DailyShotClaim");
    GetKickTacToeUserStatusAPI();
  };
  APIHandler::GetInstance()->BuyEntryForKickTacToe(_statusData._id, true, WithSpinner(this, answered));
}

void MiniGamesPanel::WaitForFreeGame() {
  const auto update = [this](qint64 left) {
    nextFreeText = "NEXT FREE GAME IN: " + FormatClock(left);
    emit changed();
    if (left) return;
    UIManager::Instance()->alertViewController->Withdraw(buyTurnsAlert_);
    GetKickTacToeUserStatusAPI();
  };
  Show(Later);
  freeTimer.Begin(_statusData.next_free_game / 1000, {this, update});
}

// Restores the shots, rewards and time remaining of a game that has already started.
void MiniGamesPanel::UpdateInterruptGameData() {
  freeTimer.Stop();
  shots.clear();
  for (const KickTacToeKick& kick : _statusData.kicks) shots << kick.is_goal;
  streakvalue = shots.isEmpty() ? 0 : _statusData.c_goals_count;
  remaindingTimer = shots.isEmpty() ? _statusData.game_timer : _statusData.timer;
  totals_ = {};
  for (const QuestReward& reward : _statusData.rewards)
    totals_.Add({.typ = reward.type, .cnt = reward.count});
  emit ticked();
}

void MiniGamesPanel::BuyKickApi() {
  if (Me().score.coins < Price()) return ShowCoinsPopUp("ShotLowOnCoinPopUp", "HeaderCoins");
  const QString text =
      QString("DO YOU WANT TO BUY <color=#FFDB2BFF>10</color> TURNS FOR <color=#FFDB2BFF>%1 COINS</color>?")
          .arg(Price());
  buyTurnsAlert_ = UIManager::Instance()->alertViewController->CreateAlert(
      "BUY TURNS", text, AlertType::Confirmation, {"CANCEL", "PROCEED"}, {this, [this](bool yes) {
                                                                            if (yes) BuyTurns();
                                                                          }});
}

void MiniGamesPanel::BuyTurns() {
  freeTimer.Stop();  // prevents the free game from starting during the purchase
  CoinPurchase purchase{Price(), "HotShot"};
  purchase.send = [id = _statusData._id](const Callback<bool>& answered) {
    APIHandler::GetInstance()->BuyEntryForKickTacToe(id, false, {answered.Owner(), answered});
  };
  const auto ended = [screen = QPointer(this), price = Price()](bool success) {
    if (success) AnalyticsManager::FireAnalyticsEvent("ShotPrice", {{"BuyShots", price}});
    if (screen) screen->GetKickTacToeUserStatusAPI();
  };
  PurchaseWithCoins(purchase, {GameManager::GetInstance(), ended});
}

// ---- Playing

void MiniGamesPanel::GameStart() {
  GameManager* game = GameManager::GetInstance();
  if (!game->IsRegisteredUser()) return game->CreateOnboardingAlert();
  const auto begin = [this](bool isOnline) {
    if (!isOnline) return ShowNetworkAlert("OK");
    field->GameStart(int(shots.size()), !Me().played_hot_shot);
    field->AutoMovement = true;
    untilNextBall_ = 0;
    Show(Progress);
    if (!frameCallback_)
      frameCallback_ = Frames::EveryFrame(this, [this](double seconds) { OnFrame(seconds); });
  };
  NetworkCheck::CheckConnectivity(WithScreenBlocked(this, begin));
}

void MiniGamesPanel::OnFrame(double seconds) {
  const bool isPaused = isCovered_ || Stage::Get()->IsPaused() ||
                        UIManager::Instance()->alertViewController->GetAlertQueueCount();
  field->SetRunning(!isPaused);
  if (isPaused) return;
  const bool isDue = untilNextBall_ > 0 && (untilNextBall_ -= seconds) <= 0;
  if (GamePlayState == Progress) {
    if (isDue) field->ResetBall();
    return UpdateClock(seconds);
  }
  const BallScript& ball = field->Ball();
  const bool isInAir = ball.IsFlying() && !ball.HasResult();
  if ((untilEnd_ -= seconds) <= 0 && !isInAir && reports_.AreAllSent()) EndGame();
}

// The clock is paused during the tutorial. During a shot, it stops when the ball starts to fall from above
// the rim, and restarts when the next ball is ready.
void MiniGamesPanel::UpdateClock(double seconds) {
  const BallScript& ball = field->Ball();
  if (field->isInTutorial || ball.IsBehindNet()) return;
  const int before = Seconds();
  remaindingTimer -= seconds;
  emit ticked();
  if (remaindingTimer <= 0) {
    PlaySoundManager::PlaySound(ESoundEffect::minigame_countdown_timer_timeout);
    Preferences::Set(kEnded, _statusData._id);
    field->TimeOut();
    ClaimCallTime();
  } else if (Seconds() < before && before <= 10) {
    PlaySoundManager::PlaySound(ESoundEffect::minigame_countdown_timer_single);
  }
}

void MiniGamesPanel::OnHappened(BallScript::BallEvent event) {
  if (event != BallScript::BallEvent::Goal && event != BallScript::BallEvent::Miss) return;
  const bool isGoal = event == BallScript::BallEvent::Goal;
  constexpr double kAfterGoal = 2.5, kAfterMiss = 2.1;
  untilNextBall_ = isGoal ? kAfterGoal : kAfterMiss;
  shots << isGoal;
  StreakController(isGoal);
  emit changed();
  UpdateKickTacToeBodyAttributes report;
  report.u_game_id = _statusData._id;
  report.is_goal = isGoal;
  report.timer = Seconds();
  reports_.Send(report);
  if (shots.size() >= HotShotGamePlayController::kShots) ClaimCallTime();
}

void MiniGamesPanel::StreakController(bool isGoal) {
  streakvalue = isGoal ? streakvalue + 1 : 0;
  static const QHash<int, ESoundEffect> sounds = {{3, ESoundEffect::minigame_streak_3},
                                                  {5, ESoundEffect::minigame_streak_5},
                                                  {10, ESoundEffect::minigame_streak_10}};
  const auto sound = sounds.constFind(streakvalue);
  if (sound == sounds.cend()) return;
  PlaySoundManager::PlaySound(*sound);
  field->CelebrateStreak(streakvalue);
}

// Called when time runs out and after the tenth shot. If both happen, the second call does nothing.
void MiniGamesPanel::ClaimCallTime() {
  if (GamePlayState == Completed) return;
  field->AutoMovement = false;
  field->giveUp();
  // in seconds; after ten made shots in a row, the crowd cheers longer
  untilEnd_ = streakvalue < HotShotGamePlayController::kShots ? 2 : 4;
  Show(Completed);
  if (!frameCallback_)
    frameCallback_ = Frames::EveryFrame(this, [this](double seconds) { OnFrame(seconds); });
}

void MiniGamesPanel::EndGame() {
  Frames::Stop(frameCallback_);
  field->SetRunning(false);
  field->HardReset();
  if (!totals_.IsEmpty()) return Show(Claimable);
  shots.size() < HotShotGamePlayController::kShots ? ClaimGameKickApi() : GetKickTacToeUserStatusAPI();
}

// Called when a shot's report times out. The server doesn't count unreported shots, so the user can retake
// them if there is time left.
void MiniGamesPanel::LeaveAfterTimeout() {
  Frames::Stop(frameCallback_);
  field->SetRunning(false);
  Show(Failed);
  ShowNetworkAlert("OK", {this, [] { SceneController::Get()->SwitchScene(SceneType::HomeScene); }});
}

// ---- Rewards

QList<int> MiniGamesPanel::Totals() const {
  using enum CommonRewardType;
  return {totals_.Of(Coins), totals_.Of(Pack), totals_.Of(VIP), totals_.Of(Sleeves) + totals_.Of(HardCovers),
          totals_.Of(FreeSpin)};
}

void MiniGamesPanel::ClaimGameKickApi() { Claim(_statusData._id, totals_, this); }

// Claims the rewards and shows them, even if the user leaves the screen.
void MiniGamesPanel::Claim(const QString& id, const RewardTotals& rewards, QPointer<MiniGamesPanel> screen) {
  const auto answered = [=](bool success, const MysteryBoxClaimData& claimed, bool timedOut) {
    if (success) {
      Preferences::Delete(kEnded);
      if (screen && !rewards.IsEmpty()) screen->ReportClaim();
      return MiniGameRewardPopUpView::Open(rewards, claimed, "Hotshot",
                                           {screen, [screen] { screen->GetKickTacToeUserStatusAPI(); }});
    }
    if (screen) screen->Show(Failed);
    if (timedOut)
      ResolveUnansweredClaim(&APIHandler::GetKickTacToeUserStatus, id, [=](bool hasArrived) {
        if (hasArrived) Claim(id, rewards, screen);
      });
  };
  APIHandler::GetInstance()->ClaimKickTacToeRewards(id,
                                                    WithScreenBlocked(GameManager::GetInstance(), answered));
}

void MiniGamesPanel::ReportClaim() const {
  using enum CommonRewardType;
  int streaks[HotShotGamePlayController::kShots + 1] = {}, streak = 0;
  for (const bool isGoal : shots) ++streaks[streak = isGoal ? streak + 1 : 0];
  QVariantMap report{{"GameId", _statusData._id}};
  for (const auto& [name, count] :
       std::initializer_list<std::pair<const char*, int>>{{"Packs", totals_.Of(Pack)},
                                                          {"Coins", totals_.Of(Coins)},
                                                          {"Sleeves", totals_.Of(Sleeves)},
                                                          {"HardCovers", totals_.Of(HardCovers)},
                                                          {"VIP", totals_.Of(VIP)},
                                                          {"FreeSpin", totals_.Of(FreeSpin)},
                                                          {"Hits", Goals()},
                                                          {"Streak3", streaks[3]},
                                                          {"Streak5", streaks[5]},
                                                          {"Streak10", streaks[10]}})
    if (count) report[name] = count;
  AnalyticsManager::FireAnalyticsEvent("Shot", report);
}

// ---- Info and leaving

void MiniGamesPanel::ShowMiniGameInfo() {
  const QString rules =
      "You get 10 balls and 90 seconds.\n\nPull the ball back like a slingshot and let it fly. The dots "
      "show you where it's headed.\n\nThe basket likes to move, and sometimes there's wind: the lit "
      "arrow on the scoreboard shows which way it blows. Shots into a red basket don't count.\n\nEvery "
      "basket wins a prize, and your third, fifth and tenth in a row win bigger ones.\n\nOnce a shot "
      "clears the rim, the clock stops until your next ball.";
  InfoPanelPopup::Open(rules, {this, [cover = Cover()] {}});
}

bool MiniGamesPanel::CanUse(BarPart part) {
  return part != BarPart::Notifications && (part != BarPart::Level || !frameCallback_);
}

LeaveQuestion MiniGamesPanel::AskBeforeLeaving(BarPart part) {
  if (part != BarPart::Back && part != BarPart::Tab) return {};
  return {.title = part == BarPart::Tab ? "ALERT" : "WARNING",
          .text = "ARE YOU SURE YOU WANT TO EXIT THE GAME ?"};
}
