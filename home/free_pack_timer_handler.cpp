#include "home/free_pack_timer_handler.h"

#include "api/api_handler.h"
#include "api/models/daily_rewards.h"
#include "home/on_boarding_view.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "store/open_pack.h"

void FreePackTimerHandler::SetFreePackTimer() {
  const auto known = [this](bool success, const RemainingTimerModel& left) {
    if (success) Wait(left.t);
  };
  APIHandler::GetInstance()->GetFreePackRemainingTime({this, known});
}

void FreePackTimerHandler::OnFreePackClaimed() {
  if (!canClaim || !OnBoardingView::Allows(OnBoardingView::FreePack)) return;
  const auto claimed = [this](bool success, const FreePackModel& pack) {
    SetFreePackTimer();
    if (!success) return;
    GameManager* game = GameManager::GetInstance();
    game->dataHandler->AddLocalUserScore(CommonRewardType::Cards, int(pack.cards.size()), "Free_Pack");
    game->OnNewCards();
    OpenPack({pack.pack_info, pack.cards});
    OnBoardingView::OnDone(OnBoardingView::FreePack);
  };
  APIHandler::GetInstance()->UpdateFreePackStatus(Waiting(this, claimed));
}
