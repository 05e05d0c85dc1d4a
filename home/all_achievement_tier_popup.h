#pragma once
#include "home/badge_cell_view.h"
#include "shell/navigation/pop_up_view.h"

// A row with a badge, its requirement and the user's progress.
class AllAchievementCellview : public BadgeCellView {
  Q_OBJECT
  QML_ELEMENT
  PART(ProgressBar, progressionSlider)
  Q_PROPERTY(QString badgeName MEMBER badgeName NOTIFY changed)                  // escaped
  Q_PROPERTY(QString badgetDescription MEMBER badgetDescription NOTIFY changed)  // escaped
 public:
  using BadgeCellView::BadgeCellView;
  void SetUIData(const AchievementTier& tier, const QString& id, const QString& activity);

 private:
  QString badgeName, badgetDescription;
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
