#include "api/models/mystery_box.h"

CommonRewardType MysteryBoxJackpotRewardsData::RewardType() const {
  if (type.toLower() == "covers") return CommonRewardType::Sleeves;
  return RewardTypeOf(type, CommonRewardType::Cards);
}
