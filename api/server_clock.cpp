#include "api/server_clock.h"

#include <limits>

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

int ServerClock::Now() {
  if (!said) return std::numeric_limits<int>::max();
  return int(said + (Clock::Now() - heardAt) / 1000);
}
