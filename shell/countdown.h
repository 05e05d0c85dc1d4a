#pragma once
#include <QObject>

#include "engine/callback.h"

// Counts down to a point in server time. Changing the device's clock or putting the device to sleep doesn't
// affect the countdown. Example:
//
//   countdown.Begin(offer.expires_at, {this, [this](qint64 left) { … }});
//
// The callback receives the number of seconds left: first immediately, then every second, and finally 0. If
// the callback's owner is an item, it isn't called while that item is hidden. All countdowns share one timer.
class Countdown : public QObject {
 public:
  void Begin(qint64 endsAt, Callback<qint64> callback);  // replaces the previous countdown
  void Stop();

 private:
  static void ScheduleNextSecond();
  void Tick();
  void NotifyIfChanged();
  qint64 endsAt_ = 0, lastValue_ = -1;
  Callback<qint64> callback_;
};
