#include "shell/ui/custom_worker.h"

#include <QCoreApplication>
#include <QPointer>
#include <QThreadPool>

#include "engine/frames.h"

void CustomWorker::Clear() { waiting_.clear(); }

void CustomWorker::Queue(Piece piece) {
  waiting_.push_back(std::move(piece));
  if (!isAtWork_) StartNext();
}

void CustomWorker::StartNext() {
  isAtWork_ = !waiting_.empty();
  if (!isAtWork_) return;
  // Made and given up on the main thread; the worker only carries it.
  struct Load {
    OutsideWork isAwaited;
    QPointer<CustomWorker> queue;
    Piece piece;
    Finish finish;
  };
  std::shared_ptr<Load> load(new Load{{}, this, std::move(waiting_.front()), {}});
  waiting_.pop_front();
  QThreadPool::globalInstance()->start([load = std::move(load)]() mutable {
    load->finish = load->piece();
    auto handOver = [load = std::move(load)] {
      if (load->queue) load->finish();
      if (load->queue) load->queue->StartNext();
    };
    QMetaObject::invokeMethod(qApp, std::move(handOver), Qt::QueuedConnection);
  });
}
