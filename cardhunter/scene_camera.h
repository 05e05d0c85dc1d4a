#pragma once
#include <QMatrix4x4>
#include <QPointF>
#include <QQuaternion>
#include <QVector3D>
#include <optional>

// The camera for the map and the capture screen. It calculates where to place ordinary items on the screen so
// that they look like part of a 3D scene. In the scene, x points east, y up and z south.
struct SceneCamera {
  // default, in canvas units; a shorter focal length gives a wider view
  static constexpr double kFocalLength = 1696;

  struct ScreenPoint {
    QPointF position;
    double scale;  // canvas units per scene unit, at the point's distance from the camera
  };

  QVector3D eye;
  QQuaternion rotation;  // faces north by default
  QPointF middle;        // the center of the view, in screen coordinates
  double focalLength = kFocalLength;
  bool operator==(const SceneCamera&) const = default;

  // Both angles are in degrees: `heading` clockwise from north, `pitch` downward.
  static QQuaternion RotationOf(double heading, double pitch);
  static QQuaternion Towards(QVector3D direction);
  // Interpolates between two rotations while keeping the horizon level. `progress` goes from 0 to 1.
  static QQuaternion Interpolate(const QQuaternion& from, const QQuaternion& to, double progress);

  // Projects a point in the scene onto the screen. Returns std::nullopt if the point is behind the camera.
  std::optional<ScreenPoint> Project(QVector3D point) const;
  // Returns a matrix that lays an item flat on the ground, with its x axis pointing east and its y axis
  // south. One unit of the item becomes `size` units of the scene.
  QMatrix4x4 GroundTransform(double size = 1) const;
  double Horizon() const;  // y position of the horizon on the screen
  double Heading() const;  // in degrees, clockwise from north
};
