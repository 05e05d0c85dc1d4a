#pragma once
#include "api/models/reward.h"
#include "engine/sprite.h"

// Icons of rewards and activities. They return a null sprite if there is no icon.
class Icons {
 public:
  static Sprite GetRewardSprite(CommonRewardType kind);
  static Sprite GetRewardSprite(int placeholder);  // 0 is a pack, 1 a card
  // `activity` is the keyword of a quest or achievement, such as "pack_battle".
  static Sprite GetModuleSprite(const QString& activity);
};
