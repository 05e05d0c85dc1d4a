#include "api/server_clock.h"

#include "engine/clock.h"

namespace {
qint64 said = 0;     // seconds
qint64 heardAt = 0;  // milliseconds on the device's calendar
}  // namespace

void ServerClock::Set(qint64 timestamp) {
  if (timestamp < 1) return;
  said = InSeconds(timestamp);
  heardAt = Clock::Now();
}

qint64 ServerClock::Now() {
  if (!said) return 253'402'300'799;  // the year 9999
  return said + (Clock::Now() - heardAt) / 1000;
}
