#pragma once
#include "api/models/quest.h"
#include "engine/callback.h"
#include "engine/sprite.h"

// The user's badges, wherever they are shown.
class AchievementController {
 public:
  // Announces the first badge that waits to be claimed: over the home screen only, to who has been shown
  // around, and never over a pack that opens.
  static void CheckIfAchievementIsUnlocked();

  // Gives the user a badge and what it brings, even when whoever asked is gone by then. `failed` is told when
  // he didn't get it.
  static void Claim(const QString& achievement_id, const AchievementTier& tier, const QString& activity,
                    const Callback<>& failed = {});
  // He has it: an achievement's id and the tier's type.
  inline static Event<const QString&, const QString&> ClaimAction;

  static bool IsReady(const AchievementTier& tier) { return tier.enabled && !tier.claimed; }
  // None for an activity without a badge.
  static Sprite GetAchievementTierIcon(const QString& tier_type, const QString& activity);
};
