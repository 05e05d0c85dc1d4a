/*
 * Turns positions in the scene into positions on the screen. Towards and Interpolate reduce
 * directions to heading and pitch and rebuild them with RotationOf, which leaves out roll. Project
 * and GroundTransform apply the same perspective, one to a single point and the other to the whole
 * plane at height 0, so that both line up.
 */
#include "cardhunter/scene_camera.h"

#include <cmath>

namespace {

constexpr QVector3D kAhead(0, 0, -1);

double HeadingOf(QVector3D direction) { return qRadiansToDegrees(std::atan2(direction.x(), -direction.z())); }
double PitchOf(QVector3D direction) {
  return qRadiansToDegrees(std::atan2(-direction.y(), std::hypot(direction.x(), direction.z())));
}

}  // namespace

QQuaternion SceneCamera::RotationOf(double heading, double pitch) {
  return QQuaternion::fromEulerAngles(float(-pitch), float(-heading), 0);
}

QQuaternion SceneCamera::Towards(QVector3D direction) {
  return RotationOf(HeadingOf(direction), PitchOf(direction));
}

QQuaternion SceneCamera::Interpolate(const QQuaternion& from, const QQuaternion& to, double progress) {
  const QVector3D first = from.rotatedVector(kAhead), last = to.rotatedVector(kAhead);
  const double heading = HeadingOf(first), pitch = PitchOf(first);
  // Takes the short way around: from 170 to -170 degrees, the difference of -340 becomes 20.
  return RotationOf(heading + std::remainder(HeadingOf(last) - heading, 360) * progress,
                    pitch + (PitchOf(last) - pitch) * progress);
}

std::optional<SceneCamera::ScreenPoint> SceneCamera::Project(QVector3D point) const {
  const QVector3D inView = rotation.conjugated().rotatedVector(point - eye);
  constexpr float kClosest = 0.1f;
  // Also rejects points less than 0.1 units ahead, where the scale would grow without limit.
  if (inView.z() > -kClosest) return {};
  const double scale = focalLength / -inView.z();
  return ScreenPoint{middle + QPointF(inView.x(), -inView.y()) * scale, scale};
}

// The third row of the matrix is zero, which gives everything the same depth. Otherwise, the GPU would clip
// the distant ground.
QMatrix4x4 SceneCamera::GroundTransform(double size) const {
  const float focal = float(focalLength), x = float(middle.x()), y = float(middle.y());
  QMatrix4x4 view(focal, 0, -x, 0, 0, -focal, -y, 0, 0, 0, 0, 0, 0, 0, -1, 0);
  view.rotate(rotation.conjugated());
  view.translate(-eye);
  // The right-hand matrix applies first and moves the item's point (u, v) to (u * size, 0, v *
  // size) in the scene.
  return view * QMatrix4x4(float(size), 0, 0, 0, 0, 0, 0, 0, 0, float(size), 0, 0, 0, 0, 0, 1);
}

double SceneCamera::Horizon() const {
  const QVector3D ahead = rotation.rotatedVector(kAhead);
  // The minimum of 0.01 prevents a division by zero when the camera looks straight up or down.
  return middle.y() - focalLength * -ahead.y() / std::max(0.01, double(std::hypot(ahead.x(), ahead.z())));
}

double SceneCamera::Heading() const { return HeadingOf(rotation.rotatedVector(kAhead)); }
