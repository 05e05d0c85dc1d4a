#include "shell/timer.h"

#include <QCoreApplication>

#include "engine/clock.h"
#include "engine/node.h"
#include "engine/stage.h"

Timer* Timer::Createtimer(double duration, Callback<> listener, const QString& name) {
  auto* timer = new Timer(duration, {std::move(listener)}, false);
  timer->setObjectName(name);
  return timer;
}

Timer* Timer::Createtimer(double duration, const QList<Callback<>>& listeners, bool runOnBackground) {
  auto* timer = new Timer(duration, listeners, runOnBackground);
  timer->setObjectName(timer->GetFormatedText());
  return timer;
}

Timer::Timer(double duration, const QList<Callback<>>& listeners, bool runOnBackground)
    : QObject(qApp), currenttime(duration), totaltime(duration), listeners_(listeners) {
  listeners_.removeIf([](const Callback<>& listener) { return !listener; });
  if (Stage* stage = Stage::Get()) {
    stage->onPause.Listen({this, [this] {
                             isAway_ = true;
                             Plan();
                           }});
    stage->onResume.Listen({this, [this, runOnBackground](double away) {
                              isAway_ = false;
                              if (runOnBackground) currenttime -= away;
                              Plan();
                              onTick();
                            }});
  }
  Plan();
}

void Timer::Plan(double firstSecond) {
  Frames::Stop(next_);
  if (isAway_) return;
  if (currenttime <= 0) {
    next_ = Frames::Next(this, [this] { Fire(); });
  } else if (!isPaused_) {
    nextAt_ = Clock::Running() + qint64(firstSecond * 1000);
    next_ = Frames::After(this, firstSecond, [this] { Tick(); });
  }
}

void Timer::Tick() {
  const auto isGone = [](const Callback<>& listener) { return !listener; };
  if (!listeners_.isEmpty() && std::all_of(listeners_.begin(), listeners_.end(), isGone))
    return DestroyTime();
  currenttime -= 1;
  Plan();
  onTick();
}

void Timer::Fire() {
  const auto listeners = std::exchange(listeners_, {});
  const QPointer<Timer> self(this);
  for (const auto& listener : listeners) listener();
  if (self) DestroyTime();
}

void Timer::Pausetime() {
  if (isPaused_) return;
  isPaused_ = true;
  restOfSecond_ = qBound(0.0, double(nextAt_ - Clock::Running()) / 1000, 1.0);
  Plan();
}

void Timer::Resumetime() {
  if (!isPaused_) return;
  isPaused_ = false;
  Plan(restOfSecond_);
}

void Timer::ChangeTime(double seconds) {
  currenttime = seconds;
  Plan();
}

void Timer::DestroyTime() {
  listeners_.clear();
  onTick.Clear();
  Frames::Stop(next_);
  Destroy(this);
}

QString Timer::Format(double seconds) {
  const int left = qMax(0, int(seconds));
  return QString::asprintf("%02d:%02d:%02d", left / 3600, left / 60 % 60, left % 60);
}

QString Timer::FormatTwo(double seconds) {
  const int left = qMax(0, int(seconds));
  return left >= 3600 ? Format(left) : QString::asprintf("%02d:%02d", left / 60, left % 60);
}
