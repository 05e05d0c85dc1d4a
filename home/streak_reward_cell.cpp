#include "home/streak_reward_cell.h"

void StreakRewardCell::SetData(const StreakDailyRewardModel& model) {
  day = model.order;
  isReached = model.enabled;
  isClaimed = model.claimed;
  emit changed();
}
