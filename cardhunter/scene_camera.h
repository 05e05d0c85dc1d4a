#pragma once
#include <QMatrix4x4>
#include <QPointF>
#include <QQuaternion>
#include <QVector3D>
#include <optional>

// The camera of the map and of the capture screen. It calculates where to place ordinary items on the screen
// so that they look like parts of a 3D scene. In the scene, x points east, y up and z south.
struct SceneCamera {
  static constexpr double kFocus = 1696;  // default focal length in canvas units; a shorter one shows more

  struct ScreenPoint {
    QPointF place;
    double scale;  // canvas units per scene unit at this distance from the camera
  };

  QVector3D eye;
  QQuaternion turn;  // without a rotation, the camera faces north
  QPointF middle;    // the point on the screen that shows what is straight ahead
  double focus = kFocus;
  bool operator==(const SceneCamera&) const = default;

  // In degrees: heading clockwise from north, pitch downward.
  static QQuaternion RotationOf(double heading, double pitch);
  static QQuaternion Towards(QVector3D way);
  // Interpolates between two rotations and keeps the horizon level. `part` goes from 0 to 1.
  static QQuaternion Between(const QQuaternion& from, const QQuaternion& to, double part);

  // Projects a point of the scene onto the screen. Returns nothing if the point is behind the camera.
  std::optional<ScreenPoint> Project(QVector3D what) const;
  // Returns a matrix that lays an item flat on the ground, with its x axis to the east and its y axis to the
  // south. One unit of the item becomes `size` units of the scene.
  QMatrix4x4 Ground(double size = 1) const;
  double Horizon() const;  // y position of the horizon on the screen
  double Heading() const;  // in degrees, clockwise from north
};
