#pragma once
#include <QObject>

#include "engine/callback.h"

// Counts down to a moment on the server's clock, whatever happens to the device's and however long it slept:
//
//   countdown.Begin(offer.expires_at, {this, [this](qint64 left) { … }});
//
// It tells the seconds that are left, now and whenever one has passed; 0 is its end, and told once. All
// countdowns share one beat. An item that nobody sees hears nothing until it is seen again.
class Countdown : public QObject {
 public:
  void Begin(qint64 endsAt, Callback<qint64> tell);  // in place of what it counted before
  void Stop();

 private:
  static void Beat();
  void Tick();
  void Tell();
  qint64 endsAt_ = 0, told_ = -1;
  Callback<qint64> tell_;
};
