#pragma once
#include "api/models/quest.h"
#include "engine/picture.h"
#include "engine/progress_bar.h"

// An achievement on the profile screen: a row of badges, from bronze to diamond, and the user's progress
// toward the next one.
class AchievementCell : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, thumbnail)
  PART(ProgressBar, progress)
  PART(QQuickItem, content)                                          // parent of the badges
  Q_PROPERTY(QString title MEMBER title NOTIFY changed)              // escaped
  Q_PROPERTY(QString description MEMBER description NOTIFY changed)  // escaped
  Q_PROPERTY(bool isClaimable MEMBER isClaimable NOTIFY changed)

 public:
  void OnLoad(const Achievement& achievement);
  bool IsClaimable() const { return isClaimable; }
  Q_INVOKABLE void ClaimApi();
  Q_INVOKABLE void OpenViewAllAchievementView();

 protected:
  void OnCreated() override;

 private:
  void OnClaimed(const QString& tierType);
  void ShowCurrentTier();
  const AchievementTier* CurrentTier() const;

  Achievement dataModel;
  QString title, description;
  bool isClaimable = false;
};
