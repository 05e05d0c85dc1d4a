#include "minigames/claim_rewar_cell.h"

#include "shell/icons.h"
#include "shell/reward_text.h"

QString ClaimRewarCell::TextOf(const BaseReward& reward) {
  if (reward.RewardType() != CommonRewardType::VIP) return RewardText(reward.cnt, reward.RewardType());
  const auto count = [](int number, const char* unit) {
    return QString("%1 %2%3").arg(number).arg(unit).arg(number > 1 ? "S" : "");
  };
  const int days = reward.cnt / 24, hours = reward.cnt % 24;
  if (reward.cnt <= 24) return count(reward.cnt, "HOUR") + " OF VIP";
  return count(days, "DAY") + (hours ? ' ' + count(hours, "HOUR") : QString()) + " OF VIP";
}

void ClaimRewarCell::Load(const BaseReward& reward) {
  rewardText = TextOf(reward);
  rewardIcon->SetSprite(Icons::GetRewardSprite(reward.RewardType()));
  emit changed();
}
