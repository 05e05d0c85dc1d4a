#pragma once
#include <QtGlobal>
#include <limits>

// The server's time: what it last said, plus what has passed on this device since.
class ServerClock {
 public:
  // Seconds or milliseconds since 1970; anything below 1 says nothing.
  static void Set(qint64 timestamp);
  static qint64 InSeconds(qint64 timestamp) {
    return timestamp >= 10'000'000'000 ? timestamp / 1000 : timestamp;
  }
  // Seconds since 1970. Until the server has spoken, the end of time: nothing is left of any countdown.
  static qint64 Now();
  // Cut off after 68 years, on both sides.
  static int SecondsUntil(qint64 timestamp) {
    constexpr qint64 longest = std::numeric_limits<int>::max();
    return int(qBound(-longest, timestamp - Now(), longest));
  }
};
