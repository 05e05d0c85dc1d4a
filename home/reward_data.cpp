#include "home/reward_data.h"

#include "api/server_clock.h"
#include "home/on_boarding_view.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/coins_moving_animation.h"
#include "shell/vip_manager.h"

void RewardData::OnCreated() {
  ClaimTile::OnCreated();
  GameManager* game = GameManager::GetInstance();
  game->dailyReward->OnRewardUpdate.Listen(
      {this, [this](const DailyRewardsStatus& status) { SetView(status); }});
  if (game->dailyReward->dailyRewardStatus) SetView(*game->dailyReward->dailyRewardStatus);
  // A VIP gets more, for as long as he is one.
  game->vipManager->OnStatusChanged.Listen({this, [this](bool isVIP) {
                                              if (isVIP == multiplier.isEmpty()) Refresh();
                                            }});
}

void RewardData::Refresh() { GameManager::GetInstance()->dailyReward->CallDailyBonusRemainingTimeAPI(); }

void RewardData::SetView(const DailyRewardsStatus& status) {
  coins = status.reward_value;
  const bool isMultiplied =
      GameManager::GetInstance()->vipManager->isUserVIPEnabled && status.reward_multiplier > 1;
  multiplier = isMultiplied ? QString::number(status.reward_multiplier) + 'x' : QString();
  Wait(ServerClock::SecondsUntil(status.nextAt));
}

void RewardData::RewardsTapAction() {
  if (!canClaim || !OnBoardingView::Allows(OnBoardingView::FreeCoins)) return;
  const auto answered = [this](const DailyRewardsStatus* status) {
    if (!status) return Refresh();
    GameManager::GetInstance()->dataHandler->AddLocalUserScore(CommonRewardType::Coins, status->reward_value,
                                                               "DailyRewards");
    CoinsMovingAnimation::Play(this);
    AnalyticsManager::FireAnalyticsEvent(
        "DailyRewards",
        {{"Multiplier", status->reward_multiplier}, {"Amount", status->reward_value}, {"Type", "Coins"}});
    emit claimed();
    OnBoardingView::OnDone(OnBoardingView::FreeCoins);
  };
  GameManager::GetInstance()->dailyReward->CallDailyBonusUpdateAPI(Waiting(this, answered));
}
