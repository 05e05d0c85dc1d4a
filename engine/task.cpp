#include "engine/task.h"

#include <QObject>

namespace {

// Destroys a coroutine together with its owner.
class Runner : public QObject {
 public:
  Runner(QObject* owner, Task task) : QObject(owner), task_(std::move(task)) {}

 private:
  Task task_;
};

Task RunToEnd(Task task, QPointer<QObject>* runner) {
  QPointer<QObject> self = *runner;
  co_await task;
  if (self) self->deleteLater();
}

}  // namespace

RunningTask::RunningTask(QObject* owner, Task task) {
  Task wrapper = RunToEnd(std::move(task), &runner_);
  const Task::Handle handle = wrapper.handle_;
  runner_ = new Runner(owner, std::move(wrapper));
  handle.promise().owner = runner_;
  handle.resume();
}

void RunningTask::Stop() {
  // Don't delete the runner immediately, because a task may stop itself while it is running.
  if (runner_) {
    Frames::StopAllOf(runner_);
    runner_->deleteLater();
  }
  runner_ = nullptr;
}
