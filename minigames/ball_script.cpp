#include "minigames/ball_script.h"

#include <algorithm>
#include <cmath>

// Speed of the ball in units per second, for each pixel of the pull.
static constexpr double kPower = 2 * BallScript::kStep;
static constexpr double kGravity = 9.81, kGravityScale = 2;
// The minimum upward speed of a throw, in units per second. Weaker pulls are ignored.
static constexpr double kWeakest = 6;
// The user can cancel a throw by releasing the ball this close to the left edge, in pixels.
static constexpr double kLeftEdge = 70;
static constexpr double kGround = -1.35, kMaxFlightTime = 4;

static double Dot(QPointF a, QPointF b) { return QPointF::dotProduct(a, b); }

void BallScript::Press(QPointF pointer) {
  if (isFlying_) return;
  // If the last pull was too weak, the user continues it from the same starting point.
  if (!isAiming_) startPosition = pointer;
  isAiming_ = isHeld_ = true;
  pointer_ = pointer;
}

void BallScript::Drag(QPointF pointer) {
  if (isHeld_) pointer_ = pointer;
}

QPointF BallScript::vel() const { return Pull() * kPower; }

QPointF BallScript::PullFor(QPointF vel) { return vel / kPower; }

QPointF BallScript::Path(double t) const { return kStart + vel() * t + QPointF(0, -kGravity * t * t / 2); }

bool BallScript::Release(QPointF pointer) {
  if (!isHeld_) return false;
  Drag(pointer);
  // Fingers move a little when they lift. So in the tutorial, the ball also flies if the aim was right a
  // moment ago.
  constexpr int kRoll = 8;
  if (acceptedSpeeds && !IsAimAccepted() && stepsSinceAccepted_ < kRoll) pointer_ = acceptedPointer_;
  const bool isMeant = acceptedSpeeds ? IsAimAccepted() : vel().y() > kWeakest;
  isHeld_ = false;
  if (!isMeant) return false;
  isAiming_ = false;
  if (pointer.x() <= kLeftEdge) return false;
  speed_ = (Pull() - QPointF(windval, 0)) * kPower * 1.5;
  spin_ = speed_.x() * 40;
  isFlying_ = true;
  moments_.push_back(BallEvent::Swing);
  return true;
}

void BallScript::SetResult(BallEvent result) {
  if (hasResult_) return;
  hasResult_ = true;
  missIn_ = 0;
  moments_.push_back(result);
}

void BallScript::Step(const MiniGameBasketController& basket) {
  before_ = place_;
  ++stepsSinceAccepted_;
  if (IsAimAccepted()) acceptedPointer_ = pointer_, stepsSinceAccepted_ = 0;
  if (!isFlying_) return;
  flown_ += kStep;
  if ((missIn_ > 0 && (missIn_ -= kStep) <= 0) || flown_ > kMaxFlightTime) SetResult(BallEvent::Miss);
  speed_.ry() -= kGravity * kGravityScale * kStep;
  scale_ += (0.5 - scale_) * 2 * kStep;
  angle_ += spin_ * kStep;
  if (!isBehind_ && speed_.y() < 0 && place_.y() > basket.RimPosition().y()) isBehind_ = true;
  // Moves the ball in small steps, so that it can't skip the thin rim.
  constexpr int kPortions = 4;
  for (int i = 0; i < kPortions; ++i) {
    place_ += speed_ * kStep / kPortions;
    if (isBehind_) CollideWithBasket(basket);
  }

  // As the ball flies away from the user, it looks smaller, and the floor below it is higher on the screen.
  const double radius = kRadius * scale_, ground = kGround - 4.7 * (scale_ - 0.5);
  if (speed_.y() < 0 && !hasLeft_ && place_.y() - radius < ground) {
    place_.setY(ground + radius);
    if (speed_.y() < -1) moments_.push_back(BallEvent::Ground);
    speed_ = {speed_.x() * 0.8, speed_.y() < -1 ? -0.62 * speed_.y() : 0};
    spin_ = -speed_.x() / radius * 57;
    if (!hasResult_ && !missIn_) missIn_ = 0.2;
  }
  if (hasLeft_ || std::abs(place_.x()) + radius < kHalfField) return;
  hasLeft_ = true;
  if (hasResult_) return;
  moments_.push_back(BallEvent::Ground);
  if (!missIn_) missIn_ = 0.2;
}

// Bounces the ball off a point of the basket if it is closer than `reach`. `spring` is the share of the
// impact speed that it keeps.
void BallScript::Bounce(QPointF from, double reach, const MiniGameBasketController& basket, double spring) {
  const QPointF way = place_ - from;
  const double far = std::hypot(way.x(), way.y());
  if (far >= reach || far == 0) return;
  const QPointF out = way / far;
  place_ = from + out * reach;
  const double hit = Dot(speed_ - basket.Speed(), out);
  if (hit >= 0) return;
  speed_ -= out * hit * (1 + spring);
  spin_ = -speed_.x() * 60;
  if (spring > 0.3 && hit < -0.8) moments_.push_back(BallEvent::Rim);
}

void BallScript::CollideWithBasket(const MiniGameBasketController& basket) {
  using Basket = MiniGameBasketController;
  const double radius = kRadius * scale_;
  for (const int side : {-1, 1}) {
    const QPointF rim = basket.RimPosition() + QPointF(side * Basket::kRim, 0);
    Bounce(rim, radius + 0.04, basket, 0.5);
    // The sides of the net, which narrows toward the bottom.
    const QPointF net(-side * 0.42, -Basket::kNet);
    const double along = std::clamp(Dot(place_ - rim, net) / Dot(net, net), 0.05, 1.0);
    Bounce(rim + net * along, radius, basket, 0.05);
  }
  const QPointF inside = place_ - basket.RimPosition();
  if (hasResult_ || speed_.y() > 0 || inside.y() > -0.45 || inside.y() < -Basket::kNet) return;
  if (std::abs(inside.x()) > Basket::kRim - 0.2) return;
  SetResult(basket.isRed ? BallEvent::Miss : BallEvent::Goal);
  speed_ *= 0.45;  // the net slows the ball down
}

void BallScript::ResetBall() {
  const auto lesson = this->acceptedSpeeds;
  *this = {};
  this->acceptedSpeeds = lesson;
}
