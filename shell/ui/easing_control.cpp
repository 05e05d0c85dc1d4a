#include "shell/ui/easing_control.h"

EasingControl::EasingControl(QQuickItem* target) : QObject(target), target_(target) {
  connect(target, &QQuickItem::visibleChanged, this, [this] { target_->isVisible() ? Resume() : Pause(); });
}

void EasingControl::SetPlayState(PlayState state) {
  if (!target_->isVisible()) {  // postpone the change until the item becomes visible
    Frames::Stop(ticker_);
    playState_ = Paused;
    previousPlayState_ = state;
    return;
  }
  if (state == playState_) return;
  previousPlayState_ = std::exchange(playState_, state);
  Frames::Stop(ticker_);
  if (IsPlaying()) ticker_ = Frames::EveryFrame(this, [this](double seconds) { Tick(seconds); });
  stateChangeEvent();
}

void EasingControl::Pause() {
  if (!IsPlaying()) return;
  previousPlayState_ = std::exchange(playState_, Paused);
  Frames::Stop(ticker_);
  stateChangeEvent();
}

void EasingControl::Resume() {
  if (playState_ == Paused) SetPlayState(previousPlayState_);
}

void EasingControl::Stop() {
  Frames::Stop(ticker_);
  const bool wasStopped = std::exchange(playState_, Stopped) == Stopped;
  previousPlayState_ = Stopped;
  loops_ = 0;
  if (!wasStopped) stateChangeEvent();
  if (endBehaviour == Reset) SeekToBeginning();
}

void EasingControl::SeekToTime(double seconds) {
  currentTime_ = duration > 0 ? qBound(0.0, seconds / duration, 1.0) : 1;
  SetValue(startValue + (endValue - startValue) * currentTime_);
}

void EasingControl::Tick(double seconds) {
  const double step = duration > 0 ? seconds / duration : 1;
  currentTime_ = qBound(0.0, currentTime_ + (playState_ == Playing ? step : -step), 1.0);
  const QPointer<EasingControl> self = this;
  SetValue(startValue + (endValue - startValue) * equation.valueForProgress(currentTime_));
  if (!self || !IsPlaying()) return;  // a listener has stopped or destroyed the animation
  if (qAbs(currentTime_ - (playState_ == Playing ? 1 : 0)) > 1e-6) return;

  ++loops_;
  if (loopCount >= 0 && loops_ > loopCount) {
    OnComplete();
    if (self) Stop();
    return;
  }
  if (loopType == PingPong)
    SetPlayState(playState_ == Playing ? Reversing : Playing);
  else
    SeekToTime(playState_ == Playing ? 0 : duration);
  if (self) loopedEvent();
}

void EasingControl::SetValue(double value) {
  currentValue_ = value;
  OnUpdate();
}
