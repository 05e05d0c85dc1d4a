#pragma once
#include <QtGlobal>

// The server's time: what it last said, plus what has passed since, whatever the device's own clock says.
class ServerClock {
 public:
  // Seconds or milliseconds since 1970; anything below 1 says nothing.
  static void Set(qint64 timestamp);
  static qint64 InSeconds(qint64 timestamp) {
    return timestamp >= 10'000'000'000 ? timestamp / 1000 : timestamp;
  }
  // Seconds since 1970. Until the server has spoken, the end of time: nothing is left of any countdown.
  static qint64 Now();
  static qint64 SecondsUntil(qint64 timestamp) { return timestamp - Now(); }
  static double UntilNextSecond();
};
