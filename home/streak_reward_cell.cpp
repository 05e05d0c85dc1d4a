#include "home/streak_reward_cell.h"

#include "shell/icons.h"

void StreakRewardCell::SetData(const StreakDailyRewardModel& model) {
  day = model.order;
  isReached = model.enabled;
  isClaimed = model.claimed;
  hasManyRewards = model.rewards.size() > 2;
  rewards.clear();
  if (!hasManyRewards)
    for (const Reward& reward : model.rewards)
      rewards.append(
          QVariantMap{{"picture", QVariant::fromValue(Icons::GetRewardSprite(reward.RewardType()))},
                      {"count", reward.count}});
  emit changed();
}

void StreakRewardCell::ShowClaimed() {
  isClaimed = true;
  emit changed();
  emit claimShown();
}
