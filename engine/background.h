#pragma once
#include <QCoreApplication>
#include <QPointer>
#include <QThreadPool>
#include <memory>
#include <utility>

#include "engine/frames.h"

// Work for another thread, and what to do on the main thread with what it gave, if the owner still lives.
template <class Work, class Then>
void InBackground(const QObject* owner, Work work, Then then) {
  // Whatever touches the main thread's objects stays in here, and is let go there.
  struct Task {
    QPointer<const QObject> owner;
    Then then;
    OutsideWork outside;
  };
  QThreadPool::globalInstance()->start(
      [work = std::move(work), task = new Task{owner, std::move(then), {}}]() mutable {
        QMetaObject::invokeMethod(
            qApp,
            [task, result = work()]() mutable {
              const std::unique_ptr<Task> done(task);
              if (done->owner) done->then(std::move(result));
            },
            Qt::QueuedConnection);
      });
}
