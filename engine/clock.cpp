#include "engine/clock.h"

#include <QElapsedTimer>

namespace {

struct State {
  State() { sinceStart.start(); }
  QElapsedTimer sinceStart;
  qint64 shift = 0;
  qint64 running = -1;  // >= 0 once taken over
  qint64 epoch = 0;
};

State& Get() {
  static State state;
  return state;
}

}  // namespace

qint64 Clock::Now() {
  State& state = Get();
  if (state.running >= 0) return state.epoch + state.running + state.shift;
  return QDateTime::currentMSecsSinceEpoch() + state.shift;
}

qint64 Clock::Running() {
  State& state = Get();
  return state.running >= 0 ? state.running : state.sinceStart.elapsed();
}

void Clock::TakeOver(qint64 now) {
  State& state = Get();
  state.running = qMax<qint64>(state.running, 0);
  state.epoch = now - state.running;
  state.shift = 0;
}

bool Clock::IsTakenOver() { return Get().running >= 0; }

void Clock::Advance(qint64 milliseconds) { Get().running += milliseconds; }

void Clock::Shift(qint64 milliseconds) { Get().shift += milliseconds; }
