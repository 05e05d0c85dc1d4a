#include "cardhunter/touch_orbit.h"

#include <cmath>

void TouchOrbit::mousePressEvent(QMouseEvent* event) {
  finger_ = event->position();
  isTurning_ = false;
  playerDirectionTime_ = 10;
  IsPlayerMoving = false;
  emit touched(finger_);
}

void TouchOrbit::mouseMoveEvent(QMouseEvent* event) {
  constexpr double kTap = 40;  // distance in canvas units that a finger may move during a tap
  const QPointF moved = event->position() - finger_;
  isTurning_ |= std::hypot(moved.x(), moved.y()) > kTap;
  if (!isTurning_) return;
  Turn(moved);
  finger_ = event->position();
}

void TouchOrbit::mouseReleaseEvent(QMouseEvent* event) {
  if (!isTurning_) emit tapped(event->position());
}

void TouchOrbit::Turn(QPointF moved) {
  constexpr double kDegrees = 0.02, kLowest = 10, kSteepest = 80;
  StopFollowing();
  wanted_.x += moved.x() * xSpeed * kDegrees;
  wanted_.y = std::clamp(wanted_.y - moved.y() * ySpeed * kDegrees, kLowest, kSteepest);
}

// Stops following the user, and continues from the current view. Only for drags and pinches: during a tap,
// the map mustn't move away under the finger.
void TouchOrbit::StopFollowing() {
  if (std::exchange(isFollowing_, false)) wanted_ = seen_;
}

void TouchOrbit::pinch(double apart) {
  constexpr double kNearest = 5, kFarthest = 100;
  StopFollowing();
  for (double* distance : {&wanted_.distance, &distance_})
    *distance = std::clamp(*distance - apart * pinchSpeed / 10, kNearest, kFarthest);
  emit distanceChanged();
}

void TouchOrbit::ShowVenuetarget(QVector3D venue, std::function<void()> reached) {
  // Covers at least half the distance, so that the flight to a nearby pin is visible, too.
  constexpr double kArrived = 10, kAtLeast = 0.5;
  venue_ = venue + offset;
  venueReached_ = std::move(reached);
  arrived_ = qMin(kArrived, kAtLeast * lens_.eye.distanceToPoint(venue_));
}

void TouchOrbit::ShiftOrigin(QVector3D way) {
  lens_.eye += way;
  away_.eye += way;
  venue_ += way;
}

void TouchOrbit::Step(double seconds) {
  playerDirectionTime_ -= seconds;
  if (IsFlying()) return Fly(seconds);
  if (IsPlayerMoving && playerDirectionTime_ <= 0) {
    isFollowing_ = true;
    // Follows from behind, and from high enough to see where the user is going.
    constexpr double kHeight = 25;
    const double heading = seen_.x + std::remainder(heading_ - seen_.x, 360);  // the shorter way around
    MoveTo({heading, qRadiansToDegrees(std::atan2(kHeight, distance_)), std::hypot(kHeight, distance_)},
           2 * seconds);
  } else if (!isFollowing_) {
    MoveTo(wanted_, 5 * seconds);
  }
  const QQuaternion turn = SceneCamera::RotationOf(seen_.x, seen_.y);
  lens_ = {target_ + turn.rotatedVector({0, 0, float(seen_.distance)}), turn, middle, focalLength};
  if (back_ < 1) ReturnToUser(seconds);
}

void TouchOrbit::MoveTo(const Orbit& goal, double part) {
  const auto move = [part](double& value, double to) {
    // Smaller changes are invisible; the camera stops, so that the map isn't redrawn.
    constexpr double kUnseen = 0.002;
    value = part < 1 && std::abs(to - value) > kUnseen ? value + (to - value) * part : to;
  };
  move(seen_.x, goal.x);
  move(seen_.y, goal.y);
  move(seen_.distance, goal.distance);
}

void TouchOrbit::Fly(double seconds) {
  constexpr double kMove = 0.02, kTurn = 0.08, kFrame = 1 / 60.0;
  const auto part = [=](double inFrame) { return float(1 - std::pow(1 - inFrame, seconds / kFrame)); };
  const QVector3D way = venue_ - lens_.eye;
  lens_.eye += way * part(kMove);
  lens_.turn = SceneCamera::Between(lens_.turn, SceneCamera::Towards(way - offset), part(kTurn));
  if (lens_.eye.distanceToPoint(venue_) > arrived_) return;
  away_ = lens_;
  back_ = 0;
  std::exchange(venueReached_, {})();
}

// Moves the camera from a tapped pin back to the user. While something covers the map, `seconds` is 0 and the
// camera stays at the pin.
void TouchOrbit::ReturnToUser(double seconds) {
  constexpr double kSeconds = 0.6;
  back_ = qMin(1.0, back_ + seconds / kSeconds);
  const float part = float(back_ * back_ * (3 - 2 * back_));
  lens_.eye = away_.eye + (lens_.eye - away_.eye) * part;
  lens_.turn = SceneCamera::Between(away_.turn, lens_.turn, part);
}
