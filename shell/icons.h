#pragma once
#include "api/models/reward.h"
#include "engine/sprite.h"

// Small pictures of rewards and activities; none for what has none.
class Icons {
 public:
  static Sprite GetRewardSprite(CommonRewardType kind);
  static Sprite GetRewardSprite(int placeholder);  // 0: of a pack, 1: of a card
  // By the word of a quest or an achievement.
  static Sprite GetModuleSprite(const QString& activity);
};
