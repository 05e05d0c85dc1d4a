#include "contests/contest_prize.h"

#include "engine/markup.h"
#include "shell/format_count.h"
#include "shell/icons.h"
#include "shell/reward_text.h"

QString ContestPrize::TextOf(const ContestReward& reward) {
  switch (const CommonRewardType kind = reward.RewardType()) {
    case CommonRewardType::Pack:
    case CommonRewardType::Box:
    case CommonRewardType::PhysicalBox:
      return QString("%1 %2").arg(reward.count).arg(Markup::Escape(reward.desc.toUpper()));
    case CommonRewardType::VIP:
      return "VIP - " + FormatCount(reward.count, "HOUR");
    default:
      return RewardText(reward.count, kind);
  }
}

void ContestPrize::SetRewardData(const ContestReward& reward) {
  const CommonRewardType kind = reward.RewardType();
  text = TextOf(reward);
  coins = kind == CommonRewardType::Coins ? reward.count : 0;
  isWrapped = kind == CommonRewardType::Pack || kind == CommonRewardType::PhysicalBox;
  icon->Load(isWrapped ? reward.img_url : QString());
  icon->SetSprite(Icons::GetRewardSprite(kind));  // shown until the picture is loaded
  emit changed();
}
