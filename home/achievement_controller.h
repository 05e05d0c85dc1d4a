#pragma once
#include "api/models/quest.h"
#include "engine/callback.h"
#include "engine/sprite.h"

// Announces badges, claims them and draws their pictures.
class AchievementController {
 public:
  // Announces the first badge that can be claimed, as soon as no other pop-up or pack opening is on screen.
  // Does nothing outside the home screen or during the tour for new users.
  static void CheckIfAchievementIsUnlocked();

  // Claims a badge and adds its rewards to the user's coins, XP and so on, even if the caller is destroyed
  // before the server replies. Calls `failed` if the badge couldn't be claimed.
  static void Claim(const QString& achievement_id, const AchievementTier& tier, const QString& activity,
                    const Callback<>& failed = {});
  // Called after a badge has been claimed, with the achievement's ID and the tier's type.
  inline static Event<const QString&, const QString&> ClaimAction;

  static bool IsReady(const AchievementTier& tier) { return tier.enabled && !tier.claimed; }
  // Returns the icon of an achievement's activity, such as "pack_battle", or a null sprite if there is none.
  static Sprite GetEmblem(const QString& activity);
  // Returns the picture of a badge with the icon of `activity`, or a null sprite if there is no such icon.
  static Sprite GetAchievementTierIcon(const QString& tier_type, const QString& activity);
};
