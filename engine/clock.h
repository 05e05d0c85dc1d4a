#pragma once
#include <QDateTime>

// The app's only source of time. It follows the system clock until a test takes control and advances it step
// by step.
class Clock {
 public:
  // The current time in milliseconds since 1970, UTC.
  static qint64 Now();
  static qint64 NowSeconds() { return Now() / 1000; }
  static QDateTime Local() { return QDateTime::fromMSecsSinceEpoch(Now()); }

  // Milliseconds since the app started. Never goes backward, so use it for timeouts and animations.
  static qint64 SinceStart();

  // Like SinceStart(), but includes the time that the device spends asleep, and counts from an arbitrary
  // starting point.
  static qint64 SinceBoot();

  // Stops the clock at `now`. From then on, only Advance() moves it.
  static void Simulate(qint64 now);
  static bool IsSimulated();
  static void Advance(qint64 milliseconds);
  // Like Now(), but unaffected by Shift(). The game server uses this time, so that tests can shift only the
  // app's clock. Can be called from any thread.
  static qint64 TrueNow();
  // Changes only Now() and Local(), as if the user had set the device's clock to another time.
  static void Shift(qint64 milliseconds);
};
