#pragma once
#include "api/models/reward.h"
#include "engine/sprite.h"

// Icons for rewards and activities. All functions return a null sprite if there is no icon.
class Icons {
 public:
  static Sprite GetRewardSprite(CommonRewardType kind);
  static Sprite GetRewardSprite(int placeholder);  // 0 for a pack, 1 for a card
  // `activity` is the keyword of a quest or achievement, such as "pack_battle".
  static Sprite GetModuleSprite(const QString& activity);
};
