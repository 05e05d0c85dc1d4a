#pragma once
#include <QPointF>
#include <QRectF>
#include <optional>

#include "minigames/mini_game_basket_controller.h"

// The physics of the ball. The user pulls it back as in a slingshot, and it flies in the opposite direction,
// looks smaller with distance, and falls through the basket or past it. It moves in steps of a fixed length,
// independent of the frame rate, so the same pull always gives the same path. Pointer positions are in pixels
// of a window that is 1080 wide, with y pointing up.
class BallScript {
 public:
  enum class BallEvent { Swing, Rim, Ground, Goal, Miss };
  static constexpr double kStep = 0.02;    // length of a simulation step, in seconds
  static constexpr double kRadius = 0.43;  // radius of the ball before it is thrown
  static constexpr double kHalfField = 2.8;
  static constexpr QPointF kStart{0, -3.2};

  // ---- Aiming
  void Press(QPointF pointer);
  void Drag(QPointF pointer);
  bool Release(QPointF pointer);  // returns true if it throws the ball
  void CancelPull() { isAiming_ = isHeld_ = false; }
  bool IsHeld() const { return isHeld_; }
  QPointF Pull() const { return startPosition - pointer_; }
  // Converts the pull to a speed in field units per second, for the predicted path and the tutorial. The ball
  // itself flies faster.
  QPointF vel() const;
  static QPointF PullFor(QPointF vel);
  QPointF Path(double t) const;  // returns a point on the predicted path, which ignores the wind
  // The range of vel() that the tutorial accepts. While it is set, the ball can't be thrown with any other
  // aim.
  std::optional<QRectF> acceptedSpeeds;
  bool IsAimAccepted() const { return acceptedSpeeds && isHeld_ && acceptedSpeeds->contains(vel()); }

  // ---- Flight
  void Step(const MiniGameBasketController& basket);
  void ResetBall();
  // Returns what has happened to the ball since the last call.
  std::vector<BallEvent> TakeEvents() { return std::exchange(events_, {}); }

  bool IsFlying() const { return isFlying_; }    // true from the throw until ResetBall()
  bool HasResult() const { return hasResult_; }  // whether the ball has scored or missed
  // whether the ball has started to fall from above the rim, and must be drawn behind the front of the net
  bool IsBehindNet() const { return isBehindNet_; }
  // Returns the position of the ball between the last two steps; `fraction` is 0 to 1.
  QPointF InterpolatedPosition(double fraction) const {
    return previousPosition_ + (position_ - previousPosition_) * fraction;
  }
  double Scale() const { return scale_; }
  double Angle() const { return angle_; }
  double Roll() const { return flightTime_ * 420; }  // backspin of the ball, in degrees

  int windval = 0;  // strength of the wind: pixels by which it shifts a pull sideways

 private:
  void SetResult(BallEvent result);
  void Bounce(QPointF obstacle, double minDistance, const MiniGameBasketController& basket,
              double restitution);
  void CollideWithBasket(const MiniGameBasketController& basket);

  QPointF startPosition, pointer_;
  QPointF acceptedPointer_;        // the last pointer position with an aim that the tutorial accepted
  int stepsSinceAccepted_ = 1000;  // number of simulation steps since then
  bool isAiming_ = false, isHeld_ = false;

  QPointF position_ = kStart, previousPosition_ = kStart, speed_;
  double scale_ = 1, angle_ = 0, spin_ = 0;
  double flightTime_ = 0;  // in seconds
  double untilMiss_ = 0;   // seconds until the throw counts as a miss, or 0
  bool isFlying_ = false, isBehindNet_ = false, hasResult_ = false, hasLeftField_ = false;
  std::vector<BallEvent> events_;
};
