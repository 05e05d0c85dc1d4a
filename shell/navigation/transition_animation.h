#pragma once
#include "engine/callback.h"
#include "engine/node.h"

// What covers the screen while scenes change. Its template closes the curtain, says when it is closed, and
// opens it when told so.
class TransitionAnimation : public Node {
  Q_OBJECT
  QML_ELEMENT

 public:
  Event<> OnTransitionLoopStarted;
  Event<> OnTransitionCompleted;

  void TriggerEnd() { emit end(); }
  bool IsLoopStarted() const { return isLoopAnimationStarted_; }

  // Called by the animation: the screen is covered; the end has played.
  Q_INVOKABLE void OnStartLoopAnimation();
  Q_INVOKABLE void OnAnimationCompletion() { OnTransitionCompleted(); }

 signals:
  void end();

 private:
  void OnCreated() override;
  bool isLoopAnimationStarted_ = false;
};
