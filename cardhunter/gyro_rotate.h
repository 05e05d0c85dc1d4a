#pragma once
#include <QPointF>
#include <QQuaternion>
#include <optional>

// The user's viewing direction on the capture screen. It follows the device's rotation sensor. Without a
// sensor, the user turns the view by dragging or with the arrow keys.
class GyroRotate {
 public:
  GyroRotate();
  ~GyroRotate();
  Q_DISABLE_COPY_MOVE(GyroRotate)

  // While the user drags the view, call Drag() with the distance since the last call, in canvas units. Call
  // EndDrag() when they let go. After a swipe, the view keeps turning for a moment.
  void Drag(QPointF moved);
  void EndDrag() { isDragged_ = false; }
  // The arrow keys that are held down: x is 1 for right and -1 for left, y is 1 for up and -1 for down.
  QPointF keys;
  // Turns the view to this heading over one second. After this call, the user can no longer turn it.
  void MovetoCenter(double heading);
  void Step(double seconds);

  double Heading() const { return heading_; }  // in degrees, clockwise from north
  double Pitch() const { return pitch_; }      // in degrees; positive is down
  QQuaternion Rotation() const;

 private:
  void SetDirection(double heading, double pitch);

  double heading_ = 0, pitch_ = 0, roll_ = 0;
  QPointF speed_;  // in degrees per second; positive is right and up
  QPointF dragged_;
  bool isDragged_ = false;
  struct CenteringMotion {
    double heading, pitch, roll, turn, progress;
  };
  std::optional<CenteringMotion> centering_;
};
