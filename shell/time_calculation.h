#pragma once
#include <QDateTime>

#include "engine/clock.h"

// Time according to the device's clock, not the server's.
class TimeCalculation {
 public:
  inline static qint64 GameStartLocalTimeStamp = 0;
  static qint64 LocalTimeStamp() { return Clock::NowSeconds(); }
  static QDateTime FromUnixTime(qint64 milliseconds) { return QDateTime::fromMSecsSinceEpoch(milliseconds); }
};
