#include "home/free_pack_timer_handler.h"

#include "api/api_handler.h"
#include "api/models/daily_rewards.h"
#include "home/on_boarding_view.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/play_sound_manager.h"
#include "store/open_pack.h"

void FreePackTimerHandler::Refresh() {
  const auto answered = [this](bool success, const RemainingTimerModel& left) {
    success ? StartCountdown(left.t) : RetryIfTimedOut(this, [this] { Refresh(); });
  };
  APIHandler::GetInstance()->GetFreePackRemainingTime({this, answered});
}

void FreePackTimerHandler::OnFreePackClaimed() {
  if (!canClaim || !OnBoardingView::IsStepReached(OnBoardingView::FreePack)) return;
  PlaySoundManager::PlaySound(ESoundEffect::generic_tab_2);
  GameManager* game = GameManager::GetInstance();
  // The app owns the callback, so that the pack opens even if the user has left this screen.
  const auto answered = [game, tile = QPointer(this)](bool success, const FreePackModel& pack) {
    if (tile && success) tile->ClearStatus();
    if (tile) tile->Refresh();
    if (!success) return;
    game->dataHandler->AddLocalUserScore(CommonRewardType::Cards, int(pack.cards.size()), "Free_Pack");
    AnalyticsManager::FireAnalyticsEvent("DailyRewards", {{"Type", "Packs"}});
    OpenPack({pack.pack_info, pack.cards});
    game->OnNewCards();
    OnBoardingView::OnDone(OnBoardingView::FreePack);
  };
  APIHandler::GetInstance()->UpdateFreePackStatus(WithScreenBlocked(game, answered));
}
