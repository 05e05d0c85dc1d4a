#include "shell/navigation/transition_animation.h"

#include "shell/play_sound_manager.h"

void TransitionAnimation::OnCreated() { PlaySoundManager::PlaySound(ESoundEffect::screen_Transition); }

void TransitionAnimation::OnStartLoopAnimation() {
  if (isLoopAnimationStarted_) return;
  isLoopAnimationStarted_ = true;
  OnTransitionLoopStarted();
}
