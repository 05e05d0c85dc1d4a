#pragma once
#include <QPointF>
#include <vector>

// The position and movement of the basket in the ball game. Coordinates are relative to the center of the
// field, which is 5.6 units wide; y points up.
class MiniGameBasketController {
 public:
  enum class Motion { None, Movement, Triangle, Square };
  static constexpr double kRim = 0.94, kNet = 0.95;  // half the width of the rim; length of the net

  void PutAt(QPointF place) { place_ = startPoint = place, motion_ = Motion::None; }
  void UpdateAnimationData(Motion motion);  // starts this movement at the current position
  // The swing depends on `time`, which continues from game to game, so the basket can start anywhere in it.
  void Step(double seconds, double time);

  QPointF RimPosition() const { return place_; }
  QPointF Speed() const { return speed_; }
  // The offset of the net's lower edge from its position at rest. It lags behind the basket, then keeps
  // swinging for a while.
  QPointF NetOffset() const { return hem_; }
  void PushNet(QPointF speed) { hemSpeed_ += speed; }
  bool isRed = false;  // while the basket is red, a goal counts as a miss

 private:
  const std::vector<QPointF>& Corners() const;

  QPointF place_, speed_, startPoint, hem_, hemSpeed_;
  Motion motion_ = Motion::None;
  int current_ = 0;  // index of the corner to which the basket is moving
};
