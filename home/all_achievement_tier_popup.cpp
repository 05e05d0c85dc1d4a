#include "home/all_achievement_tier_popup.h"

#include "engine/markup.h"

void AllAchievementCellview::SetUIData(const AchievementTier& tier, const QString& id,
                                       const QString& activity) {
  badgeName = Markup::Escape(tier.name.toUpper());
  badgetDescription = Markup::Escape(tier.desc.toUpper());
  SetView(tier, id, activity);
  ShowProgress(progressionSlider, tier);
}

void AllAchievementTierPopup::Open(const Achievement& achievement) {
  auto* view = PopUpView::Open<AllAchievementTierPopup>("Prefabs/Achivements/AllAchievemntPopup");
  if (view) view->SetView(achievement);
}

void AllAchievementTierPopup::SetView(const Achievement& achievement) {
  for (const AchievementTier& tier : achievement.tiers) {
    auto* row =
        Templates::Create<AllAchievementCellview>("Prefabs/Achivements/AllAchievenemntsLayers", layers);
    if (!row) return;
    row->SetUIData(tier, achievement.achievement_id, achievement.activity);
    connect(row, &Tappable::clicked, this, &AllAchievementTierPopup::OnCancelAction);
  }
}
