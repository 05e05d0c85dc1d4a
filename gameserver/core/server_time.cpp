#include "gameserver/core/server_time.h"

#include "engine/clock.h"
#include "engine/day.h"
#include "gameserver/core/calls.h"

namespace {

constexpr qint64 kMinute = 60'000, kDay = 86400'000, kMaxJump = 731 * kDay;
constexpr qint64 kMaxDrift = 60 * kMinute;  // smaller differences between device times are ignored

bool IsSlightlyAhead(qint64 server, qint64 device) { return server > device && server - device < kDay; }

qint64 DeviceOffset() { return Clock::TrueNow() - Clock::SinceBoot(); }

}  // namespace

void ServerTime::Load(Database& db) {
  db.CreateTables("create table if not exists time (league integer, device integer)");
  const qint64 now = Clock::TrueNow();
  // If the device's clock was set back and has been corrected, uses the row that was saved before it was set
  // back.
  const Json last =
      db.Row("select league, device from time order by device > ?, device desc", {now + kMaxDrift});
  // Earlier builds didn't save the server time. The time of the latest trade is a good estimate, because
  // collectors constantly offer new trades. A new game has no trades yet, nor their table.
  if (!last.is_null())
    Restore(Number(last, "league"), Number(last, "device"));
  else if (db.Number("select count(*) from sqlite_master where name = 'trade'"))
    Restore(qMax(now, 1000 * db.Number("select max(created) from trade")), now);
  else
    Restore(now, now);
  Save(db);
}

void ServerTime::Save(Database& db) {
  savedTime = Now();
  const qint64 device = Clock::TrueNow();
  // If the device's clock has been set back, keeps the old row, and lets its device time continue with the
  // server's clock. When the device's clock is corrected, the server's clock then gains only the time that
  // has really passed. That matters only if the server's clock is ahead.
  db.Run("update time set device = device + ?1 - league, league = ?1", {savedTime});
  db.Run("delete from time where device <= ? or device >= league", {device + kMaxDrift});
  db.Run("insert into time values (?, ?)", {savedTime, device});
}

bool ServerTime::IsSaveDue() const { return Now() - savedTime > kMinute; }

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
