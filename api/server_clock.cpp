#include "api/server_clock.h"

#include "engine/clock.h"

namespace {
qint64 lastTimestamp = 0;  // last timestamp from the server, in seconds
qint64 receivedAt = 0;     // when lastTimestamp was received, in milliseconds since boot
}  // namespace

void ServerClock::Set(qint64 timestamp) {
  if (timestamp < 1) return;
  lastTimestamp = InSeconds(timestamp);
  receivedAt = Clock::SinceBoot();
}

qint64 ServerClock::Now() {
  // Until the server's time is known, return the end of the year 9999. It is later than any deadline, so all
  // countdowns show zero.
  if (!lastTimestamp) return 253'402'300'799;
  return lastTimestamp + (Clock::SinceBoot() - receivedAt) / 1000;
}

double ServerClock::UntilNextSecond() {
  return double(1000 - (Clock::SinceBoot() - receivedAt) % 1000) / 1000;
}
