#pragma once
#include <QObject>
#include <functional>

// Runs code every frame, after a delay, or repeatedly. Each callback belongs to an owner and is canceled when
// the owner is destroyed. If no callbacks are pending, no timer runs, so a static screen uses no CPU time.
// While the window is minimized, there are only four frames per second, and Every() callbacks owned by an
// item are paused.
class Frames {
 public:
  using Id = quint64;  // identifies a scheduled callback; 0 means none

  // Calls `step` once per frame with the number of seconds since the last frame.
  static Id EveryFrame(const QObject* owner, std::function<void(double)> step);
  // Calls `function` once, in the next frame.
  static Id Next(const QObject* owner, std::function<void()> function);
  static Id After(const QObject* owner, double seconds, std::function<void()> function);
  static Id Every(const QObject* owner, double seconds, std::function<void()> function);
  static void Stop(Id& id);  // also sets the ID to 0
  static void StopAllOf(const QObject* owner);
  static bool IsRunning(Id id);

  // How fast time passes for frames and delays: 1 is normal, 0 pauses the game.
  static void SetTimeScale(double scale);

  // For tests with a simulated clock: advances the clock, then runs one frame.
  static void Step(int milliseconds);
};

// Exists while the app waits for something outside the main thread, such as a request or a background task.
// Tests that step the clock wait until no PendingWork is left.
class PendingWork {
 public:
  PendingWork() { ++count_; }
  ~PendingWork() { --count_; }
  Q_DISABLE_COPY_MOVE(PendingWork)
  static int Count() { return count_; }

 private:
  inline static int count_ = 0;  // used only on the main thread
};
