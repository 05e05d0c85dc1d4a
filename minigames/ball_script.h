#pragma once
#include <QPointF>
#include <QRectF>
#include <optional>

#include "minigames/mini_game_basket_controller.h"

// Simulates the ball, which the user shoots like a slingshot: they pull it back and let go, and it flies in
// the opposite direction. All simulation steps have the same length, so the same pull gives the same path at
// any frame rate. Pointer positions are in pixels, scaled to a window width of 1080 pixels, with y pointing
// up.
class BallScript {
 public:
  enum class BallEvent { Swing, Rim, Ground, Goal, Miss };
  static constexpr double kStep = 0.02;  // length of a simulation step, in seconds
  // radius of the ball before it is thrown, in court units (the court is 5.6 units wide)
  static constexpr double kRadius = 0.43;
  static constexpr double kHalfField = 2.8;
  static constexpr QPointF kStart{0, -3.2};

  // ---- Aiming
  void Press(QPointF pointer);
  void Drag(QPointF pointer);
  bool Release(QPointF pointer);  // returns true if the ball is thrown
  void CancelPull() { isAiming_ = isHeld_ = false; }
  bool IsHeld() const { return isHeld_; }
  QPointF Pull() const { return startPosition - pointer_; }
  // Returns the launch speed for the current pull, as used for the predicted path, in court units per second
  // (the court is 5.6 units wide). In the real throw, both speed and gravity are higher, which results in a
  // similar path.
  QPointF vel() const;
  static QPointF PullFor(QPointF vel);
  QPointF Path(double t) const;  // returns the predicted position after `t` seconds, ignoring the wind
  // If set, the ball is only thrown if vel(), its launch speed, is in this range. Used by the tutorial.
  std::optional<QRectF> acceptedSpeeds;
  bool IsAimAccepted() const { return acceptedSpeeds && isHeld_ && acceptedSpeeds->contains(vel()); }

  // ---- Flight
  void Step(const MiniGameBasketController& basket);
  void ResetBall();
  // Returns what has happened to the ball since the last call.
  std::vector<BallEvent> TakeEvents() { return std::exchange(events_, {}); }

  bool IsFlying() const { return isFlying_; }    // true from the throw until ResetBall()
  bool HasResult() const { return hasResult_; }  // whether the shot already counts as made or missed
  // True once the ball is falling from above the rim. From then on, it is drawn behind the front of the net
  // and can hit the basket.
  bool IsBehindNet() const { return isBehindNet_; }
  // Returns the ball's position between the last two simulation steps. `fraction` ranges from 0 to 1.
  QPointF InterpolatedPosition(double fraction) const {
    return previousPosition_ + (position_ - previousPosition_) * fraction;
  }
  double Scale() const { return scale_; }
  double Angle() const { return angle_; }
  double Roll() const { return flightTime_ * 420; }  // how far the ball has spun backward, in degrees

  // Strength of the wind to the left; negative values blow to the right. Since the ball flies opposite to the
  // pull, the effect is the same as pulling it this many pixels farther to the right.
  int windval = 0;

 private:
  void SetResult(BallEvent result);
  void Bounce(QPointF obstacle, double minDistance, const MiniGameBasketController& basket,
              double restitution);
  void CollideWithBasket(const MiniGameBasketController& basket);

  QPointF startPosition, pointer_;
  QPointF acceptedPointer_;        // in the tutorial, the last pointer position with a correct aim
  int stepsSinceAccepted_ = 1000;  // in the tutorial, simulation steps since the aim was last correct
  bool isAiming_ = false, isHeld_ = false;

  QPointF position_ = kStart, previousPosition_ = kStart, speed_;
  double scale_ = 1, angle_ = 0, spin_ = 0;
  double flightTime_ = 0;  // in seconds
  double untilMiss_ = 0;   // seconds until the shot counts as missed; 0 if no countdown is running
  bool isFlying_ = false, isBehindNet_ = false, hasResult_ = false;
  std::vector<BallEvent> events_;
};
