#include "shell/daily_reward.h"

#include "api/api_handler.h"
#include "shell/notification_manager.h"

void DailyReward::CallDailyBonusRemainingTimeAPI() {
  const auto keep = [this](bool success, const DailyRewardsResponseData& reward, const QString& timestamp) {
    if (!success) return;
    const RemainingHours left = reward.RemainingTime(ServerClock::InSeconds(timestamp.toLongLong()));
    dailyRewardStatus = DailyRewardsStatus{left, left.h <= 0 && left.m <= 0 && left.s <= 0,
                                           reward.reward_type, reward.coins, reward.multiplier};
    Tell();
  };
  APIHandler::GetInstance()->GetDailyRewardsRemainingTime({this, keep});
}

void DailyReward::CallDailyBonusUpdateAPI(Callback<const DailyRewardsStatus*> callback) {
  const auto keep = [=, this](bool success, const RemainingHours& untilNext, int coins) {
    if (!success) return callback(nullptr);
    if (!dailyRewardStatus) dailyRewardStatus.emplace();
    dailyRewardStatus->remainingTime = untilNext;
    dailyRewardStatus->isClaimOn = false;
    dailyRewardStatus->reward_value = coins;
    Tell();
    callback(&*dailyRewardStatus);
  };
  APIHandler::GetInstance()->UpdateDailyRewards(NotificationManager::Instance()->deviceToken, {this, keep});
}

void DailyReward::Tell() {
  Frames::Stop(countdown_);
  if (!dailyRewardStatus->isClaimOn) countdown_ = Frames::Every(this, 1, [this] { CountDown(); });
  OnRewardUpdate(*dailyRewardStatus);
}

void DailyReward::CountDown() {
  RemainingHours& left = dailyRewardStatus->remainingTime;
  const int seconds = left.h * 3600 + left.m * 60 + left.s - 1;
  if (seconds < 0) {
    dailyRewardStatus->isClaimOn = true;
    Frames::Stop(countdown_);
    return;
  }
  left.h = seconds / 3600;
  left.m = seconds / 60 % 60;
  left.s = seconds % 60;
}
