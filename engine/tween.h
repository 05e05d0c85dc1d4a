#pragma once
#include <QEasingCurve>
#include <QQuickItem>
#include <functional>
#include <memory>

// Animates items and values from C++. An animation starts automatically in the next frame and ends when its
// owner is destroyed:
//
//   Tween::Move(card, {0, 400}, 0.5).Ease(QEasingCurve::OutBack).OnDone([this] { Flip(); });
//   Tween::Sequence(this).Then(Tween::Fade(hint, 1, 0.3)).Then(Tween::Wait(2)).Repeat(Tween::kForever, true);
//
// Each animation starts from the item's current value. Copies of a Tween control the same animation.
class Tween {
 public:
  static constexpr int kForever = -1;

  Tween() = default;
  static Tween Value(const QObject* owner, double from, double to, double seconds,
                     std::function<void(double)> set);
  static Tween Move(QQuickItem* item, QPointF to, double seconds);  // `to`: in the parent item's coordinates
  static Tween Scale(QQuickItem* item, double to, double seconds);
  static Tween Fade(QQuickItem* item, double toOpacity, double seconds);

  static Tween Sequence(const QObject* owner);
  static Tween Wait(double seconds);
  Tween& Then(const Tween& part);  // starts when all earlier parts have ended
  Tween& Then(std::function<void()> call);

  Tween& Ease(QEasingCurve::Type curve);  // default: OutQuad
  Tween& After(double seconds);
  Tween& Repeat(int times, bool backAndForth = false);  // `times`: total number of runs, or kForever
  Tween& OnDone(std::function<void()> call);

  void Stop();    // keeps the current values and skips all remaining callbacks
  void Finish();  // skips to the end and calls all remaining callbacks
  bool IsRunning() const;

 private:
  struct Motion;
  explicit Tween(std::shared_ptr<Motion> motion) : motion_(std::move(motion)) {}
  static Tween Of(const QObject* owner, double seconds, std::function<std::function<void(double)>()> begin);
  std::shared_ptr<Motion> motion_;
};
