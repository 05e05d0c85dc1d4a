#pragma once
#include "api/models/quest.h"
#include "engine/button.h"
#include "engine/picture.h"
#include "engine/progress_bar.h"
#include "shell/navigation/pop_up_view.h"

// A pop-up with a badge's requirement and rewards, and with buttons to claim and share it. When the pop-up
// announces a new badge, it has only a button that leads to the profile.
class SingleTierPopup : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, rewardImage)
  PART(ProgressBar, activitySliderUi)
  PART(Button, claimButton)
  PART(QQuickItem, buttonGroupShare)
  PART(QQuickItem, buttomGroupClose)
  PART(QQuickItem, buttonGroupSwitch)
  Q_PROPERTY(QString rewardHeading MEMBER rewardHeading NOTIFY changed)  // escaped
  Q_PROPERTY(QString rewardInfo MEMBER rewardInfo NOTIFY changed)        // escaped
  Q_PROPERTY(QVariantList rewards MEMBER rewards NOTIFY changed)  // maps with the keys "sprite" and "text"

 public:
  static SingleTierPopup* Open(const AchievementTier& tier, const QString& activity,
                               const QString& achievement_id, bool gotoProfile = false);
  void SetView(const AchievementTier& tier, const Sprite& badge, const QString& id, bool toProfile);
  Q_INVOKABLE void ClaimApi();
  Q_INVOKABLE void Shareinfo();
  Q_INVOKABLE void SwitchToProfile();

 protected:
  void OnCreated() override;

 private:
  void SetButtons();

  AchievementTier badgeData;
  QString achievement_id, activity;
  bool gotoProfile = false;
  QString rewardHeading, rewardInfo;
  QVariantList rewards;
};
