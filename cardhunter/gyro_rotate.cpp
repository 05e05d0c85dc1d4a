#include "cardhunter/gyro_rotate.h"

#include <cmath>

#include "cardhunter/scene_camera.h"
#include "engine/device_orientation.h"

GyroRotate::GyroRotate() { DeviceOrientation::Start(); }
GyroRotate::~GyroRotate() { DeviceOrientation::Stop(); }

QQuaternion GyroRotate::Turn() const {
  return SceneCamera::RotationOf(heading_, pitch_) * QQuaternion::fromAxisAndAngle(0, 0, 1, float(roll_));
}

void GyroRotate::Look(double heading, double pitch) {
  constexpr double kSteepest = 60;
  heading_ = heading;
  pitch_ = std::clamp(pitch, -kSteepest, kSteepest);
}

// The view turns 1.5 times as far as the finger moves, so that fewer swipes are needed to look behind.
void GyroRotate::Drag(QPointF moved) {
  if (centering_ || DeviceOrientation::Read()) return;
  const QPointF turned = moved * 1.5 * qRadiansToDegrees(1 / SceneCamera::kFocus);
  Look(heading_ - turned.x(), pitch_ - turned.y());
  dragged_ += QPointF(-turned.x(), turned.y());
  isDragged_ = true;
}

void GyroRotate::MovetoCenter(double heading) {
  centering_ = {heading_, pitch_, roll_, std::remainder(heading - heading_, 360), 0};
}

void GyroRotate::Step(double seconds) {
  if (seconds <= 0) return;
  if (centering_) {
    centering_->passed = qMin(1.0, centering_->passed + seconds);
    const double rest = std::pow(1 - centering_->passed, 3);
    heading_ = centering_->heading + centering_->by * (1 - rest);
    pitch_ = centering_->pitch * rest;
    roll_ = centering_->roll * rest;
  } else if (const auto held = DeviceOrientation::Read()) {
    const QVector3D ahead = held->rotatedVector({0, 0, -1});
    heading_ = qRadiansToDegrees(std::atan2(ahead.x(), -ahead.z()));
    pitch_ = qRadiansToDegrees(std::asin(std::clamp(-ahead.y(), -1.f, 1.f)));
    const QVector3D up =
        SceneCamera::RotationOf(heading_, pitch_).conjugated().rotatedVector(held->rotatedVector({0, 1, 0}));
    roll_ = qRadiansToDegrees(std::atan2(-up.x(), up.y()));
  } else if (isDragged_) {
    speed_ += (std::exchange(dragged_, {}) / seconds - speed_) * qMin(1.0, 30 * seconds);
  } else {
    constexpr double kFastest = 90, kCatchingUp = 8;
    speed_ += (keys * kFastest - speed_) * qMin(1.0, kCatchingUp * seconds);
    Look(heading_ + speed_.x() * seconds, pitch_ - speed_.y() * seconds);
  }
}
