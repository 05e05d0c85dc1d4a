#pragma once
#include <QKeyEvent>
#include <QMouseEvent>

#include "cardhunter/gyro_rotate.h"
#include "cardhunter/scene_camera.h"
#include "engine/device_orientation.h"
#include "engine/node.h"

// The floating card and the controls to catch it: the user turns until they see the card, and taps when it
// faces them.
class CaptureController : public Node {
  Q_OBJECT
  QML_ELEMENT
  // The position in this item where the center of the view is drawn.
  Q_PROPERTY(QPointF middle MEMBER middle NOTIFY moved)
  // The direction in which the user looks, in degrees: `heading` clockwise, `pitch` downward.
  Q_PROPERTY(double heading READ Heading NOTIFY moved)
  Q_PROPERTY(double pitch READ Pitch NOTIFY moved)
  // Whether the user turns the view by dragging and with keys, because there is no rotation sensor.
  Q_PROPERTY(bool isDesktop READ IsDesktop NOTIFY moved)
  // The position of the card's center, its scale (1 in the middle of the view), and its rotation in degrees
  // (0 to 360; 0 means that it faces the user).
  Q_PROPERTY(bool isCardAhead READ IsCardAhead NOTIFY moved)  // false if the card is behind the user
  Q_PROPERTY(QPointF cardPosition READ CardPosition NOTIFY moved)
  Q_PROPERTY(double cardScale READ CardScale NOTIFY moved)
  Q_PROPERTY(double cardRotation READ CardRotation NOTIFY moved)
  // Degrees between the card and the direction in which the user looks.
  Q_PROPERTY(double cardAngle READ CardAngle NOTIFY moved)
  // Whether an attempt would succeed now. If so, the ring is green.
  Q_PROPERTY(bool canCapture READ CanCapture NOTIFY moved)
  // The arrows to show while the card is out of view. They point in the direction in which the user should
  // turn.
  Q_PROPERTY(bool leftArrow READ LeftArrow NOTIFY moved)
  Q_PROPERTY(bool rightArrow READ RightArrow NOTIFY moved)
  Q_PROPERTY(bool upArrow READ UpArrow NOTIFY moved)
  Q_PROPERTY(bool downArrow READ DownArrow NOTIFY moved)

 public:
  CaptureController();

  void Step(double seconds);
  // Turns the view to the card and the card to the user. After that, the user can't turn the view anymore.
  void MovetoCenter();
  // Acts as if all keys and fingers had been released.
  void ReleaseInput();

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
  void keyPressEvent(QKeyEvent* event) override { HandleKey(event, true); }
  void keyReleaseEvent(QKeyEvent* event) override { HandleKey(event, false); }
  void focusOutEvent(QFocusEvent*) override { ReleaseInput(); }

 private:
  void HandleKey(QKeyEvent* event, bool isDown);
  std::optional<SceneCamera::ScreenPoint> CardOnScreen() const;
  QPointF OffsetToCard() const;  // degrees from the center of the view to the card, to the right and upward

  double Heading() const { return gyroRotate_.Heading(); }
  double Pitch() const { return gyroRotate_.Pitch(); }
  bool IsDesktop() const { return !DeviceOrientation::Read(); }
  bool IsCardAhead() const { return CardOnScreen().has_value(); }
  QPointF CardPosition() const;
  double CardScale() const;
  double CardRotation() const { return cardRotation_; }
  bool LeftArrow() const { return OffsetToCard().x() < -kOutOfView; }
  bool RightArrow() const { return OffsetToCard().x() > kOutOfView; }
  bool UpArrow() const { return OffsetToCard().y() > kOutOfView; }
  bool DownArrow() const { return OffsetToCard().y() < -kOutOfView; }

  // The card is out of view if it is more than this many degrees from the center of the view.
  static constexpr double kOutOfView = 38;
  QPointF middle;
  GyroRotate gyroRotate_;
  const double bearing_;  // direction of the card in degrees, clockwise
  double cardRotation_ = 60;
  bool isCaught_ = false;  // after a catch, the card turns to the user and stops rotating
  QPointF mouseDownPos, lastTouch_;
  bool isTap_ = false;
};
