#pragma once
#include <QDateTime>

#include "engine/clock.h"

// The device's clock, as opposed to the server's.
class TimeCalculation {
 public:
  inline static int GameStartLocalTimeStamp = 0;
  static int LocalTimeStamp() { return int(Clock::NowSeconds()); }
  static QDateTime FromUnixTime(qint64 milliseconds) { return QDateTime::fromMSecsSinceEpoch(milliseconds); }
};
