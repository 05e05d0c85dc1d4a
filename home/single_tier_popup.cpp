#include "home/single_tier_popup.h"

#include "engine/markup.h"
#include "home/achievement_controller.h"
#include "home/badge_cell_view.h"
#include "shell/analytics_manager.h"
#include "shell/icons.h"
#include "shell/navigation/scene_controller.h"
#include "shell/social_share.h"

SingleTierPopup* SingleTierPopup::Open(const AchievementTier& tier, const QString& activity,
                                       const QString& achievement_id, bool gotoProfile) {
  auto* view = PopUpView::Open<SingleTierPopup>("Prefabs/Achivements/SingleTierRewardPopup");
  if (!view) return nullptr;
  view->activity = activity;
  const Sprite badge = AchievementController::GetAchievementTierIcon(tier.tier_type, activity);
  view->SetView(tier, badge, achievement_id, gotoProfile);
  return view;
}

void SingleTierPopup::OnCreated() {
  AchievementController::ClaimAction.Listen({this, [this](const QString& id, const QString& tierType) {
                                               if (id != achievement_id || tierType != badgeData.tier_type)
                                                 return;
                                               badgeData.claimed = true;
                                               SetButtons();
                                             }});
}

void SingleTierPopup::SetView(const AchievementTier& tier, const Sprite& badge, const QString& id,
                              bool toProfile) {
  badgeData = tier;
  achievement_id = id;
  gotoProfile = toProfile;
  rewardHeading = Markup::Escape(tier.name.toUpper());
  rewardInfo = Markup::Escape(tier.desc.toUpper());
  rewardImage->SetSprite(badge);
  BadgeCellView::ShowProgress(activitySliderUi, tier);
  for (const QuestReward& reward : tier.reward_settings) {
    const CommonRewardType kind = reward.RewardType();
    const QString text = QString(kind == CommonRewardType::VIP ? "%1 H" : "%1").arg(reward.count);
    rewards << QVariantMap{{"sprite", QVariant::fromValue(Icons::GetRewardSprite(kind))}, {"text", text}};
  }
  emit changed();
  SetButtons();
}

void SingleTierPopup::SetButtons() {
  const bool isReached = badgeData.u_activity_count >= badgeData.activity_count;
  const bool isClaimed = isReached && badgeData.claimed;
  claimButton->setVisible(!gotoProfile);
  claimButton->setEnabled(isReached && !isClaimed);
  claimButton->SetCaption(isClaimed ? "CLAIMED" : "CLAIM");
  buttonGroupSwitch->setVisible(gotoProfile);
  buttonGroupShare->setVisible(!gotoProfile && isReached);
  buttomGroupClose->setVisible(!gotoProfile && !isReached);
}

void SingleTierPopup::ClaimApi() {
  claimButton->setEnabled(false);
  AchievementController::Claim(achievement_id, badgeData, activity, {this, [this] { SetButtons(); }});
}

void SingleTierPopup::Shareinfo() {
  // Hides the buttons, so that they don't appear in the screenshot.
  for (QQuickItem* group : {buttonGroupShare, buttomGroupClose, buttonGroupSwitch}) group->setVisible(false);
  const QString text =
      QString("Look what I just unlocked!\n\nA %1 Badge!! Check it out..").arg(badgeData.name.toUpper());
  SocialShare::ShareInfoWithScreenShot(text, "Achievement Completed on VORNIC TOLM",
                                       {this, [this] { SetButtons(); }});
  AnalyticsManager::FireAnalyticsEvent("ShareBadges",
                                       {{"BadgeName", badgeData.name}, {"TierName", badgeData.tier_type}});
}

void SingleTierPopup::SwitchToProfile() { SceneController::Get()->SwitchScene(SceneType::ProfileScene); }
