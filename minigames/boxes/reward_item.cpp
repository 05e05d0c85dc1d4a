#include "minigames/boxes/reward_item.h"

#include "engine/frames.h"
#include "engine/markup.h"
#include "shell/format_count.h"
#include "shell/icons.h"

static QString TimeText(int hours) {
  return hours <= 24 ? FormatCount(hours, "HOUR") : FormatCount(hours / 24, "DAY");
}

void RewardItem::SetRewards(const MysteryBoxJackpotRewardsData& data, bool isJackPot) {
  m_data = data;
  const CommonRewardType kind = data.RewardType();
  rewardIcon->SetSprite(Icons::GetRewardSprite(kind));
  rewardCount = QString::number(data.cnt);
  switch (kind) {
    case CommonRewardType::Pack:
      rewardType = "PACKS";
      if (!data.item_list.empty()) SetPack(data.item_list.front(), isJackPot);
      rewardPackName = rewardPackName.toUpper();
      if (!isJackPot && data.item_list.size() > 1) Frames::Every(this, 3, [this] { ChangePackName(); });
      break;
    case CommonRewardType::Sleeves:
      rewardType = "COVERS";
      isCovers = true;
      break;
    case CommonRewardType::Fumble:
      rewardType = "FOUL";
      fumbleText = "AVOID FOULS!";
      break;
    case CommonRewardType::VIP:
      rewardType = "VIP";
      rewardCount = TimeText(data.cnt);
      break;
    default:
      rewardType = "COINS";
      if (isJackPot) rewardCount += " COINS";
  }
  emit changed();
}

void RewardItem::SetPack(const MysteryPackReward& pack, bool isJackPot) {
  rewardPackName = Markup::Escape(pack.pack_display_name);
  rewardCount = QString::number(pack.cnt);
  if (!isJackPot) return;
  const auto loaded = [this] {
    isPackPicture = true;
    emit changed();
  };
  rewardIcon->Load(pack.image_url, {this, loaded});
  // Shows a generic pack icon until this pack's picture has loaded.
  rewardIcon->SetSprite(Icons::GetRewardSprite(CommonRewardType::Pack));
}

void RewardItem::ChangePackName() {
  packIndex = (packIndex + 1) % m_data.item_list.size();
  SetPack(m_data.item_list[packIndex], false);
  emit changed();
}
