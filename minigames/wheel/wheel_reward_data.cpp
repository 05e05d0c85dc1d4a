#include "minigames/wheel/wheel_reward_data.h"

#include "collection/card_context.h"
#include "collection/open_card.h"
#include "engine/markup.h"
#include "minigames/wheel/spin_controller.h"
#include "minigames/wheel/spinwheel_pack_and_cards_rewards.h"
#include "shell/format_count.h"
#include "shell/icons.h"
#include "shell/reward_text.h"

void WheelRewardData::LoadReward(const WheelRewardsData& data, SpinController* spinController) {
  mData = data;
  controller = spinController;
  if (GetKind() == Pack) mPack->Load(data.image_url);
  if (GetKind() == Card) mCard->Show(data, false);
  emit loaded();
}

WheelRewardData::Kind WheelRewardData::GetKind() const {
  const CommonRewardType type = mData.RewardType();
  return type == CommonRewardType::Pack ? Pack : type == CommonRewardType::Cards ? Card : Other;
}

Sprite WheelRewardData::GetIcon() const { return Icons::GetRewardSprite(mData.RewardType()); }

QString WheelRewardData::TextOf(const WheelRewardsData& data) {
  switch (const CommonRewardType type = data.RewardType()) {
    case CommonRewardType::Pack:
      return Markup::Escape(data.pack_display_name.toUpper());
    case CommonRewardType::Cards:
      return Markup::Escape(data.Card_Full_Name().toUpper());
    case CommonRewardType::VIP:
      return FormatCount(data.value, "VIP HOUR");
    default:
      return RewardText(data.value, type);
  }
}

void WheelRewardData::OnClicked() {
  if (!controller || controller->IsSpinning()) return;
  if (GetKind() == Pack) SpinwheelPackAndCardsRewards::Open(mData, "StartSelected");
  if (GetKind() != Card) return;
  ::Card card = mData;
  card.haveIt = true;
  OpenCard(card, kViewOnly);
}
