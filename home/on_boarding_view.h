#pragma once
#include "shell/navigation/base_view.h"

// Shows a newcomer around: a welcome, then a hand that points at what he should tap next. The server keeps
// the step; until the last one is done, each control of the home screen acts at its own step only.
class OnBoardingView : public BaseView {
  Q_OBJECT
  QML_ELEMENT

 public:
  enum Step { Welcome = 1, RewardsTab, FreeCoins, FreePack, ActivitiesTab, Over };

  static bool IsOver();           // he has been shown around
  static bool Allows(Step step);  // it is the turn of this step's control, or there is no tour
  static void OnDone(Step step);  // the control has done its part; nothing happens when it wasn't its turn
};
