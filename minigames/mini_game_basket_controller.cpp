#include "minigames/mini_game_basket_controller.h"

#include <cmath>

// kDelta is how far the basket swings to each side, in court units. kSpeed is in radians per second when the
// basket swings, and in court units per second when it moves along a triangle or square.
static constexpr double kDelta = 1.1, kSpeed = 1.4;

const std::vector<QPointF>& MiniGameBasketController::Corners() const {
  static const std::vector<QPointF> triangle = {{-1.1, 0.5}, {0, 1.2}, {1.1, 0.5}};
  static const std::vector<QPointF> square = {{-1, 1.2}, {1, 1.2}, {1, 0.4}, {-1, 0.4}};
  return motion_ == Motion::Triangle ? triangle : square;
}

QPointF MiniGameBasketController::SwingPosition(double time) const {
  return startPoint + QPointF(kDelta * std::sin(time * kSpeed), 0);
}

void MiniGameBasketController::UpdateAnimationData(Motion motion, double time) {
  motion_ = motion;
  startPoint = position_;
  nextCorner_ = 0;
  if (motion_ == Motion::Movement) position_ = SwingPosition(time);
}

void MiniGameBasketController::Step(double seconds, double time) {
  const QPointF before = position_;
  if (motion_ == Motion::Movement) {
    position_ = SwingPosition(time);
  } else if (motion_ != Motion::None) {
    const QPointF offset = Corners()[nextCorner_] - position_;
    const double distance = std::hypot(offset.x(), offset.y()), step = kSpeed * seconds;
    position_ = distance > step ? position_ + offset * step / distance : Corners()[nextCorner_];
    if (distance <= step) nextCorner_ = (nextCorner_ + 1) % int(Corners().size());
  }
  speed_ = (position_ - before) / seconds;
  constexpr double kStiffness = 60, kDamping = 7;
  netSpeed_ -= (netOffset_ * kStiffness + (netSpeed_ + speed_) * kDamping) * seconds;
  netOffset_ += netSpeed_ * seconds;
}
