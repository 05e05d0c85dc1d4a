#include "gameserver/server_time.h"

#include "engine/clock.h"
#include "engine/day.h"

namespace {

constexpr qint64 kDay = 86400'000, kMaxJump = 731 * kDay;

bool IsSlightlyAhead(qint64 server, qint64 device) { return server > device && server - device < kDay; }

qint64 DeviceOffset() { return Clock::TrueNow() - Clock::SinceBoot(); }

}  // namespace

void ServerTime::Restore(qint64 server, qint64 device) {
  const std::lock_guard lock(mutex);
  const qint64 now = Clock::TrueNow(), elapsed = qMax<qint64>(0, now - device);
  const bool isPlausible = elapsed <= kMaxJump;
  qint64 time = server;
  // If the device's clock was far behind and has been corrected, `elapsed` is wrong.
  if (isPlausible && (device >= server || now <= server - kDay)) time += elapsed;
  // The device's clock was already years ahead in the last run, and still is.
  const bool isConfirmed =
      isPlausible && device - server > kMaxJump && Day::Of(now / 1000).number > Day::Of(device / 1000).number;
  if (now - time <= kMaxJump || isConfirmed) time = qMax(time, now);
  Set(time);
}

qint64 ServerTime::Now() const {
  const std::lock_guard lock(mutex);
  return NowLocked();
}

qint64 ServerTime::NowLocked() const {
  const qint64 elapsed = Clock::SinceBoot() - setAt;
  return setTime + elapsed - qMin(elapsed / 10, lead) + advanced;
}

void ServerTime::FollowDeviceClock() {
  const std::lock_guard lock(mutex);
  // DeviceOffset() reads two clocks one after the other, so ignore small differences.
  if (qAbs(DeviceOffset() - deviceOffset) >= 1000) Set(NowLocked() - advanced);
}

void ServerTime::Advance(qint64 milliseconds) {
  const std::lock_guard lock(mutex);
  advanced += milliseconds;
}

void ServerTime::Set(qint64 time) {
  setTime = time;
  setAt = Clock::SinceBoot();
  deviceOffset = DeviceOffset();
  const qint64 device = Clock::TrueNow();
  lead = IsSlightlyAhead(time, device) ? time - device : 0;
}
