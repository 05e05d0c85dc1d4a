#pragma once
#include "home/free_pack_timer_handler.h"
#include "home/home_modules_controller.h"
#include "home/on_boarding_view.h"
#include "home/reward_data.h"

// The home screen's two tabs. ACTIVITIES links to the games, trading and other features; REWARDS shows the
// free coins, the free pack and the login streak.
class HomeMiddleSectionView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(HomeModulesController, homeModulesController)
  PART(QQuickItem, activityTrans)  // the ACTIVITIES tab button
  PART(QQuickItem, rewardTrans)    // the REWARDS tab button
  PART(RewardData, rewardData)
  PART(FreePackTimerHandler, packTimerHandler)
  Q_PROPERTY(bool isRewardsTab MEMBER isRewardsTab NOTIFY changed)  // whether the REWARDS tab is open
  // whether the free coins or the free pack can be claimed
  Q_PROPERTY(bool canClaim MEMBER canClaim NOTIFY canClaimChanged)

 public:
  using Node::Node;
  Q_INVOKABLE void OnActivitiesTab(bool fromBottomMenu = false);
  Q_INVOKABLE void OnRewardsTab();
  void RewardsAnimation();
  QQuickItem* ControlOf(OnBoardingView::Step step) const;

 signals:
  void canClaimChanged();

 private:
  void Show(bool rewards);
  bool isRewardsTab = false, canClaim = false;
};
