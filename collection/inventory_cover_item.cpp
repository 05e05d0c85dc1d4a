#include "collection/inventory_cover_item.h"

#include "shell/navigation/scene_controller.h"
#include "shell/reward_text.h"

void InventoryCoverItem::SetData(const CoverAttributes& covers) {
  const auto count = [](int covers, CommonRewardType kind) {
    return covers > 0 ? RewardText(covers, kind) : QString();
  };
  insertCoverCount = count(covers.i_cvrs, CommonRewardType::HardCovers);
  baseCoverCount = count(covers.b_cvrs, CommonRewardType::Sleeves);
  isLoaded = true;
  emit changed();
}

void InventoryCoverItem::UseButtonAction() {
  SceneController::Get()->SwitchScene(SceneType::CardHunterOrvel);
}
