#pragma once
#include <QDateTime>

// The one source of time. It follows the machine's clock until a test takes it over and moves it.
class Clock {
 public:
  // Milliseconds since 1970, UTC.
  static qint64 Now();
  static qint64 NowSeconds() { return Now() / 1000; }
  static QDateTime Local() { return QDateTime::fromMSecsSinceEpoch(Now()); }

  // Milliseconds since the app started, never turned back: what waits and animations count in.
  static qint64 Running();

  // The same, but it goes on while the device sleeps; it may begin anywhere.
  static qint64 Steady();

  // From here on time stands still but for Advance().
  static void TakeOver(qint64 now);
  static bool IsTakenOver();
  static void Advance(qint64 milliseconds);
  // The time outside this device: follows Advance(), but not a user who sets his device wrong. May be asked
  // from any thread.
  static qint64 World();
  // Moves only the calendar, as a user does in the device's settings.
  static void Shift(qint64 milliseconds);
};
