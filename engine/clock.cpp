#include "engine/clock.h"

#include <QElapsedTimer>
#include <atomic>
#include <ctime>

namespace {

struct State {
  State() { sinceStart.start(); }
  QElapsedTimer sinceStart;
  // Also used on other threads.
  std::atomic<qint64> shift = 0;
  std::atomic<qint64> running = -1;  // milliseconds since the start; -1 if the system clock is used
  std::atomic<qint64> epoch = 0;
};

State& Get() {
  static State state;
  return state;
}

}  // namespace

qint64 Clock::TrueNow() {
  State& state = Get();
  return state.running >= 0 ? state.epoch + state.running : QDateTime::currentMSecsSinceEpoch();
}

qint64 Clock::Now() { return TrueNow() + Get().shift; }

qint64 Clock::SinceStart() {
  State& state = Get();
  return state.running >= 0 ? state.running.load() : state.sinceStart.elapsed();
}

qint64 Clock::SinceBoot() {
#ifdef CLOCK_BOOTTIME
  timespec now;
  if (!IsSimulated() && clock_gettime(CLOCK_BOOTTIME, &now) == 0)
    return now.tv_sec * 1000LL + now.tv_nsec / 1'000'000;
#endif
  return SinceStart();
}

void Clock::Simulate(qint64 now) {
  State& state = Get();
  state.running = qMax<qint64>(state.running.load(), 0);
  state.epoch = now - state.running;
  state.shift = 0;
}

bool Clock::IsSimulated() { return Get().running >= 0; }

void Clock::Advance(qint64 milliseconds) { Get().running += milliseconds; }

void Clock::Shift(qint64 milliseconds) { Get().shift += milliseconds; }
