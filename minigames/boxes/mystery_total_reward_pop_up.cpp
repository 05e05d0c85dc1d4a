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

void MysteryTotalRewardPopUp::Open(const std::vector<MysteryBasket>& rewards) {
  if (rewards.empty()) return;
  auto* view = PopUpView::Open<MysteryTotalRewardPopUp>("Prefabs/MysteryBox/MysteryTotalRewardPopUp");
  if (view) view->SetData(rewards);
}

void MysteryTotalRewardPopUp::SetData(const std::vector<MysteryBasket>& rewards) {
  for (const MysteryBasket& basket : rewards) {
    const CommonRewardType kind = basket.RewardType();
    if (kind == CommonRewardType::Pack) {
      for (const MysteryPackReward& pack : basket.item_list)
        AddRow(kind, pack.cnt, Markup::Escape(pack.pack_display_name.toUpper()));
    } else if (kind == CommonRewardType::VIP) {
      AddRow(kind, basket.cnt, basket.cnt < 2 ? "VIP HOUR" : "VIP HOURS");
    } else {
      AddRow(kind, basket.cnt, RewardText(basket.cnt, kind).section(' ', 1));
    }
  }
}

void MysteryTotalRewardPopUp::AddRow(CommonRewardType kind, int count, const QString& name) {
  if (auto* row = Templates::Create<TotalRewardItem>("Prefabs/MysteryBox/TotalRewardItem", rows))
    row->SetData(Icons::GetRewardSprite(kind), QString::number(count), name);
}
