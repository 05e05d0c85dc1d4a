#pragma once
#include "engine/task.h"
#include "shell/ui/pointing_hand.h"

class ClaimTile;
class HomeView;

// Shows a newcomer around: a welcome, then a hand that points at what he should tap next. The server keeps
// the step; until the last one is done, the controls of the home screen act from their own step on, and
// nothing else reacts. So whatever fails, he is shown his step again.
class OnBoardingView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, welcome)
  PART(PointingHand, hand)

 public:
  enum Step { Welcome = 1, RewardsTab, FreeCoins, FreePack, ActivitiesTab, Over };

  static bool IsOver();           // he has been shown around
  static bool Allows(Step step);  // this step's control has had its turn, or has it now; or there is no tour
  static void OnDone(Step step);  // the control has done its part; nothing happens when it wasn't its turn

  static void Begin(HomeView* home);  // where he left it
  static void End();                  // from any step, as if he had been through

  Q_INVOKABLE void NextStepButtonAction();
  Q_INVOKABLE void SkipButtonAction();

 private:
  void GoTo(Step next);
  void BeAt(Step step);
  Task Show();
  void WaitFor(ClaimTile* gift);

  HomeView* home_ = nullptr;  // outlives the tour over it
  Step stepCount = Welcome;
  RunningTask showing_;
  QMetaObject::Connection watching_;  // the gift
  Frames::Id patience_ = 0;
};
