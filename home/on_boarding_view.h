#pragma once
#include "engine/task.h"
#include "shell/ui/pointing_hand.h"

class ClaimTile;
class HomeView;

// The home screen's tour for new users: a welcome panel, then a hand that points at the next control to tap.
// The server stores the current step, so the tour can resume after an error or a restart. During the tour,
// only the controls of the current and earlier steps work.
class OnBoardingView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, welcome)
  PART(PointingHand, hand)

 public:
  enum Step { Welcome = 1, RewardsTab, FreeCoins, FreePack, ActivitiesTab, Over };

  static bool IsOver();  // whether the user has finished the tour
  // Returns true if the tour has reached this step or is over. Before that, the step's control must ignore
  // taps.
  static bool IsStepReached(Step step);
  // Call this after the user has used the step's control. Does nothing if the tour is at another step.
  static void OnDone(Step step);

  static void Begin(HomeView* home);  // starts the tour, or resumes it at the stored step
  static void End();                  // ends the tour at any step and marks it as finished

  Q_INVOKABLE void NextStepButtonAction();
  Q_INVOKABLE void SkipButtonAction();

 private:
  void GoTo(Step next);
  void SetStep(Step step);
  Task Show();
  void PointAtGift(ClaimTile* gift);

  // the home screen; exists as long as the tour, because both belong to the same scene
  HomeView* home_ = nullptr;
  Step stepCount = Welcome;
  RunningTask showTask_;
  // the connection to ClaimTile::changed() during the FreeCoins and FreePack steps
  QMetaObject::Connection giftConnection_;
  Frames::Id giftTimeout_ = 0;
};
