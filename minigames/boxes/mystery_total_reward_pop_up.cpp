#include "minigames/boxes/mystery_total_reward_pop_up.h"

#include "engine/markup.h"
#include "shell/icons.h"
#include "shell/reward_text.h"

void TotalRewardItem::SetData(const Sprite& icon, const QString& title, const QString& description) {
  rewardIcon->SetSprite(icon);
  titleText = title;
  descriptionText = description;
  emit changed();
}

void MysteryTotalRewardPopUp::Open(const RewardTotals& rewards, const std::vector<MysteryPackReward>& packs) {
  if (rewards.IsEmpty()) return;
  auto* view = PopUpView::Open<MysteryTotalRewardPopUp>("Prefabs/MysteryBox/MysteryTotalRewardPopUp");
  if (view) view->SetData(rewards, packs);
}

void MysteryTotalRewardPopUp::SetData(const RewardTotals& rewards,
                                      const std::vector<MysteryPackReward>& packs) {
  for (const BaseReward& reward : rewards.List()) {
    const CommonRewardType kind = reward.RewardType();
    if (kind == CommonRewardType::Pack) {
      for (const MysteryPackReward& pack : packs)
        AddRow(kind, pack.cnt, Markup::Escape(pack.pack_display_name.toUpper()));
    } else if (kind == CommonRewardType::VIP) {
      AddRow(kind, reward.cnt, reward.cnt < 2 ? "VIP HOUR" : "VIP HOURS");
    } else {
      AddRow(kind, reward.cnt, RewardText(reward.cnt, kind).section(' ', 1));
    }
  }
}

void MysteryTotalRewardPopUp::AddRow(CommonRewardType kind, int count, const QString& name) {
  if (auto* row = Templates::Create<TotalRewardItem>("Prefabs/MysteryBox/TotalRewardItem", rows))
    row->SetData(Icons::GetRewardSprite(kind), QString::number(count), name);
}
