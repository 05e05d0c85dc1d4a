#pragma once
#include "engine/label.h"
#include "home/badge_cell_view.h"
#include "shell/navigation/pop_up_view.h"

// A badge with what it takes.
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

// All badges of one achievement, from the first to the most precious.
class AllAchievementTierPopup : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, layers)
 public:
  static void Open(const Achievement& achievement);
  void SetView(const Achievement& achievement);
};
