#include "home/reward_data.h"

#include "home/on_boarding_view.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"

void RewardData::OnCreated() {
  DailyReward* daily = GameManager::GetInstance()->dailyReward;
  daily->OnRewardUpdate.Listen({this, [this](const DailyRewardsStatus& status) { SetView(status); }});
  if (daily->dailyRewardStatus) SetView(*daily->dailyRewardStatus);
}

void RewardData::SetView(const DailyRewardsStatus& status) {
  coins = status.reward_value;
  const RemainingHours& left = status.remainingTime;
  Wait(status.isClaimOn ? 0 : left.h * 3600 + left.m * 60 + left.s);
}

void RewardData::RewardsTapAction() {
  if (!canClaim || !OnBoardingView::Allows(OnBoardingView::FreeCoins)) return;
  const auto claimed = [this](const DailyRewardsStatus* status) {
    if (!status) return;
    GameManager::GetInstance()->dataHandler->AddLocalUserScore(CommonRewardType::Coins, status->reward_value,
                                                               "DailyRewards");
    OnBoardingView::OnDone(OnBoardingView::FreeCoins);
  };
  GameManager::GetInstance()->dailyReward->CallDailyBonusUpdateAPI(Waiting(this, claimed));
}
