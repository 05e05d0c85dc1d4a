#include "account/achievement_cell.h"

#include "api/api_handler.h"
#include "engine/markup.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/ui_manager.h"
#include "shell/vip_manager.h"

namespace {

bool IsReadyTier(const AchievementTier& tier) { return tier.enabled && !tier.claimed; }

// The first one that is ready, or else the first one that is not yet had.
const AchievementTier* CurrentTier(const Achievement& achievement) {
  const auto& tiers = achievement.tiers;
  auto found = std::find_if(tiers.begin(), tiers.end(), IsReadyTier);
  if (found == tiers.end())
    found = std::find_if(tiers.begin(), tiers.end(), [](const auto& tier) { return !tier.claimed; });
  return found == tiers.end() ? nullptr : &*found;
}

void Credit(const QuestReward& reward) {
  GameManager* game = GameManager::GetInstance();
  switch (reward.RewardType()) {
    case CommonRewardType::XP:
    case CommonRewardType::Coins:
    case CommonRewardType::HardCovers:
    case CommonRewardType::Sleeves:
      game->dataHandler->AddLocalUserScore(reward.RewardType(), reward.count, "Achievement");
      break;
    case CommonRewardType::VIP:
      game->vipManager->EnableVIP(reward.count * 3600);
      break;
    default:
      break;
  }
}

}  // namespace

bool AchievementCell::IsReady(const Achievement& achievement) {
  return std::any_of(achievement.tiers.begin(), achievement.tiers.end(), IsReadyTier);
}

void AchievementCell::OnCreated() {
  ClaimAction.Listen({this, [this](const QString& id, const QString& tierType) {
                        if (id != dataModel.achievement_id) return;
                        for (AchievementTier& tier : dataModel.tiers)
                          if (tier.tier_type == tierType) tier.claimed = true;
                        Show();
                      }});
}

void AchievementCell::OnLoad(const Achievement& achievement) {
  dataModel = achievement;
  title->SetText(achievement.name.toUpper());
  thumbnail->SetSprite(Icons::GetModuleSprite(achievement.activity.toLower()));
  Show();
}

void AchievementCell::Show() {
  tiers.clear();
  claimedCount = 0;
  for (const AchievementTier& tier : dataModel.tiers)
    tiers.insert(tier.claimed ? claimedCount++ : int(tiers.size()), tier.tier_type.toLower());
  const AchievementTier* tier = CurrentTier(dataModel);
  isClaimable = tier && IsReadyTier(*tier);
  description = tier ? tier->desc : "You have every badge there is.";
  progress =
      tier && tier->activity_count > 0 ? qMin(1.0, double(tier->u_activity_count) / tier->activity_count) : 1;
  progressText = tier ? QString("%1 / %2").arg(tier->u_activity_count).arg(tier->activity_count) : "COMPLETE";
  emit changed();
}

void AchievementCell::ClaimApi() {
  const AchievementTier* current = CurrentTier(dataModel);
  if (!isClaimable || !current) return;
  const auto claimed = [id = dataModel.achievement_id, tier = *current](bool success, bool) {
    if (!success) return;
    for (const QuestReward& reward : tier.reward_settings) Credit(reward);
    ClaimAction(id, tier.tier_type);
    AnalyticsManager::FireAnalyticsEvent("Badges", {{"BadgeName", tier.name}, {"TierName", tier.tier_type}});
    Inform("Info",
           QString("Congratulations you have successfully unlocked\n<color=#FFC500FF>%1</color> Badge")
               .arg(Markup::Escape(tier.name)));
  };
  // The reward counts even when the list was filled anew meanwhile.
  APIHandler::GetInstance()->ClaimAchievement(dataModel.achievement_id, current->tier_type,
                                              Waiting(GameManager::GetInstance(), claimed));
}
