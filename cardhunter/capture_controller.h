#pragma once
#include <QKeyEvent>
#include <QMouseEvent>

#include "cardhunter/gyro_rotate.h"
#include "cardhunter/scene_camera.h"
#include "engine/device_orientation.h"
#include "engine/node.h"

// The floating card and the controls for catching it. The user turns until the card is in view, and taps when
// it faces them.
class CaptureController : public Node {
  Q_OBJECT
  QML_ELEMENT
  // Where the user's viewing direction meets the screen, in this item's coordinates. It isn't necessarily the
  // item's center.
  Q_PROPERTY(QPointF middle MEMBER middle NOTIFY moved)
  // Scales the 3D scene. With a value below 1, the user sees more of their surroundings.
  Q_PROPERTY(double zoom MEMBER zoom_ NOTIFY moved)
  // The user's viewing direction in degrees: `heading` clockwise from north, `pitch` downward.
  Q_PROPERTY(double heading READ Heading NOTIFY moved)
  Q_PROPERTY(double pitch READ Pitch NOTIFY moved)
  // True if the device has no rotation sensor. The user then turns the view by dragging or with the arrow
  // keys.
  Q_PROPERTY(bool isDesktop READ IsDesktop NOTIFY moved)
  Q_PROPERTY(bool isCardAhead READ IsCardAhead NOTIFY moved)  // false if the card is behind the user
  // The card's center, its scale (`zoom` in the middle of the view), and its rotation in degrees (0 to 360;
  // at 0 it faces the user).
  Q_PROPERTY(QPointF cardPosition READ CardPosition NOTIFY moved)
  Q_PROPERTY(double cardScale READ CardScale NOTIFY moved)
  Q_PROPERTY(double cardRotation READ CardRotation NOTIFY moved)
  // The angle between the card and the user's viewing direction, in degrees.
  Q_PROPERTY(double cardAngle READ CardAngle NOTIFY moved)
  Q_PROPERTY(bool isCardOutOfView READ IsCardOutOfView NOTIFY moved)
  // Whether a tap would catch the card now. If the card is in view, the ring around it then turns green.
  Q_PROPERTY(bool canCapture READ CanCapture NOTIFY moved)
  // Whether each arrow is visible. The arrows show the user which way to turn while the card is out of view.
  Q_PROPERTY(bool leftArrow READ LeftArrow NOTIFY moved)
  Q_PROPERTY(bool rightArrow READ RightArrow NOTIFY moved)
  Q_PROPERTY(bool upArrow READ UpArrow NOTIFY moved)
  Q_PROPERTY(bool downArrow READ DownArrow NOTIFY moved)

 public:
  CaptureController();

  void Step(double seconds);
  // Call this after a catch. Turns the view and the card toward each other, and stops the user from turning
  // the view.
  void MovetoCenter();
  // Treats all pressed keys and touches as released.
  void ReleaseInput();

  bool IsCardOutOfView() const { return CardAngle() > kOutOfView; }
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
  // angles from the center of the view to the card, in degrees; positive is right and up
  QPointF OffsetToCard() const;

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

  // the arrows appear if the card is more than this many degrees away from the center of the view
  static constexpr double kOutOfView = 38;
  QPointF middle;
  double zoom_ = 1;
  GyroRotate gyroRotate_;
  const double bearing_;  // the card's direction in degrees, clockwise from north
  double cardRotation_ = 60;
  bool isCaught_ = false;  // after a catch, the card turns to face the user and stops rotating
  QPointF mouseDownPos, lastTouch_;
  bool isTap_ = false;
};
