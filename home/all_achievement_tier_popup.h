#pragma once
#include "engine/label.h"
#include "home/badge_cell_view.h"
#include "shell/navigation/pop_up_view.h"

// A row with a badge, its requirement and the user's progress.
class AllAchievementCellview : public BadgeCellView {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, badgeName)
  PART(Label, badgetDescription)
  PART(ProgressBar, progressionSlider)
 public:
  using BadgeCellView::BadgeCellView;
  void SetUIData(const AchievementTier& tier, const QString& id, const QString& activity);
};

// A pop-up with all badges of one achievement, from bronze to diamond.
class AllAchievementTierPopup : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, layers)
 public:
  static void Open(const Achievement& achievement);
  void SetView(const Achievement& achievement);
};
