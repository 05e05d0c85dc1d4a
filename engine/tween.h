#pragma once
#include <QEasingCurve>
#include <QQuickItem>
#include <functional>
#include <memory>

// Motion made by code. It starts by itself in the next frame and ends with its owner:
//
//   Tween::Move(card, {0, 400}, 0.5).Ease(QEasingCurve::OutBack).OnDone([this] { Flip(); });
//   Tween::Sequence(this).Then(Tween::Fade(hint, 1, 0.3)).Then(Tween::Wait(2)).Repeat(Tween::kForever, true);
//
// Where it starts from is read when it begins. Copies are handles of the same motion.
class Tween {
 public:
  static constexpr int kForever = -1;

  Tween() = default;
  static Tween Value(const QObject* owner, double from, double to, double seconds,
                     std::function<void(double)> set);
  static Tween Move(QQuickItem* item, QPointF to, double seconds);  // x and y, as in templates
  static Tween Scale(QQuickItem* item, double to, double seconds);
  static Tween Fade(QQuickItem* item, double toOpacity, double seconds);

  static Tween Sequence(const QObject* owner);
  static Tween Wait(double seconds);
  Tween& Then(const Tween& part);  // after all parts so far
  Tween& Then(std::function<void()> call);

  Tween& Ease(QEasingCurve::Type curve);  // OutQuad unless told otherwise
  Tween& After(double seconds);
  Tween& Repeat(int times, bool backAndForth = false);  // times in all; kForever
  Tween& OnDone(std::function<void()> call);

  void Stop();    // where it is
  void Finish();  // at its end; what was to be called is called
  bool IsRunning() const;

 private:
  struct Motion;
  explicit Tween(std::shared_ptr<Motion> motion) : motion_(std::move(motion)) {}
  static Tween Of(const QObject* owner, double seconds, std::function<std::function<void(double)>()> begin);
  std::shared_ptr<Motion> motion_;
};
