#pragma once
#include <functional>

#include "cardhunter/scene_camera.h"
#include "engine/node.h"

// Controls the map's camera. Dragging turns it around the user, and pinching or the mouse wheel zooms. The
// camera follows the user when they walk, and flies to a pin that they tap.
class TouchOrbit : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double xSpeed MEMBER xSpeed)
  Q_PROPERTY(double ySpeed MEMBER ySpeed)
  Q_PROPERTY(double pinchSpeed MEMBER pinchSpeed)
  Q_PROPERTY(double distance READ Distance NOTIFY distanceChanged)
  Q_PROPERTY(QVector3D offset MEMBER offset)
  Q_PROPERTY(QPointF middle MEMBER middle)  // the user's position on the screen
  Q_PROPERTY(double focalLength MEMBER focalLength)

 public:
  TouchOrbit() { setAcceptedMouseButtons(Qt::LeftButton); }

  // Sets the user's position and direction.
  void SetTarget(QVector3D position, double heading) {
    target_ = position;
    heading_ = heading;
  }
  bool IsPlayerMoving = false;

  void Turn(QPointF moved);
  Q_INVOKABLE void pinch(double amount);  // positive amounts zoom in, negative ones zoom out
  void ShowVenuetarget(QVector3D venue, std::function<void()> reached);
  bool IsFlying() const { return bool(venueReached_); }
  void EndFlight() { venueReached_ = {}; }
  void ShiftOrigin(QVector3D shift);  // keeps the camera in place when the scene's origin changes

  void Step(double seconds);
  const SceneCamera& GetLens() const { return camera_; }

 signals:
  // touched() is emitted as soon as the user touches the map. For the next ten seconds, the camera doesn't
  // follow them. tapped() is emitted on release, unless the user has dragged.
  void touched(QPointF at);
  void tapped(QPointF at);
  void distanceChanged();

 protected:
  void mousePressEvent(QMouseEvent* event) override;
  void mouseMoveEvent(QMouseEvent* event) override;
  void mouseReleaseEvent(QMouseEvent* event) override;
  void mouseUngrabEvent() override { isDragging_ = true; }

 private:
  struct Orbit {
    double heading, pitch, distance;  // angles in degrees; distance from the user in scene units
  };
  double Distance() const { return goal_.distance; }
  void StopFollowing();
  void Fly(double seconds);
  void ReturnToUser(double seconds);
  void MoveTo(const Orbit& goal, double fraction);

  double xSpeed = 1, ySpeed = 1, pinchSpeed = 1;
  QVector3D offset;
  QPointF middle;
  double focalLength = SceneCamera::kFocalLength;
  Orbit goal_{0, 32, 10}, current_ = goal_;
  double followDistance_ = goal_.distance;  // horizontal distance to the user while the camera follows them
  bool isFollowing_ = false;
  double playerDirectionTime_ = 10;
  QVector3D target_;
  double heading_ = 0;
  SceneCamera camera_;
  QPointF lastTouch_;
  bool isDragging_ = false;
  QVector3D venue_;
  double arrivalDistance_ = 0;  // how far from the tapped pin the camera stops, in scene units
  std::function<void()> venueReached_;
  SceneCamera flightEnd_;      // the camera's state when it reached the last tapped pin
  double returnProgress_ = 1;  // how far the camera has returned from a tapped pin to the user, from 0 to 1
};
