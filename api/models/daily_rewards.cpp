#include "api/models/daily_rewards.h"

RemainingHours DailyRewardsResponseData::RemainingTime(qint64 timestamp) const {
  const int left = int(expires_at - timestamp);
  return {left / 3600, left % 3600 / 60, left % 60};
}
