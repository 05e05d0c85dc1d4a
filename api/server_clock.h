#pragma once
#include <QtGlobal>

// Estimates the server's current time from its last timestamp and the time that has passed since then.
// Changing the device's clock has no effect.
class ServerClock {
 public:
  // Sets the server's time since 1970, in seconds or milliseconds. Values of 10 billion or more are treated
  // as milliseconds, and values below 1 are ignored.
  static void Set(qint64 timestamp);
  static qint64 InSeconds(qint64 timestamp) {
    return timestamp >= 10'000'000'000 ? timestamp / 1000 : timestamp;
  }
  // Returns the server's time in seconds since 1970. Until the first timestamp arrives, returns the end of
  // the year 9999, so that every countdown shows zero.
  static qint64 Now();
  static qint64 SecondsUntil(qint64 timestamp) { return timestamp - Now(); }
  static double UntilNextSecond();
};
