#pragma once
#include <QCoreApplication>
#include <QPointer>
#include <QThreadPool>
#include <memory>
#include <utility>

#include "engine/frames.h"

// Runs `work` on a background thread, then passes its result to `then` on the main thread, provided that
// `owner` still exists.
template <class Work, class Then>
void RunInBackground(const QObject* owner, Work work, Then then) {
  // Holds the objects that must be deleted on the main thread.
  struct Task {
    QPointer<const QObject> owner;
    Then then;
    PendingWork pending;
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
