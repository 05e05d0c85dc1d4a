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

  void Drag(QPointF moved);  // by a finger, in canvas units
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
  QPointF speed_;  // that the keys give it, degrees a second
  struct Way {
    double heading, pitch, roll, by, passed;
  };
  std::optional<Way> way_;
};
