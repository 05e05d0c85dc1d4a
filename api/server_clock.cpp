#include "api/server_clock.h"

#include "engine/clock.h"

namespace {
qint64 said = 0;     // last timestamp from the server, in seconds
qint64 heardAt = 0;  // when it was received, as a value of Clock::Steady()
}  // namespace

void ServerClock::Set(qint64 timestamp) {
  if (timestamp < 1) return;
  said = InSeconds(timestamp);
  heardAt = Clock::Steady();
}

qint64 ServerClock::Now() {
  if (!said) return 253'402'300'799;  // the year 9999
  return said + (Clock::Steady() - heardAt) / 1000;
}

double ServerClock::UntilNextSecond() { return double(1000 - (Clock::Steady() - heardAt) % 1000) / 1000; }
