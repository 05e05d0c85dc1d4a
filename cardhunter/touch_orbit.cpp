#include "cardhunter/touch_orbit.h"

#include <cmath>

void TouchOrbit::mousePressEvent(QMouseEvent* event) {
  lastTouch_ = event->position();
  isDragging_ = false;
  playerDirectionTime_ = 10;
  IsPlayerMoving = false;
  emit touched(lastTouch_);
}

void TouchOrbit::mouseMoveEvent(QMouseEvent* event) {
  constexpr double kMaxTapMovement = 40;  // how far a finger may move during a tap, in canvas units
  const QPointF moved = event->position() - lastTouch_;
  isDragging_ |= std::hypot(moved.x(), moved.y()) > kMaxTapMovement;
  if (!isDragging_) return;
  Turn(moved);
  lastTouch_ = event->position();
}

void TouchOrbit::mouseReleaseEvent(QMouseEvent* event) {
  if (!isDragging_) emit tapped(event->position());
}

void TouchOrbit::Turn(QPointF moved) {
  constexpr double kDegreesPerUnit = 0.02, kMinPitch = 10, kMaxPitch = 80;
  StopFollowing();
  goal_.heading += moved.x() * xSpeed * kDegreesPerUnit;
  goal_.pitch = std::clamp(goal_.pitch - moved.y() * ySpeed * kDegreesPerUnit, kMinPitch, kMaxPitch);
}

// Stops following the user without moving the camera.
void TouchOrbit::StopFollowing() {
  if (std::exchange(isFollowing_, false)) goal_ = current_;
}

void TouchOrbit::pinch(double amount) {
  constexpr double kMinDistance = 5, kMaxDistance = 100;
  StopFollowing();
  for (double* distance : {&goal_.distance, &followDistance_})
    *distance = std::clamp(*distance - amount * pinchSpeed / 10, kMinDistance, kMaxDistance);
  emit distanceChanged();
}

void TouchOrbit::ShowVenuetarget(QVector3D venue, std::function<void()> reached) {
  // The camera stops a short distance from the pin. If the pin is close, the camera still flies half of the
  // way, so that the movement is noticeable.
  constexpr double kMaxArrivalDistance = 10, kMinFlight = 0.5;
  venue_ = venue + offset;
  venueReached_ = std::move(reached);
  arrivalDistance_ = qMin(kMaxArrivalDistance, kMinFlight * camera_.eye.distanceToPoint(venue_));
}

void TouchOrbit::ShiftOrigin(QVector3D shift) {
  camera_.eye += shift;
  flightEnd_.eye += shift;
  venue_ += shift;
}

void TouchOrbit::Step(double seconds) {
  playerDirectionTime_ -= seconds;
  if (IsFlying()) return Fly(seconds);
  if (IsPlayerMoving && playerDirectionTime_ <= 0) {
    isFollowing_ = true;
    // Follows the user from behind, high enough to see where they are going.
    constexpr double kHeight = 25;
    // Rotates in the shorter direction.
    const double heading = current_.heading + std::remainder(heading_ - current_.heading, 360);
    MoveTo({heading, qRadiansToDegrees(std::atan2(kHeight, followDistance_)),
            std::hypot(kHeight, followDistance_)},
           2 * seconds);
  } else if (!isFollowing_) {
    MoveTo(goal_, 5 * seconds);
  }
  const QQuaternion turn = SceneCamera::RotationOf(current_.heading, current_.pitch);
  camera_ = {target_ + turn.rotatedVector({0, 0, float(current_.distance)}), turn, middle, focalLength};
  if (returnProgress_ < 1) ReturnToUser(seconds);
}

void TouchOrbit::MoveTo(const Orbit& goal, double fraction) {
  const auto move = [fraction](double& value, double to) {
    // Once the remaining difference is too small to see, the camera jumps to its goal, so that the map no
    // longer has to be redrawn.
    constexpr double kInvisibleChange = 0.002;
    value = fraction < 1 && std::abs(to - value) > kInvisibleChange ? value + (to - value) * fraction : to;
  };
  move(current_.heading, goal.heading);
  move(current_.pitch, goal.pitch);
  move(current_.distance, goal.distance);
}

void TouchOrbit::Fly(double seconds) {
  constexpr double kMove = 0.02, kTurn = 0.08, kFrame = 1 / 60.0;
  const auto fraction = [=](double perFrame) { return float(1 - std::pow(1 - perFrame, seconds / kFrame)); };
  const QVector3D toPin = venue_ - camera_.eye;
  camera_.eye += toPin * fraction(kMove);
  camera_.rotation =
      SceneCamera::Interpolate(camera_.rotation, SceneCamera::Towards(toPin - offset), fraction(kTurn));
  if (camera_.eye.distanceToPoint(venue_) > arrivalDistance_) return;
  flightEnd_ = camera_;
  returnProgress_ = 0;
  std::exchange(venueReached_, {})();
}

// Moves the camera from a tapped pin back to the user. `seconds` is the time since the last frame, or 0 while
// something covers the map, so that the camera stays at the pin.
void TouchOrbit::ReturnToUser(double seconds) {
  constexpr double kSeconds = 0.6;
  returnProgress_ = qMin(1.0, returnProgress_ + seconds / kSeconds);
  const float progress = float(returnProgress_ * returnProgress_ * (3 - 2 * returnProgress_));
  camera_.eye = flightEnd_.eye + (camera_.eye - flightEnd_.eye) * progress;
  camera_.rotation = SceneCamera::Interpolate(flightEnd_.rotation, camera_.rotation, progress);
}
