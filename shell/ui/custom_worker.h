#pragma once
#include <QObject>
#include <deque>
#include <functional>
#include <memory>

// Work that is too long for a frame. Its pieces run on a background thread, one after another; what a piece
// brings back is handed over on the main thread. What is left when the queue goes away is dropped.
//
//   worker.QueueWorker([path] { return Files::Read(path); }, [this](auto bytes) { … });
class CustomWorker : public QObject {
 public:
  // The action touches nothing but what it carries along.
  template <class Action, class Complete>
  void QueueWorker(Action action, Complete actionComplete) {
    Queue([action = std::move(action), actionComplete = std::move(actionComplete)]() -> Finish {
      return [result = std::make_shared<decltype(action())>(action()), actionComplete] {
        actionComplete(std::move(*result));
      };
    });
  }
  // Forgets what hasn't begun yet.
  void Clear();

 private:
  using Finish = std::function<void()>;
  using Piece = std::function<Finish()>;
  void Queue(Piece piece);
  void StartNext();

  std::deque<Piece> waiting_;
  bool isAtWork_ = false;
};
