#pragma once
#include <QPointF>
#include <vector>

// The position and movement of the basket in the basketball mini-game. Coordinates are in court units,
// relative to the center of the court, which is 5.6 units wide; y points up.
class MiniGameBasketController {
 public:
  enum class Motion { None, Movement, Triangle, Square };
  // radius of the rim and length of the net, in court units
  static constexpr double kRim = 0.94, kNet = 0.95;

  void PutAt(QPointF position) { position_ = startPoint = position, motion_ = Motion::None; }
  // Starts this movement from the basket's current position. The side-to-side swing depends on `time`, which
  // isn't reset between shots, so a shot can start at any point in the swing.
  void UpdateAnimationData(Motion motion, double time);
  void Step(double seconds, double time);  // advances the basket's movement by `seconds`

  QPointF RimPosition() const { return position_; }
  QPointF Speed() const { return speed_; }
  // The offset of the net's lower edge from its position at rest. The edge lags behind the basket, then keeps
  // swinging for a while.
  QPointF NetOffset() const { return netOffset_; }
  void PushNet(QPointF speed) { netSpeed_ += speed; }
  bool isRed = false;  // while the basket is red, made shots count as misses

 private:
  const std::vector<QPointF>& Corners() const;
  QPointF SwingPosition(double time) const;

  QPointF position_, speed_, startPoint, netOffset_, netSpeed_;
  Motion motion_ = Motion::None;
  int nextCorner_ = 0;
};
