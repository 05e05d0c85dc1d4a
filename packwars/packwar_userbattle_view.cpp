#include "packwars/packwar_userbattle_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/markup.h"
#include "engine/stage.h"
#include "packwars/battle_summery_pop_up_view.h"
#include "packwars/packwars_view_controller.h"
#include "shell/analytics_manager.h"
#include "shell/format_time.h"
#include "shell/game_manager.h"
#include "shell/play_sound_manager.h"

void PackwarUserbattleView::OnCreated() {
  Stage::Get()->onResume.Listen({this, [this] {
                                   if (isVisible()) FetchPendingBattleInfo();
                                 }});
}

void PackwarUserbattleView::OnFirstActive() {
  AnalyticsManager::FirePage("PackBattle_Battle");
  AnalyticsManager::FireActivity("PackBattle_Start");
}

void PackwarUserbattleView::OnActivated() {
  userImage->Load(Me().profile_picture, Me().nick_name);
  UpdateUserRanks();
  FetchPendingBattleInfo();
}

// ---- Rank, wins and losses

void PackwarUserbattleView::UpdateUserRanks() {
  const auto answer = [this](bool success, const BattleHistory& history) {
    if (success) SetData(history.data ? history.data->battle : BPBattle());
    if (std::exchange(isIntroPlayed_, true)) return;
    PlaySoundManager::PlaySound("battlepack_intro_2");
    emit readyForIntro();
  };
  APIHandler::GetInstance()->UserbattlesHistory({this, answer});
}

// Tied battles count as neither wins nor losses.
void PackwarUserbattleView::SetData(const BPBattle& battle) {
  userL_.user_id = Me().user_id;
  userL_.nick_name = Me().nick_name;
  userL_.profile_picture = Me().profile_picture;
  userL_.battle.rnk = battle.rnk;
  userL_.battle.wins = battle.wins;
  userL_.battle.b_cnt = battle.b_cnt - battle.d_cnt;
  userL_.battle.w_p = battle.w_p;
  AnalyticsManager::FireUserBattlePackInfo(Rank(), BattleWon(), BattleLost());
  emit changed();
  emit figuresChanged();
}

// ---- A battle that the user has left

void PackwarUserbattleView::FetchPendingBattleInfo() {
  // Does nothing while the app is in the background. Otherwise, the result could be marked as seen before the
  // user has seen it. This is called again when the app resumes.
  if (Stage::Get()->IsPaused()) return;
  auto* scene = PackwarsViewController::Get();
  if (scene && scene->Game()->GetStep() != PackwarGameController::Idle) return;  // the user is still playing
  if (std::exchange(isAPICalling_, true)) return;
  pendingTimer_.Stop();
  SetButtonState(Loading);
  const auto answer = [this](bool success, const InfoBattle& info) {
    isAPICalling_ = false;
    SetButtonState(Start);
    const BattleInfo& battle = info.data;
    if (!success || battle._id.isEmpty()) return;
    battle.status.isEmpty() ? GetSummary(battle._id, false) : HandleBattle(battle, false);
    const bool hasNoRounds = battle.status == "ended" && battle.cards_distributed.empty();
    if (hasNoRounds && isVisible()) PackwarsViewController::Get()->ShowStore("StartBattle");
  };
  APIHandler::GetInstance()->FetchPendingBattleInfo({this, answer});
}

void PackwarUserbattleView::GetSummary(const QString& battleId, bool canPlayAgain) {
  // If the battle has ended while the app was in the background, FetchPendingBattleInfo() shows the result
  // when the app resumes.
  if (Stage::Get()->IsPaused()) return;
  isAPICalling_ = true;
  pendingTimer_.Stop();
  SetButtonState(Loading);
  const auto answer = [=, this](bool success, const InfoBattle& info) {
    isAPICalling_ = false;
    SetButtonState(Start);
    if (success) return HandleBattle(info.data, canPlayAgain);
    // The result couldn't be loaded. Request the pending battle instead: the latest one with a result that
    // the user hasn't seen.
    if (canPlayAgain) FetchPendingBattleInfo();
  };
  APIHandler::GetInstance()->BattleSummary(battleId, WithScreenBlocked(this, answer));
}

void PackwarUserbattleView::HandleBattle(const BattleInfo& battle, bool canPlayAgain) {
  if (!battle.status.isEmpty() && battle.status != "ended") return CountDown(battle.ended_at);
  APIHandler::GetInstance()->Updatebattle(battle._id, "ended", {});  // marks the result as seen
  // the server has finished the battle, so cards may have changed hands
  if (!canPlayAgain) GameManager::GetInstance()->OnNewCards();
  UpdateUserRanks();
  if (!battle.cards_distributed.empty()) ShowSummaryScreen(battle, canPlayAgain);
}

void PackwarUserbattleView::CountDown(qint64 endsAt) {
  constexpr double kServerDelay = 1;          // in seconds; gives the server time to finish the battle
  PackwarGameController::CompleteTutorial();  // a user who has left a battle no longer needs the tutorial
  SetButtonState(Pending);
  pendingTimer_.Begin(endsAt, {this, [this](qint64 left) {
                                 secondsLeft_ = left;
                                 emit changed();
                                 if (!left)
                                   Frames::After(this, kServerDelay, [this] { FetchPendingBattleInfo(); });
                               }});
}

void PackwarUserbattleView::ShowSummaryScreen(const BattleInfo& battle, bool canPlayAgain) {
  const auto closed = [](bool playAgain) {
    if (!playAgain) return;
    AnalyticsManager::FireAnalyticsEvent("StartPackBattle", {{"Source", "Continue"}});
    PackwarsViewController::Get()->ShowStore("BattleAgain");
  };
  BattleSummeryPopUpView::Open(WarDetailsOf(battle), canPlayAgain, {this, closed});
}

// ---- The start button

void PackwarUserbattleView::SetButtonState(ButtonState buttonState) {
  buttonState_ = buttonState;
  emit changed();
}

QString PackwarUserbattleView::BattleStatus() const {
  return buttonState_ == Start     ? "START PACK BATTLE"
         : buttonState_ == Pending ? FormatClock(secondsLeft_)
                                   : "LOADING..";
}

void PackwarUserbattleView::OnStartTapAction() {
  if (buttonState_ != Start) return;
  AnalyticsManager::FireAnalyticsEvent("StartPackBattle", {{"Source", "Start"}});
  PackwarsViewController::Get()->ShowStore("StartBattle");
}

void PackwarUserbattleView::InfoButtonAction() { PopUpView::Open("Prefabs/PackWars/PackBattleInfoPanel"); }

QString PackwarUserbattleView::UserName() const { return Markup::Escape(Me().nick_name.toUpper()); }
