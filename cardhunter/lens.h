#pragma once
#include <QMatrix4x4>
#include <QPointF>
#include <QQuaternion>
#include <QVector3D>
#include <optional>

// The small camera that map and capture view are seen with. In the scene x leads east, y up and z south. What
// it sees is placed on the screen, where it is an ordinary item.
struct Lens {
  static constexpr double kFocus = 1696;  // canvas units; less sees more

  struct Sight {
    QPointF place;
    double scale;  // of what would be one canvas unit wide, were it one unit of the scene
  };

  QVector3D eye;
  QQuaternion turn;  // it looks north when not turned
  QPointF middle;    // where the screen shows what lies straight ahead
  double focus = kFocus;
  bool operator==(const Lens&) const = default;

  static QQuaternion Turned(double heading, double pitch);  // degrees: clockwise from the north; downwards
  static QQuaternion Towards(QVector3D way);
  // Part of the turn from one to the other, the horizon being level all the way.
  static QQuaternion Between(const QQuaternion& from, const QQuaternion& to, double part);

  // None for what lies behind it, whose place would be a wrong one in front.
  std::optional<Sight> See(QVector3D what) const;
  // Lays an item on the ground, one of its units being `size` of the scene's: its x to the east, its y to the
  // south.
  QMatrix4x4 Ground(double size = 1) const;
  double Horizon() const;  // how far down the screen it is
  double Heading() const;  // in degrees, clockwise from the north
};
