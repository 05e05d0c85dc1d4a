#pragma once
#include "api/models/quest.h"
#include "engine/button.h"
#include "engine/progress_bar.h"

// A badge that shows its details when it is tapped.
class BadgeCellView : public Tappable {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(Sprite badgeImage MEMBER badgeImage NOTIFY changed)
  Q_PROPERTY(Status status MEMBER status NOTIFY changed)

 public:
  enum Status { Locked, Ready, Claimed };
  Q_ENUM(Status)

  using Tappable::Tappable;
  void SetView(const AchievementTier& tier, const QString& id, const QString& activity);
  void ChangeUIOnClaim();
  const AchievementTier& Tier() const { return badgeData; }

  // Shows the user's progress toward a badge. The bar stops at 100%, but its caption can show more, such as
  // "12/10".
  static void ShowProgress(ProgressBar* bar, const AchievementTier& tier);

 protected:
  void OnClicked() override { BadgeOnClickController(); }

 private:
  void BadgeOnClickController();

  AchievementTier badgeData;
  QString achievement_id, activity_name;
  Sprite badgeImage;
  Status status = Locked;
};
