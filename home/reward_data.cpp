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
  // Reloads the reward when the user's VIP status changes, because VIPs get more coins.
  game->vipManager->OnStatusChanged.Listen({this, [this](bool isVIP) {
                                              if (isVIP == multiplier.isEmpty()) Refresh();
                                            }});
}

void RewardData::Refresh() {
  GameManager::GetInstance()->dailyReward->CallDailyBonusRemainingTimeAPI(
      {this, [this] { RetryIfTimedOut(this, [this] { Refresh(); }); }});
}

void RewardData::SetView(const DailyRewardsStatus& status) {
  coins = status.reward_value;
  // Coins that became available during VIP time keep the VIP bonus, so the multiplier can be more than 1 even
  // if the user is no longer a VIP.
  multiplier = status.reward_multiplier > 1 ? QString::number(status.reward_multiplier) + 'x' : QString();
  StartCountdown(ServerClock::SecondsUntil(status.nextAt));
}

void RewardData::RewardsTapAction() {
  if (!canClaim || !OnBoardingView::IsStepReached(OnBoardingView::FreeCoins)) return;
  GameManager* game = GameManager::GetInstance();
  // The app owns the callback, so that the coins are added even if the user has left this screen.
  const auto answered = [game, tile = QPointer(this)](const DailyRewardsStatus* status) {
    if (!status) {
      if (tile) tile->Refresh();
      return;
    }
    game->dataHandler->AddLocalUserScore(CommonRewardType::Coins, status->reward_value, "DailyRewards");
    AnalyticsManager::FireAnalyticsEvent(
        "DailyRewards",
        {{"Multiplier", status->reward_multiplier}, {"Amount", status->reward_value}, {"Type", "Coins"}});
    if (tile) {
      CoinsMovingAnimation::Play(tile);
      tile->Refresh();  // the next free coins may have a different VIP bonus
    }
    OnBoardingView::OnDone(OnBoardingView::FreeCoins);
  };
  game->dailyReward->CallDailyBonusUpdateAPI(WithScreenBlocked(game, answered));
}
