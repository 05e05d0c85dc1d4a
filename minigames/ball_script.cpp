#include "minigames/ball_script.h"

#include <algorithm>
#include <cmath>

// The speed that vel() returns for each pixel that the user pulls the ball back, in court units per second.
static constexpr double kSpeedPerPixel = 2 * BallScript::kStep;
static constexpr double kGravity = 9.81, kGravityScale = 2;
// The minimum vel().y() for a throw. If the user doesn't pull the ball back far enough, it isn't thrown.
static constexpr double kMinUpwardSpeed = 6;
// Releasing the ball within this distance of the left edge of the screen, in pixels, cancels the throw.
static constexpr double kCancelMargin = 70;
static constexpr double kGround = -1.35, kMaxFlightTime = 4;

static double Dot(QPointF a, QPointF b) { return QPointF::dotProduct(a, b); }

void BallScript::Press(QPointF pointer) {
  if (isFlying_) return;
  // If the previous pull was too weak for a throw, this one continues from the same starting point.
  if (!isAiming_) startPosition = pointer;
  isAiming_ = isHeld_ = true;
  pointer_ = pointer;
}

void BallScript::Drag(QPointF pointer) {
  if (isHeld_) pointer_ = pointer;
}

QPointF BallScript::vel() const { return Pull() * kSpeedPerPixel; }

QPointF BallScript::PullFor(QPointF vel) { return vel / kSpeedPerPixel; }

QPointF BallScript::Path(double t) const { return kStart + vel() * t + QPointF(0, -kGravity * t * t / 2); }

bool BallScript::Release(QPointF pointer) {
  if (!isHeld_) return false;
  Drag(pointer);
  // Fingers move slightly as they lift off the screen, so the tutorial also accepts a throw if the aim was
  // right a moment earlier.
  constexpr int kToleratedSteps = 8;
  if (acceptedSpeeds && !IsAimAccepted() && stepsSinceAccepted_ < kToleratedSteps)
    pointer_ = acceptedPointer_;
  const bool isAccepted = acceptedSpeeds ? IsAimAccepted() : vel().y() > kMinUpwardSpeed;
  isHeld_ = false;
  if (!isAccepted) return false;
  isAiming_ = false;
  if (pointer.x() <= kCancelMargin) return false;
  speed_ = (Pull() - QPointF(windval, 0)) * kSpeedPerPixel * 1.5;
  spin_ = speed_.x() * 40;
  isFlying_ = true;
  events_.push_back(BallEvent::Swing);
  return true;
}

void BallScript::SetResult(BallEvent result) {
  if (hasResult_) return;
  hasResult_ = true;
  untilMiss_ = 0;
  events_.push_back(result);
}

void BallScript::Step(const MiniGameBasketController& basket) {
  previousPosition_ = position_;
  ++stepsSinceAccepted_;
  if (IsAimAccepted()) acceptedPointer_ = pointer_, stepsSinceAccepted_ = 0;
  if (!isFlying_) return;
  flightTime_ += kStep;
  if ((untilMiss_ > 0 && (untilMiss_ -= kStep) <= 0) || flightTime_ > kMaxFlightTime)
    SetResult(BallEvent::Miss);
  speed_.ry() -= kGravity * kGravityScale * kStep;
  scale_ += (0.5 - scale_) * 2 * kStep;
  angle_ += spin_ * kStep;
  if (!isBehindNet_ && speed_.y() < 0 && position_.y() > basket.RimPosition().y()) isBehindNet_ = true;
  // Moves the ball in small steps, so that it can't pass through the thin rim between two steps.
  constexpr int kSubsteps = 4;
  for (int i = 0; i < kSubsteps; ++i) {
    position_ += speed_ * kStep / kSubsteps;
    if (isBehindNet_) CollideWithBasket(basket);
  }

  // As the ball flies away from the user, it gets smaller, and hits the floor higher up on the screen.
  const double radius = kRadius * scale_, ground = kGround - 4.7 * (scale_ - 0.5);
  if (speed_.y() < 0 && position_.y() - radius < ground) {
    position_.setY(ground + radius);
    if (speed_.y() < -1) events_.push_back(BallEvent::Ground);
    speed_ = {speed_.x() * 0.8, speed_.y() < -1 ? -0.62 * speed_.y() : 0};
    spin_ = -speed_.x() / radius * 57;
    if (!hasResult_ && !untilMiss_) untilMiss_ = 0.2;
  }
  if (hasResult_ || untilMiss_ || std::abs(position_.x()) + radius < kHalfField) return;
  events_.push_back(BallEvent::Ground);
  untilMiss_ = 0.2;
}

// Bounces the ball off `obstacle`, a point on the basket, if it is closer than `minDistance`. `restitution`
// is the share of the impact speed that the ball keeps.
void BallScript::Bounce(QPointF obstacle, double minDistance, const MiniGameBasketController& basket,
                        double restitution) {
  const QPointF offset = position_ - obstacle;
  const double distance = std::hypot(offset.x(), offset.y());
  if (distance >= minDistance || distance == 0) return;
  const QPointF normal = offset / distance;
  position_ = obstacle + normal * minDistance;
  const double impact = Dot(speed_ - basket.Speed(), normal);
  if (impact >= 0) return;
  speed_ -= normal * impact * (1 + restitution);
  spin_ = -speed_.x() * 60;
  if (restitution > 0.3 && impact < -0.8) events_.push_back(BallEvent::Rim);
}

void BallScript::CollideWithBasket(const MiniGameBasketController& basket) {
  using Basket = MiniGameBasketController;
  const double radius = kRadius * scale_;
  for (const int side : {-1, 1}) {
    const QPointF rim = basket.RimPosition() + QPointF(side * Basket::kRim, 0);
    Bounce(rim, radius + 0.04, basket, 0.5);
    // The ball also bounces off the sides of the net, which narrows toward the bottom.
    const QPointF net(-side * 0.42, -Basket::kNet);
    const double along = std::clamp(Dot(position_ - rim, net) / Dot(net, net), 0.05, 1.0);
    Bounce(rim + net * along, radius, basket, 0.05);
  }
  const QPointF inside = position_ - basket.RimPosition();
  if (hasResult_ || speed_.y() > 0 || inside.y() > -0.45 || inside.y() < -Basket::kNet) return;
  if (std::abs(inside.x()) > Basket::kRim - 0.2) return;
  SetResult(basket.isRed ? BallEvent::Miss : BallEvent::Goal);
  speed_ *= 0.45;  // the net slows the ball down
}

void BallScript::ResetBall() {
  const auto speeds = acceptedSpeeds;
  *this = {};
  acceptedSpeeds = speeds;
}
