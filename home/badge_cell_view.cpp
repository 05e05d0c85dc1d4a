#include "home/badge_cell_view.h"

#include "home/achievement_controller.h"
#include "home/single_tier_popup.h"

void BadgeCellView::SetView(const AchievementTier& tier, const QString& id, const QString& activity) {
  badgeData = tier;
  achievement_id = id;
  activity_name = activity;
  badgeImage = AchievementController::GetAchievementTierIcon(tier.tier_type, activity);
  setObjectName(tier.tier_type);
  status = tier.claimed ? Claimed : tier.enabled ? Ready : Locked;
  emit changed();
}

void BadgeCellView::ChangeUIOnClaim() {
  badgeData.claimed = true;
  status = Claimed;
  emit changed();
}

void BadgeCellView::ShowProgress(ProgressBar* bar, const AchievementTier& tier) {
  bar->SetValue(double(tier.u_activity_count) / qMax(1, tier.activity_count));
  bar->SetCaption(QString("%1/%2").arg(tier.u_activity_count).arg(tier.activity_count));
}

void BadgeCellView::BadgeOnClickController() {
  SingleTierPopup::Open(badgeData, activity_name, achievement_id);
}
