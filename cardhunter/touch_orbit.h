#pragma once
#include <functional>

#include "cardhunter/lens.h"
#include "engine/node.h"

// The hand on the map's camera: one finger turns it around the player, two fingers or the wheel bring it
// nearer, it follows him when he walks, and it flies to a place that he taps.
class TouchOrbit : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double xSpeed MEMBER xSpeed)
  Q_PROPERTY(double ySpeed MEMBER ySpeed)
  Q_PROPERTY(double pinchSpeed MEMBER pinchSpeed)
  Q_PROPERTY(double distance READ Distance NOTIFY distanceChanged)
  Q_PROPERTY(QVector3D offset MEMBER offset)
  Q_PROPERTY(QPointF middle MEMBER middle)  // where he is seen
  Q_PROPERTY(double focalLength MEMBER focalLength)

 public:
  TouchOrbit() { setAcceptedMouseButtons(Qt::LeftButton); }

  // Where the player is, and where he is heading to.
  void SetTarget(QVector3D place, double heading) {
    target_ = place;
    heading_ = heading;
  }
  bool IsPlayerMoving = false;

  void Turn(QPointF moved);
  Q_INVOKABLE void pinch(double apart);  // how much further the two fingers are from each other
  void ShowVenuetarget(QVector3D venue, std::function<void()> reached);
  bool IsFlying() const { return bool(venueReached_); }
  void EndFlight() { venueReached_ = {}; }
  void MoveWorld(QVector3D way);  // all places have moved by so much

  void Step(double seconds);
  const Lens& GetLens() const { return lens_; }

 signals:
  // A finger came down: for a while the camera stays where he turns it. And it has gone without a turn.
  void touched(QPointF at);
  void tapped(QPointF at);
  void distanceChanged();

 protected:
  void mousePressEvent(QMouseEvent* event) override;
  void mouseMoveEvent(QMouseEvent* event) override;
  void mouseReleaseEvent(QMouseEvent* event) override;
  void mouseUngrabEvent() override { isTurning_ = true; }

 private:
  struct Orbit {
    double x, y, distance;  // heading and pitch in degrees, and how far off he is
  };
  double Distance() const { return wanted_.distance; }
  void TakeOver();
  void Fly(double seconds);
  void ComeBack(double seconds);
  void MoveTo(const Orbit& goal, double part);

  double xSpeed = 1, ySpeed = 1, pinchSpeed = 1;
  QVector3D offset;
  QPointF middle;
  double focalLength = Lens::kFocus;
  Orbit wanted_{0, 32, 10}, seen_ = wanted_;
  double distance_ = wanted_.distance;  // from which it follows him
  bool isFollowing_ = false;
  double playerDirectionTime_ = 10;
  QVector3D target_;
  double heading_ = 0;
  Lens lens_;
  QPointF finger_;
  bool isTurning_ = false;
  QVector3D venue_;
  double arrived_ = 0;  // so far from it
  std::function<void()> venueReached_;
  Lens away_;        // where the last flight ended
  double back_ = 1;  // which part of the way from there lies behind it
};
