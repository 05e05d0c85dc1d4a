#pragma once
#include <QtGlobal>
#include <mutex>

class Database;

// The server's clock, which decides when auctions end and rewards become ready. It never goes backward, and a
// device clock that is wrong for a while affects it as little as possible:
//
// - While the server runs, only the time that really passes counts, even if the device sleeps.
// - When the server starts, its clock catches up with the device's. A difference of more than two years must
//   be confirmed by another start on a later day, because the device's clock is probably wrong.
// - If the server's clock is ahead by less than a day, it runs 10% slower until the device's clock has caught
//   up, and stops while the game is closed. It can't run much slower, because the app estimates the server
//   time between two replies, and battles have time limits. If it is ahead by more than a day, it stays
//   ahead.
//
// All times are in milliseconds since 1970. Load(), Save() and IsSaveDue() must be called one at a time, like
// all functions that use the database. The others can be called from any thread.
class ServerTime {
 public:
  // Sets the clock when the server starts, and saves the new time.
  void Load(Database& db);
  void Save(Database& db);
  bool IsSaveDue() const;  // returns whether the last save was more than a minute ago

  qint64 Now() const;
  // Call this regularly, because the device's clock can be changed while the server runs.
  void FollowDeviceClock();
  // For tests: lets time pass for the server only.
  void Advance(qint64 milliseconds);

 private:
  // `server` is the server time that was last saved, and `device` the time that the device's clock showed
  // then, or would have shown if it hadn't been set back for a while.
  void Restore(qint64 server, qint64 device);
  void Set(qint64 time);
  qint64 NowLocked() const;

  mutable std::mutex mutex;
  qint64 setTime = 0;       // the server time when Set() was last called
  qint64 setAt = 0;         // Clock::SinceBoot() at that time
  qint64 lead = 0;          // how much time the clock still has to lose after that
  qint64 deviceOffset = 0;  // the difference between the device's clock and Clock::SinceBoot() at that time
  qint64 advanced = 0;      // total time added by Advance()
  qint64 savedTime = 0;     // the last server time that was saved
};
