#pragma once
#include "api/models/quest.h"
#include "engine/callback.h"
#include "engine/label.h"
#include "engine/picture.h"

// An achievement on the profile: the badge that the user works on, and those he has.
class AchievementCell : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, thumbnail)
  PART(Label, title)
  Q_PROPERTY(QStringList tiers MEMBER tiers NOTIFY changed)  // "bronze" …; the claimed ones come first
  Q_PROPERTY(int claimedCount MEMBER claimedCount NOTIFY changed)
  Q_PROPERTY(QString description MEMBER description NOTIFY changed)
  Q_PROPERTY(double progress MEMBER progress NOTIFY changed)
  Q_PROPERTY(QString progressText MEMBER progressText NOTIFY changed)
  Q_PROPERTY(bool isClaimable MEMBER isClaimable NOTIFY changed)

 public:
  void OnLoad(const Achievement& achievement);
  Q_INVOKABLE void ClaimApi();

  static bool IsReady(const Achievement& achievement);  // one of its badges waits to be claimed

  // An achievement's id and the tier that was claimed.
  inline static Event<const QString&, const QString&> ClaimAction;

 signals:
  void changed();

 protected:
  void OnCreated() override;

 private:
  void Show();

  Achievement dataModel;
  QStringList tiers;
  int claimedCount = 0;
  QString description, progressText;
  double progress = 0;
  bool isClaimable = false;
};
