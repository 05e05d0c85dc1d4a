#pragma once
#include <QKeyEvent>
#include <QMouseEvent>

#include "cardhunter/gyro_rotate.h"
#include "cardhunter/lens.h"
#include "engine/attitude.h"
#include "engine/node.h"

// The card in the air around the player, and his hand: he turns until he sees it, and taps when it faces him.
class CaptureController : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QPointF middle MEMBER middle NOTIFY moved)  // where he sees what lies straight ahead
  // The way he looks, in degrees: clockwise, and downwards.
  Q_PROPERTY(double heading READ Heading NOTIFY moved)
  Q_PROPERTY(double pitch READ Pitch NOTIFY moved)
  Q_PROPERTY(bool isAtDesk READ IsAtDesk NOTIFY moved)  // finger and keys turn him, not the device
  // Where its centre is, how large it is there (1 in the middle of the view), and how far it is turned: 0 to
  // 360 degrees, 0 when it faces him.
  Q_PROPERTY(bool isCardAhead READ IsCardAhead NOTIFY moved)  // else it is behind him
  Q_PROPERTY(QPointF cardPlace READ CardPlace NOTIFY moved)
  Q_PROPERTY(double cardScale READ CardScale NOTIFY moved)
  Q_PROPERTY(double cardTurn READ CardTurn NOTIFY moved)
  Q_PROPERTY(double cardAngle READ CardAngle NOTIFY moved)  // degrees from where he looks
  Q_PROPERTY(bool canCapture READ CanCapture NOTIFY moved)  // now: the ring is green
  // The shorter way to the card, once it is out of sight.
  Q_PROPERTY(bool leftArrow READ LeftArrow NOTIFY moved)
  Q_PROPERTY(bool rightArrow READ RightArrow NOTIFY moved)
  Q_PROPERTY(bool upArrow READ UpArrow NOTIFY moved)
  Q_PROPERTY(bool downArrow READ DownArrow NOTIFY moved)

 public:
  CaptureController();

  void Step(double seconds);
  // It can't be caught any more, or again: the view comes to it, and it faces him.
  void MovetoCenter();
  // Keys and finger are let go.
  void Rest();

  bool CanCapture() const;
  double CardAngle() const;

 signals:
  void moved();
  void tapped();

 protected:
  void mousePressEvent(QMouseEvent* event) override;
  void mouseMoveEvent(QMouseEvent* event) override;
  void mouseReleaseEvent(QMouseEvent* event) override;
  void mouseUngrabEvent() override;
  void keyPressEvent(QKeyEvent* event) override { Hold(event, true); }
  void keyReleaseEvent(QKeyEvent* event) override { Hold(event, false); }
  void focusOutEvent(QFocusEvent*) override { Rest(); }

 private:
  void Hold(QKeyEvent* event, bool isDown);
  std::optional<Lens::Sight> Sight() const;
  QPointF Way() const;  // to the card, in degrees: to the right and upwards

  double Heading() const { return gyroRotate_.Heading(); }
  double Pitch() const { return gyroRotate_.Pitch(); }
  bool IsAtDesk() const { return !Attitude::Read(); }
  bool IsCardAhead() const { return Sight().has_value(); }
  QPointF CardPlace() const;
  double CardScale() const;
  double CardTurn() const { return cardTurn_; }
  bool LeftArrow() const { return Way().x() < -kHidden; }
  bool RightArrow() const { return Way().x() > kHidden; }
  bool UpArrow() const { return Way().y() > kHidden; }
  bool DownArrow() const { return Way().y() < -kHidden; }

  static constexpr double kHidden = 38;  // degrees, from which on it can't be seen
  QPointF middle;
  GyroRotate gyroRotate_;
  const double bearing_;  // of the card
  double cardTurn_ = 60;
  bool isHeld_ = false;  // it faces him, and stays so
  QPointF mouseDownPos, finger_;
  bool isTap_ = false;
};
