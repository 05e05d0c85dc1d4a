#pragma once
#include <QObject>
#include <functional>

// The beat of the app: frames, delayed calls and repeating calls. Each belongs to an owner and ends with it.
// Nothing ticks while nobody asks for it, so a still screen costs nothing.
// While the window is minimised, a frame lasts a quarter of a second, and what an item does Every() so often
// rests.
class Frames {
 public:
  using Id = quint64;  // 0 is none

  // Every frame, with the seconds since the last one, until stopped.
  static Id Each(const QObject* owner, std::function<void(double)> step);
  // Once, in the next frame.
  static Id Next(const QObject* owner, std::function<void()> what);
  static Id After(const QObject* owner, double seconds, std::function<void()> what);
  static Id Every(const QObject* owner, double seconds, std::function<void()> what);
  static void Stop(Id& id);  // forgets the id too
  static void StopAllOf(const QObject* owner);
  static bool IsRunning(Id id);

  // How fast time passes for frames and delays: 1 as a rule, 0 while the game stands still.
  static void SetTimeScale(double scale);

  // One frame of a clock that was taken over: moves it on and does all that is due.
  static void Step(int milliseconds);
};

// Held while an answer from outside the app is awaited (a request, a worker thread), so that a test that
// steps time knows when to let the machine catch up.
class OutsideWork {
 public:
  OutsideWork() { ++count_; }
  ~OutsideWork() { --count_; }
  Q_DISABLE_COPY_MOVE(OutsideWork)
  static int Count() { return count_; }

 private:
  inline static int count_ = 0;  // main thread only
};
