#include "api/models/daily_rewards.h"

RemainingHours DailyRewardsResponseData::RemainingTime(int timestamp) const {
  const int left = expires_at - timestamp;
  return {left / 3600, left % 3600 / 60, left % 60};
}
