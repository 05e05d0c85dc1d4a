#pragma once
#include <QPointer>
#include <coroutine>
#include <exception>
#include <memory>
#include <utility>

#include "engine/frames.h"

// A coroutine that can wait without blocking:
//
//   Task LoadingView::Fill() {
//     while (bar->value < 1) { bar->value += 0.01; co_await NextFrame(); }
//     co_await Seconds(0.5);
//   }
//   RunTask(this, Fill());
//
// A task ends when its owner is destroyed. Write tasks as functions, not as lambdas with captures: the
// captures no longer exist after the first co_await.
class Task {
 public:
  struct promise_type {
    Task get_return_object() { return Task(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    struct Final {
      bool await_ready() noexcept { return false; }
      std::coroutine_handle<> await_suspend(std::coroutine_handle<promise_type> self) noexcept {
        return self.promise().next ? self.promise().next : std::noop_coroutine();
      }
      void await_resume() noexcept {}
    };
    Final final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { std::terminate(); }

    QObject* owner = nullptr;
    std::coroutine_handle<> next;  // the task that is waiting for this one
  };
  using Handle = std::coroutine_handle<promise_type>;

  Task(Task&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
  Task& operator=(Task&&) = delete;
  ~Task() {
    if (handle_) handle_.destroy();
  }

  // A task can wait for another task: co_await FadeOut();
  bool await_ready() const { return false; }
  std::coroutine_handle<> await_suspend(Handle waiting) {
    handle_.promise().owner = waiting.promise().owner;
    handle_.promise().next = waiting;
    return handle_;
  }
  void await_resume() const {}

 private:
  friend class RunningTask;
  explicit Task(Handle handle) : handle_(handle) {}
  Handle handle_;
};

// A handle to stop a running task. The task continues if the handle is destroyed.
class RunningTask {
 public:
  RunningTask() = default;
  RunningTask(QObject* owner, Task task);
  void Stop();

 private:
  QPointer<QObject> runner_;
};

inline RunningTask RunTask(QObject* owner, Task task) { return RunningTask(owner, std::move(task)); }

struct NextFrame {
  bool await_ready() const { return false; }
  void await_suspend(Task::Handle task) const {
    Frames::Next(task.promise().owner, [task] { task.resume(); });
  }
  void await_resume() const {}
};

struct Seconds {
  explicit Seconds(double seconds) : seconds(seconds) {}
  bool await_ready() const { return false; }
  void await_suspend(Task::Handle task) const {
    Frames::After(task.promise().owner, seconds, [task] { task.resume(); });
  }
  void await_resume() const {}
  double seconds;
};
