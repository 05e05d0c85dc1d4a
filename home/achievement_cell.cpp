#include "home/achievement_cell.h"

#include "engine/markup.h"
#include "engine/templates.h"
#include "home/achievement_controller.h"
#include "home/all_achievement_tier_popup.h"

void AchievementCell::OnCreated() {
  AchievementController::ClaimAction.Listen({this, [this](const QString& id, const QString& tierType) {
                                               if (id == dataModel.achievement_id) OnClaimed(tierType);
                                             }});
}

void AchievementCell::OnLoad(const Achievement& achievement) {
  dataModel = achievement;
  title = Markup::Escape(achievement.name.toUpper());
  thumbnail->SetSprite(AchievementController::GetEmblem(achievement.activity.toLower()));
  for (const AchievementTier& tier : achievement.tiers)
    if (auto* badge = Templates::Create<BadgeCellView>("Prefabs/Achivements/BadgeCellView", content))
      badge->SetView(tier, achievement.achievement_id, achievement.activity);
  ShowCurrentTier();
}

void AchievementCell::OnClaimed(const QString& tierType) {
  for (AchievementTier& tier : dataModel.tiers)
    if (tier.tier_type == tierType) tier.claimed = true;
  for (QQuickItem* child : content->childItems())
    if (auto* badge = qobject_cast<BadgeCellView*>(child); badge && badge->Tier().tier_type == tierType)
      badge->ChangeUIOnClaim();
  ShowCurrentTier();
}

// Returns the first badge that can be claimed, or else the first one that the user doesn't have yet. Returns
// nullptr if the user has all of them.
const AchievementTier* AchievementCell::CurrentTier() const {
  const auto& tiers = dataModel.tiers;
  auto found = std::ranges::find_if(tiers, AchievementController::IsReady);
  if (found == tiers.end()) found = std::ranges::find(tiers, false, &AchievementTier::claimed);
  return found == tiers.end() ? nullptr : &*found;
}

void AchievementCell::ShowCurrentTier() {
  const AchievementTier* tier = CurrentTier();
  isClaimable = tier && AchievementController::IsReady(*tier);
  description = tier ? Markup::Escape(tier->desc) : "You've earned them all!";
  progress->setVisible(tier && !isClaimable);
  if (tier) BadgeCellView::ShowProgress(progress, *tier);
  emit changed();
}

void AchievementCell::ClaimApi() {
  if (isClaimable) AchievementController::Claim(dataModel.achievement_id, *CurrentTier(), dataModel.activity);
}

void AchievementCell::OpenViewAllAchievementView() { AllAchievementTierPopup::Open(dataModel); }
