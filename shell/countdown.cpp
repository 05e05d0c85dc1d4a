#include "shell/countdown.h"

#include <QCoreApplication>
#include <QQuickItem>

#include "api/server_clock.h"
#include "engine/frames.h"

static Event<> everySecond;

void Countdown::ScheduleNextSecond() {
  static Frames::Id next = 0;
  if (Frames::IsRunning(next) || !everySecond.HasListeners()) return;
  next = Frames::After(qApp, ServerClock::UntilNextSecond(), [] {
    everySecond();
    ScheduleNextSecond();
  });
}

void Countdown::Begin(qint64 endsAt, Callback<qint64> callback) {
  Stop();
  endsAt_ = endsAt;
  lastValue_ = -1;
  callback_ = std::move(callback);
  everySecond.Listen({this, [this] { Tick(); }});
  ScheduleNextSecond();
  // Queued, because a direct call would let the callback change items while Qt is still updating their
  // visibility.
  if (const auto* item = qobject_cast<QQuickItem*>(callback_.Owner()))
    connect(item, &QQuickItem::visibleChanged, this, &Countdown::Tick,
            Qt::ConnectionType(Qt::QueuedConnection | Qt::UniqueConnection));
  NotifyIfChanged();
}

void Countdown::Stop() {
  everySecond.RemoveListener(this);
  callback_ = {};
}

void Countdown::Tick() {
  const auto* item = qobject_cast<QQuickItem*>(callback_.Owner());
  if (!item || item->isVisible()) NotifyIfChanged();
}

void Countdown::NotifyIfChanged() {
  const qint64 left = qMax<qint64>(0, ServerClock::SecondsUntil(endsAt_));
  if (std::exchange(lastValue_, left) == left) return;
  const auto callback = callback_;  // a copy, because the callback may call Begin() again
  if (!left) Stop();
  callback(left);
}
