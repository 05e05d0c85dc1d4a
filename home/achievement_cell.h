#pragma once
#include "api/models/quest.h"
#include "engine/label.h"
#include "engine/picture.h"
#include "engine/progress_bar.h"

// An achievement on the profile: its badges, and how far the user has come with the one he works on.
class AchievementCell : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, thumbnail)
  PART(Label, title)
  PART(Label, description)
  PART(ProgressBar, progress)
  PART(QQuickItem, content)  // the badges stand in it
  Q_PROPERTY(bool isClaimable MEMBER isClaimable NOTIFY changed)

 public:
  void OnLoad(const Achievement& achievement);
  bool IsClaimable() const { return isClaimable; }
  Q_INVOKABLE void ClaimApi();
  Q_INVOKABLE void OpenViewAllAchievementView();

 signals:
  void changed();

 protected:
  void OnCreated() override;

 private:
  void OnClaimed(const QString& tierType);
  void ShowCurrentTier();
  const AchievementTier* CurrentTier() const;

  Achievement dataModel;
  bool isClaimable = false;
};
