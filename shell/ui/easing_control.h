#pragma once
#include <QEasingCurve>
#include <QPointer>
#include <QQuickItem>

#include "engine/callback.h"
#include "engine/frames.h"

// Animates a value from startValue to endValue or in reverse, optionally in a loop. It belongs to an item,
// pauses while that item is hidden, and is destroyed with it.
class EasingControl : public QObject {
 public:
  enum PlayState { Stopped, Paused, Playing, Reversing };
  enum EndBehaviour { Constant, Reset };
  enum LoopType { Repeat, PingPong };

  explicit EasingControl(QQuickItem* target);

  Event<> updateEvent, stateChangeEvent, completedEvent, loopedEvent;

  EndBehaviour endBehaviour = Constant;  // with Reset, Stop() also resets the value to startValue
  LoopType loopType = Repeat;
  int loopCount = 0;  // number of loops after the first one; negative: endless
  double startValue = 0, endValue = 1;
  double duration = 1;  // duration of one loop, in seconds
  QEasingCurve equation = QEasingCurve::Linear;

  void Play() { SetPlayState(Playing); }
  void Reverse() { SetPlayState(Reversing); }
  void Pause();
  void Resume();
  void Stop();
  // Jumps to a time within the current loop, ignoring the easing curve.
  void SeekToTime(double seconds);
  void SeekToBeginning() { SeekToTime(0); }
  void SeekToEnd() { SeekToTime(duration); }

  PlayState State() const { return playState_; }
  bool IsPlaying() const { return playState_ == Playing || playState_ == Reversing; }
  double CurrentTime() const { return currentTime_; }  // progress of the current loop, from 0 to 1
  double CurrentValue() const { return currentValue_; }
  int Loops() const { return loops_; }

 protected:
  virtual void OnUpdate() { updateEvent(); }
  virtual void OnComplete() { completedEvent(); }

 private:
  void SetPlayState(PlayState state);
  void Tick(double seconds);
  void SetValue(double value);

  QQuickItem* const target_;
  PlayState playState_ = Stopped, previousPlayState_ = Stopped;
  double currentTime_ = 0, currentValue_ = 0;
  int loops_ = 0;
  Frames::Id ticker_ = 0;
};
