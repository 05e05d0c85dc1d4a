#include "shell/countdown.h"

#include <QCoreApplication>
#include <QQuickItem>

#include "api/server_clock.h"
#include "engine/frames.h"

static Event<> everySecond;

void Countdown::Beat() {
  static Frames::Id next = 0;
  if (Frames::IsRunning(next) || !everySecond.IsHeard()) return;
  next = Frames::After(qApp, ServerClock::UntilNextSecond(), [] {
    everySecond();
    Beat();
  });
}

void Countdown::Begin(qint64 endsAt, Callback<qint64> tell) {
  Stop();
  endsAt_ = endsAt;
  told_ = -1;
  tell_ = std::move(tell);
  everySecond.Listen({this, [this] { Tick(); }});
  Beat();
  // Queued, because the callback may change items whose visibility is just being updated.
  if (const auto* item = qobject_cast<QQuickItem*>(tell_.Owner()))
    connect(item, &QQuickItem::visibleChanged, this, &Countdown::Tick,
            Qt::ConnectionType(Qt::QueuedConnection | Qt::UniqueConnection));
  Tell();
}

void Countdown::Stop() {
  everySecond.Forget(this);
  tell_ = {};
}

void Countdown::Tick() {
  const auto* item = qobject_cast<QQuickItem*>(tell_.Owner());
  if (!item || item->isVisible()) Tell();
}

void Countdown::Tell() {
  const qint64 left = qMax<qint64>(0, ServerClock::SecondsUntil(endsAt_));
  if (std::exchange(told_, left) == left) return;
  const auto tell = tell_;  // a copy, because the callback may call Begin() again
  if (!left) Stop();
  tell(left);
}
