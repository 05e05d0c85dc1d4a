#pragma once
#include "home/free_pack_timer_handler.h"
#include "home/home_modules_controller.h"
#include "home/on_boarding_view.h"
#include "home/reward_data.h"

// The two tabs of the home screen: what there is to do, and what the day holds for the user.
class HomeMiddleSectionView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(HomeModulesController, homeModulesController)
  PART(QQuickItem, activityTrans)  // the tabs
  PART(QQuickItem, rewardTrans)
  PART(RewardData, rewardData)
  PART(FreePackTimerHandler, packTimerHandler)
  Q_PROPERTY(bool isRewardsTab MEMBER isRewardsTab NOTIFY changed)  // its gifts fly in by themselves
  Q_PROPERTY(bool canClaim MEMBER canClaim NOTIFY canClaimChanged)  // one of them waits to be taken

 public:
  using Node::Node;
  Q_INVOKABLE void OnActivitiesTab(bool fromBottomMenu = false);
  Q_INVOKABLE void OnRewardsTab();
  void RewardsAnimation();
  QQuickItem* ControlOf(OnBoardingView::Step step) const;

 signals:
  void changed();
  void canClaimChanged();

 private:
  void Show(bool rewards);
  bool isRewardsTab = false, canClaim = false;
};
