#include "shell/navigation/transition_animation.h"

void TransitionAnimation::OnStartLoopAnimation() {
  if (isLoopAnimationStarted_) return;
  isLoopAnimationStarted_ = true;
  OnTransitionLoopStarted();
}
