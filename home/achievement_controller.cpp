#include "home/achievement_controller.h"

#include "api/api_handler.h"
#include "api/home_module.h"
#include "api/me.h"
#include "engine/markup.h"
#include "home/add_rewards_to_score.h"
#include "home/badge_picture.h"
#include "home/on_boarding_view.h"
#include "home/single_tier_popup.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/icons.h"
#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"
#include "shell/reward_celebration.h"
#include "shell/ui/resource_pictures.h"

namespace {

using Achievements = std::vector<Achievement>;

void Announce(const Achievement& achievement, const AchievementTier& tier) {
  static QPointer<SingleTierPopup> shown;  // the open announcement; only one is shown at a time
  if (shown) return;
  PlaySoundManager::PlaySound(ESoundEffect::achievementUnlocked);
  shown = SingleTierPopup::Open(tier, achievement.activity, achievement.achievement_id, true);
}

// Draws the badge at a higher resolution, for the full-screen celebration.
Sprite LargeBadge(const QString& tierType, const QString& activity) {
  const Sprite emblem = AchievementController::GetEmblem(activity);
  return emblem.IsNull() ? Sprite() : Sprite(DrawBadge(tierType, emblem.Image(), 900));
}

}  // namespace

void AchievementController::CheckIfAchievementIsUnlocked() {
  UIManager* ui = UIManager::Instance();
  if (ui->GetCurrentScreenID() != ScreenId::Home || !OnBoardingView::IsOver()) return;
  // owns the callbacks, so that leaving the home screen cancels the announcement
  const BaseView* home = ui->CurrentView();
  const auto announce = [=](bool, const Achievements& achievements) {
    for (const Achievement& achievement : achievements) {
      const auto ready = std::ranges::find_if(achievement.tiers, IsReady);
      if (ready != achievement.tiers.end())
        return ui->alertViewController->RunWhenIdle(
            {home, [achievement, tier = *ready] { Announce(achievement, tier); }});
    }
  };
  APIHandler::GetInstance()->GetAchievementsList({home, announce});
}

void AchievementController::Claim(const QString& achievement_id, const AchievementTier& tier,
                                  const QString& activity, const Callback<>& failed) {
  GameManager* game = GameManager::GetInstance();
  const auto answered = [=](bool success) {
    if (!success) return failed();
    AddRewardsToScore(tier.reward_settings, "Achievement");
    ++Me().badge_count;
    ClaimAction(achievement_id, tier.tier_type);
    AnalyticsManager::FireAnalyticsEvent("Badges", {{"BadgeName", tier.name}, {"TierName", tier.tier_type}});
    if (auto* celebration = PopUpView::Open<RewardCelebration>("Prefabs/Achivements/BadgeCelebration"))
      celebration->Celebrate(Markup::Escape(tier.name.toUpper()), LargeBadge(tier.tier_type, activity),
                             tier.reward_settings);
  };
  APIHandler::GetInstance()->ClaimAchievement(achievement_id, tier.tier_type,
                                              WithScreenBlocked(game, answered));
}

Sprite AchievementController::GetEmblem(const QString& activity) {
  return activity.startsWith("auction_") ? Sprite::FromResource(ModulePicture(HomeModule::Auctions))
                                         : Icons::GetModuleSprite(activity);
}

Sprite AchievementController::GetAchievementTierIcon(const QString& tier_type, const QString& activity) {
  static QHash<QString, Sprite> drawn;
  Sprite& badge = drawn[tier_type + '/' + activity];
  const Sprite emblem = GetEmblem(activity);
  if (badge.IsNull() && !emblem.IsNull()) badge = Sprite(DrawBadge(tier_type, emblem.Image()));
  return badge;
}
