#include "minigames/mini_game_basket_controller.h"

#include <cmath>

// How far the basket swings to each side, in field units, and how fast it moves. The speed is in radians per
// second for the swing, and in field units per second for the other movements.
static constexpr double kDelta = 1.1, kSpeed = 1.4;

const std::vector<QPointF>& MiniGameBasketController::Corners() const {
  static const std::vector<QPointF> triangle = {{-1.1, 0.5}, {0, 1.2}, {1.1, 0.5}};
  static const std::vector<QPointF> square = {{-1, 1.2}, {1, 1.2}, {1, 0.4}, {-1, 0.4}};
  return motion_ == Motion::Triangle ? triangle : square;
}

void MiniGameBasketController::UpdateAnimationData(Motion motion) {
  motion_ = motion;
  startPoint = place_;
  current_ = 0;
}

void MiniGameBasketController::Step(double seconds, double time) {
  const QPointF before = place_;
  if (motion_ == Motion::Movement) {
    place_ = startPoint + QPointF(kDelta * std::sin(time * kSpeed), 0);
  } else if (motion_ != Motion::None) {
    const QPointF way = Corners()[current_] - place_;
    const double far = std::hypot(way.x(), way.y()), step = kSpeed * seconds;
    place_ = far > step ? place_ + way * step / far : Corners()[current_];
    if (far <= step) current_ = (current_ + 1) % int(Corners().size());
  }
  speed_ = (place_ - before) / seconds;
  constexpr double kPull = 60, kAir = 7;
  hemSpeed_ -= (hem_ * kPull + (hemSpeed_ + speed_) * kAir) * seconds;
  hem_ += hemSpeed_ * seconds;
}
