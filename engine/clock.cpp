#include "engine/clock.h"

#include <QElapsedTimer>
#include <atomic>
#include <ctime>

namespace {

struct State {
  State() { timer.start(); }
  QElapsedTimer timer;
  // Atomic, because the clock is also read on other threads.
  std::atomic<qint64> shift = 0;
  // simulated milliseconds since the app started; -1 if the clock isn't simulated
  std::atomic<qint64> simulatedTime = -1;
  std::atomic<qint64> epoch = 0;
};

State& Get() {
  static State state;
  return state;
}

}  // namespace

qint64 Clock::TrueNow() {
  State& state = Get();
  return state.simulatedTime >= 0 ? state.epoch + state.simulatedTime : QDateTime::currentMSecsSinceEpoch();
}

qint64 Clock::Now() { return TrueNow() + Get().shift; }

qint64 Clock::SinceStart() {
  State& state = Get();
  return state.simulatedTime >= 0 ? state.simulatedTime.load() : state.timer.elapsed();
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
  state.simulatedTime = qMax<qint64>(state.simulatedTime.load(), 0);
  state.epoch = now - state.simulatedTime;
  state.shift = 0;
}

bool Clock::IsSimulated() { return Get().simulatedTime >= 0; }

void Clock::Advance(qint64 milliseconds) { Get().simulatedTime += milliseconds; }

void Clock::Shift(qint64 milliseconds) { Get().shift += milliseconds; }
