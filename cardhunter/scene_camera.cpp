#include "cardhunter/scene_camera.h"

#include <cmath>

namespace {

constexpr QVector3D kAhead(0, 0, -1);

double HeadingOf(QVector3D way) { return qRadiansToDegrees(std::atan2(way.x(), -way.z())); }
double PitchOf(QVector3D way) {
  return qRadiansToDegrees(std::atan2(-way.y(), std::hypot(way.x(), way.z())));
}

}  // namespace

QQuaternion SceneCamera::RotationOf(double heading, double pitch) {
  return QQuaternion::fromEulerAngles(float(-pitch), float(-heading), 0);
}

QQuaternion SceneCamera::Towards(QVector3D way) { return RotationOf(HeadingOf(way), PitchOf(way)); }

QQuaternion SceneCamera::Between(const QQuaternion& from, const QQuaternion& to, double part) {
  const QVector3D first = from.rotatedVector(kAhead), last = to.rotatedVector(kAhead);
  const double heading = HeadingOf(first), pitch = PitchOf(first);
  return RotationOf(heading + std::remainder(HeadingOf(last) - heading, 360) * part,
                    pitch + (PitchOf(last) - pitch) * part);
}

std::optional<SceneCamera::ScreenPoint> SceneCamera::Project(QVector3D what) const {
  const QVector3D seen = turn.conjugated().rotatedVector(what - eye);
  constexpr float kClosest = 0.1f;
  if (seen.z() > -kClosest) return {};
  const double scale = focus / -seen.z();
  return ScreenPoint{middle + QPointF(seen.x(), -seen.y()) * scale, scale};
}

// The third row of the matrix is zero, so everything has the same depth. Otherwise, graphics cards would clip
// the distant ground.
QMatrix4x4 SceneCamera::Ground(double size) const {
  const float far = float(focus), x = float(middle.x()), y = float(middle.y());
  QMatrix4x4 view(far, 0, -x, 0, 0, -far, -y, 0, 0, 0, 0, 0, 0, 0, -1, 0);
  view.rotate(turn.conjugated());
  view.translate(-eye);
  return view * QMatrix4x4(float(size), 0, 0, 0, 0, 0, 0, 0, 0, float(size), 0, 0, 0, 0, 0, 1);
}

double SceneCamera::Horizon() const {
  const QVector3D ahead = turn.rotatedVector(kAhead);
  return middle.y() - focus * -ahead.y() / std::max(0.01, double(std::hypot(ahead.x(), ahead.z())));
}

double SceneCamera::Heading() const { return HeadingOf(turn.rotatedVector(kAhead)); }
