#include "cardhunter/lens.h"

#include <cmath>

QQuaternion Lens::Turned(double heading, double pitch) {
  return QQuaternion::fromEulerAngles(float(-pitch), float(-heading), 0);
}

Lens Lens::LookingAt(QVector3D from, QVector3D target, QPointF middle) {
  const QVector3D way = target - from;
  const double heading = std::atan2(way.x(), -way.z()),
               pitch = std::atan2(-way.y(), std::hypot(way.x(), way.z()));
  return {from, Turned(qRadiansToDegrees(heading), qRadiansToDegrees(pitch)), middle};
}

std::optional<Lens::Sight> Lens::See(QVector3D what) const {
  const QVector3D seen = turn.conjugated().rotatedVector(what - eye);
  constexpr float kClosest = 0.1f;
  if (seen.z() > -kClosest) return {};
  const double scale = kFocus / -seen.z();
  return Sight{middle + QPointF(seen.x(), -seen.y()) * scale, scale};
}

// Without depth: its third row is empty, or a graphics card would cut away all that lies far off.
QMatrix4x4 Lens::Ground(double size) const {
  const float focus = kFocus, x = float(middle.x()), y = float(middle.y());
  QMatrix4x4 view(focus, 0, -x, 0, 0, -focus, -y, 0, 0, 0, 0, 0, 0, 0, -1, 0);
  view.rotate(turn.conjugated());
  view.translate(-eye);
  return view * QMatrix4x4(float(size), 0, 0, 0, 0, 0, 0, 0, 0, float(size), 0, 0, 0, 0, 0, 1);
}

double Lens::Horizon() const {
  const QVector3D ahead = turn.rotatedVector({0, 0, -1});
  return middle.y() - kFocus * -ahead.y() / std::max(0.01, double(std::hypot(ahead.x(), ahead.z())));
}

double Lens::Heading() const {
  const QVector3D ahead = turn.rotatedVector({0, 0, -1});
  return qRadiansToDegrees(std::atan2(ahead.x(), -ahead.z()));
}
