#pragma once
#include "engine/callback.h"
#include "engine/node.h"

// The animation that covers the screen while the scene changes. Its QML file covers the screen, then waits
// for the signal end() to uncover it.
class TransitionAnimation : public Node {
  Q_OBJECT
  QML_ELEMENT

 public:
  Event<> OnTransitionLoopStarted;
  Event<> OnTransitionCompleted;

  void TriggerEnd() { emit end(); }
  bool IsLoopStarted() const { return isLoopAnimationStarted_; }

  // Called from the QML file when the screen is fully covered, and when it is uncovered again.
  Q_INVOKABLE void OnStartLoopAnimation();
  Q_INVOKABLE void OnAnimationCompletion() { OnTransitionCompleted(); }

 signals:
  void end();

 private:
  void OnCreated() override;
  bool isLoopAnimationStarted_ = false;
};
