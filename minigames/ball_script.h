#pragma once
#include <QPointF>
#include <QRectF>
#include <optional>

#include "minigames/mini_game_basket_controller.h"

// The ball: pulled back like a stone in a sling, it flies the other way, shrinks as it goes, and falls
// through the basket or beside it. It knows no clock: all of it moves in steps of the same length, so the
// same pull always takes the same way. Pointers are told in pixels of a window that is 1080 wide; y points
// up.
class BallScript {
 public:
  enum class Moment { Swing, Rim, Ground, Goal, Miss };
  static constexpr double kStep = 0.02;    // seconds
  static constexpr double kRadius = 0.43;  // before it flies
  static constexpr double kHalfField = 2.8;
  static constexpr QPointF kStart{0, -3.2};

  // ---- Aiming
  void Press(QPointF pointer);
  void Drag(QPointF pointer);
  bool Release(QPointF pointer);  // whether it flies
  void GiveUp() { isAiming_ = isHeld_ = false; }
  bool IsHeld() const { return isHeld_; }
  QPointF Pull() const { return startPosition - pointer_; }
  QPointF vel() const;  // at which the pull would send it, and by which the way is drawn
  static QPointF PullFor(QPointF vel);
  QPointF Path(double t) const;  // where it will be then, as far as the player is told
  // Who learns to aim can throw only within these: what the pull must reach.
  std::optional<QRectF> lesson;
  bool IsRight() const { return lesson && isHeld_ && lesson->contains(vel()); }

  // ---- Flying
  void Step(const MiniGameBasketController& basket);
  void ResetBall();
  // What has happened since it was asked last.
  std::vector<Moment> TakeMoments() { return std::exchange(moments_, {}); }

  bool IsFlying() const { return isFlying_; }     // until it lies there again
  bool HasResult() const { return hasResult_; }   // a goal or a miss
  bool IsBehindNet() const { return isBehind_; }  // it has come over the rim
  QPointF Place(double part) const {
    return before_ + (place_ - before_) * part;
  }  // between its last two steps
  double Scale() const { return scale_; }
  double Angle() const { return angle_; }
  double Roll() const { return flown_ * 420; }  // backwards, as every good throw

  int windval = 0;  // pixels by which the wind blows a pull aside

 private:
  void Tell(Moment result);
  void Bounce(QPointF from, double reach, const MiniGameBasketController& basket, double spring);
  void MeetBasket(const MiniGameBasketController& basket);

  QPointF startPosition, pointer_;
  QPointF right_;          // where the pointer was as the lesson wanted it,
  int sinceRight_ = 1000;  // so many steps ago
  bool isAiming_ = false, isHeld_ = false;

  QPointF place_ = kStart, before_ = kStart, speed_;
  double scale_ = 1, angle_ = 0, spin_ = 0;
  double flown_ = 0, missIn_ = 0;  // seconds; 0: no miss is on its way
  bool isFlying_ = false, isBehind_ = false, hasResult_ = false, hasLeft_ = false;
  std::vector<Moment> moments_;
};
