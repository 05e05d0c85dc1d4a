#include "home/quest_pop_up_reward.h"

#include "engine/markup.h"
#include "shell/icons.h"
#include "shell/reward_text.h"

QString QuestPopUpReward::TextOf(const QuestReward& reward) {
  const int days = reward.count / 24, hours = reward.count % 24;
  switch (const CommonRewardType kind = reward.RewardType()) {
    case CommonRewardType::Pack:
    case CommonRewardType::Box:
      return Markup::Escape(reward.desc);
    case CommonRewardType::VIP:
      if (reward.count <= 24) return QString("%1 HOURS OF VIP").arg(reward.count);
      return hours ? QString("%1 DAYS %2 HOURS OF VIP").arg(days).arg(hours)
                   : QString("%1 DAYS OF VIP").arg(days);
    default:
      return RewardText(reward.count, kind);
  }
}

void QuestPopUpReward::SetRewards(const QuestReward& reward) {
  const CommonRewardType kind = reward.RewardType();
  rewardText = TextOf(reward);
  isPackOrBox = kind == CommonRewardType::Pack || kind == CommonRewardType::Box;
  if (isPackOrBox) rewardIcon->Load(reward.img_url);
  rewardIcon->SetSprite(Icons::GetRewardSprite(kind));  // shown until the reward's own picture has loaded
  emit changed();
}
