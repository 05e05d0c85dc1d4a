#include "cardhunter/gyro_rotate.h"

#include <cmath>

#include "cardhunter/scene_camera.h"
#include "engine/device_orientation.h"

GyroRotate::GyroRotate() { DeviceOrientation::Start(); }
GyroRotate::~GyroRotate() { DeviceOrientation::Stop(); }

QQuaternion GyroRotate::Rotation() const {
  return SceneCamera::RotationOf(heading_, pitch_) * QQuaternion::fromAxisAndAngle(0, 0, 1, float(roll_));
}

void GyroRotate::SetDirection(double heading, double pitch) {
  constexpr double kMaxPitch = 60;
  heading_ = heading;
  pitch_ = std::clamp(pitch, -kMaxPitch, kMaxPitch);
}

// The view turns 1.5 times as far as the finger moves, so that it takes fewer swipes to turn around.
void GyroRotate::Drag(QPointF moved) {
  if (centering_ || DeviceOrientation::Read()) return;
  const QPointF turned = moved * 1.5 * qRadiansToDegrees(1 / SceneCamera::kFocalLength);
  SetDirection(heading_ - turned.x(), pitch_ - turned.y());
  dragged_ += QPointF(-turned.x(), turned.y());
  isDragged_ = true;
}

void GyroRotate::MovetoCenter(double heading) {
  centering_ = {heading_, pitch_, roll_, std::remainder(heading - heading_, 360), 0};
}

void GyroRotate::Step(double seconds) {
  if (seconds <= 0) return;
  if (centering_) {
    centering_->progress = qMin(1.0, centering_->progress + seconds);
    const double remaining = std::pow(1 - centering_->progress, 3);
    heading_ = centering_->heading + centering_->turn * (1 - remaining);
    pitch_ = centering_->pitch * remaining;
    roll_ = centering_->roll * remaining;
  } else if (const auto orientation = DeviceOrientation::Read()) {
    const QVector3D ahead = orientation->rotatedVector({0, 0, -1});
    heading_ = qRadiansToDegrees(std::atan2(ahead.x(), -ahead.z()));
    pitch_ = qRadiansToDegrees(std::asin(std::clamp(-ahead.y(), -1.f, 1.f)));
    const QVector3D up = SceneCamera::RotationOf(heading_, pitch_)
                             .conjugated()
                             .rotatedVector(orientation->rotatedVector({0, 1, 0}));
    roll_ = qRadiansToDegrees(std::atan2(-up.x(), up.y()));
  } else if (isDragged_) {
    speed_ += (std::exchange(dragged_, {}) / seconds - speed_) * qMin(1.0, 30 * seconds);
  } else {
    constexpr double kMaxSpeed = 90, kAcceleration = 8;
    speed_ += (keys * kMaxSpeed - speed_) * qMin(1.0, kAcceleration * seconds);
    SetDirection(heading_ + speed_.x() * seconds, pitch_ - speed_.y() * seconds);
  }
}
