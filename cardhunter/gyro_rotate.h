#pragma once
#include <QPointF>
#include <QQuaternion>
#include <optional>

// Which way the player looks: as he holds his phone, or, where a device can't tell, as finger and keys turn
// it.
class GyroRotate {
 public:
  GyroRotate();
  ~GyroRotate();
  Q_DISABLE_COPY_MOVE(GyroRotate)

  // By a finger, in canvas units. When it lets go in the middle of a swipe, the view glides on.
  void Drag(QPointF moved);
  void LetGo() { isDragged_ = false; }
  // Keys that are held down: to the right and upwards.
  QPointF keys;
  // From here on it turns there by itself, within a second, and stays.
  void MovetoCenter(double heading);
  void Step(double seconds);

  double Heading() const { return heading_; }  // degrees, clockwise
  double Pitch() const { return pitch_; }      // downwards
  QQuaternion Turn() const;

 private:
  void Look(double heading, double pitch);

  double heading_ = 0, pitch_ = 0, roll_ = 0;
  QPointF speed_;  // degrees a second, to the right and upwards
  QPointF dragged_;
  bool isDragged_ = false;
  struct Way {
    double heading, pitch, roll, by, passed;
  };
  std::optional<Way> way_;
};
