#include "minigames/claim_rewar_cell.h"

#include "shell/format_count.h"
#include "shell/icons.h"
#include "shell/reward_text.h"

QString ClaimRewarCell::TextOf(const BaseReward& reward) {
  if (reward.RewardType() != CommonRewardType::VIP) return RewardText(reward.cnt, reward.RewardType());
  const int days = reward.cnt / 24, hours = reward.cnt % 24;
  if (reward.cnt <= 24) return FormatCount(reward.cnt, "HOUR") + " OF VIP";
  return FormatCount(days, "DAY") + (hours ? ' ' + FormatCount(hours, "HOUR") : QString()) + " OF VIP";
}

void ClaimRewarCell::Load(const BaseReward& reward) {
  rewardText = TextOf(reward);
  rewardIcon->SetSprite(Icons::GetRewardSprite(reward.RewardType()));
  emit changed();
}
