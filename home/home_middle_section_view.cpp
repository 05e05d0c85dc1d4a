#include "home/home_middle_section_view.h"

#include "shell/analytics_manager.h"
#include "shell/play_sound_manager.h"

void HomeMiddleSectionView::Show(bool rewards) {
  if (isRewardsTab == rewards) return;
  PlaySoundManager::PlaySound(ESoundEffect::activity_rewards_tab);
  isRewardsTab = rewards;
  emit changed();
}

void HomeMiddleSectionView::OnActivitiesTab(bool fromBottomMenu) {
  if (!isRewardsTab || !OnBoardingView::IsStepReached(OnBoardingView::ActivitiesTab)) return;
  Show(false);
  if (!fromBottomMenu) AnalyticsManager::FireActivity("HomeActivties");
  AnalyticsManager::FireAnalyticsEvent("HomeClicks", {{"TapOn", "Activities"}});
  homeModulesController->UnlockActivities();
  OnBoardingView::OnDone(OnBoardingView::ActivitiesTab);
}

void HomeMiddleSectionView::OnRewardsTab() {
  if (!OnBoardingView::IsStepReached(OnBoardingView::RewardsTab)) return;
  Show(true);
  AnalyticsManager::FireAnalyticsEvent("HomeClicks", {{"TapOn", "Rewards"}});
  AnalyticsManager::FireActivity("HomeRewards");
  OnBoardingView::OnDone(OnBoardingView::RewardsTab);
}

void HomeMiddleSectionView::RewardsAnimation() { Show(true); }

QQuickItem* HomeMiddleSectionView::ControlOf(OnBoardingView::Step step) const {
  switch (step) {
    case OnBoardingView::RewardsTab:
      return rewardTrans;
    case OnBoardingView::FreeCoins:
      return rewardData;
    case OnBoardingView::FreePack:
      return packTimerHandler;
    default:
      return activityTrans;
  }
}
