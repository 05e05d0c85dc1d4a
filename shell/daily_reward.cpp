#include "shell/daily_reward.h"

#include "api/api_handler.h"
#include "api/models/daily_rewards.h"
#include "shell/notification_manager.h"

void DailyReward::CallDailyBonusRemainingTimeAPI(Callback<> failed) {
  const auto answered = [=, this](bool success, const DailyRewardsResponseData& reward) {
    if (!success) return failed();
    dailyRewardStatus =
        DailyRewardsStatus{reward.expires_at, reward.reward_type, reward.coins, reward.multiplier};
    OnRewardUpdate(*dailyRewardStatus);
  };
  APIHandler::GetInstance()->GetDailyRewardsRemainingTime({this, answered});
}

void DailyReward::CallDailyBonusUpdateAPI(Callback<const DailyRewardsStatus*> callback) {
  const auto answered = [=, this](bool success, const DailyRewardsResponseData& reward) {
    if (!success) return callback(nullptr);
    if (!dailyRewardStatus) dailyRewardStatus.emplace();
    dailyRewardStatus->nextAt = reward.expires_at;
    dailyRewardStatus->reward_value = reward.coins;
    OnRewardUpdate(*dailyRewardStatus);
    callback(&*dailyRewardStatus);
  };
  APIHandler::GetInstance()->UpdateDailyRewards(NotificationManager::Instance()->deviceToken,
                                                {this, answered});
}
