#include "cardhunter/capture_controller.h"

#include <cmath>

#include "engine/random_numbers.h"

constexpr double kDistance = 1000;

// Places the card at a random heading between 0 (north) and 180 degrees (south).
CaptureController::CaptureController() : bearing_(RandomNumbers::Below(180)) {
  setAcceptedMouseButtons(Qt::LeftButton);
}

void CaptureController::Step(double seconds) {
  constexpr double kRotationSpeed = 40;  // degrees per second
  gyroRotate_.Step(seconds);
  if (isCaught_)
    cardRotation_ -= std::remainder(cardRotation_, 360) * qMin(1.0, 8 * seconds);
  else
    cardRotation_ = std::fmod(cardRotation_ + kRotationSpeed * seconds, 360);
  emit moved();
}

void CaptureController::MovetoCenter() {
  isCaught_ = true;
  gyroRotate_.MovetoCenter(bearing_);
}

std::optional<SceneCamera::ScreenPoint> CaptureController::CardOnScreen() const {
  const QVector3D card = SceneCamera::RotationOf(bearing_, 0).rotatedVector({0, 0, -kDistance});
  return SceneCamera{{}, gyroRotate_.Rotation(), middle, SceneCamera::kFocalLength * zoom_}.Project(card);
}

QPointF CaptureController::CardPosition() const {
  const auto card = CardOnScreen();
  return card ? card->position : QPointF();
}

double CaptureController::CardScale() const {
  const auto card = CardOnScreen();
  return card ? card->scale * kDistance / SceneCamera::kFocalLength : 0;
}

QPointF CaptureController::OffsetToCard() const {
  return {std::remainder(bearing_ - Heading(), 360), Pitch()};
}

double CaptureController::CardAngle() const {
  const QPointF offset = OffsetToCard();
  return qRadiansToDegrees(
      std::acos(std::cos(qDegreesToRadians(offset.x())) * std::cos(qDegreesToRadians(offset.y()))));
}

bool CaptureController::CanCapture() const {
  constexpr double kMaxAngle = 47, kMaxRotation = 15;
  return CardAngle() <= kMaxAngle && std::abs(std::remainder(cardRotation_, 360)) < kMaxRotation;
}

void CaptureController::mousePressEvent(QMouseEvent* event) {
  mouseDownPos = lastTouch_ = event->position();
  isTap_ = true;
  gyroRotate_.Drag({});  // stops the view if it is still turning after a swipe
}

void CaptureController::mouseMoveEvent(QMouseEvent* event) {
  constexpr double kMaxTapMovement = 40 * 1536 / 1080.0;
  const QPointF moved = event->position() - mouseDownPos;
  if (std::hypot(moved.x(), moved.y()) > kMaxTapMovement) isTap_ = false;
  gyroRotate_.Drag((event->position() - std::exchange(lastTouch_, event->position())) / zoom_);
}

void CaptureController::mouseReleaseEvent(QMouseEvent* event) {
  // A short drag can catch the card, but it can't miss, because the user may only have turned the view.
  constexpr double kMaxTremble = 12 * 1536 / 1080.0;
  const QPointF moved = event->position() - mouseDownPos;
  const bool isTap = isTap_ && (std::hypot(moved.x(), moved.y()) <= kMaxTremble || CanCapture());
  mouseUngrabEvent();
  if (isTap) emit tapped();
}

void CaptureController::mouseUngrabEvent() {
  gyroRotate_.EndDrag();
  isTap_ = false;
}

void CaptureController::ReleaseInput() {
  gyroRotate_.keys = {};
  mouseUngrabEvent();
}

void CaptureController::HandleKey(QKeyEvent* event, bool isDown) {
  if (event->isAutoRepeat()) return;
  const double speed = isDown ? 1 : 0;
  switch (event->key()) {
    case Qt::Key_Left:
      gyroRotate_.keys.setX(-speed);
      break;
    case Qt::Key_Right:
      gyroRotate_.keys.setX(speed);
      break;
    case Qt::Key_Up:
      gyroRotate_.keys.setY(speed);
      break;
    case Qt::Key_Down:
      gyroRotate_.keys.setY(-speed);
      break;
    case Qt::Key_B:
    case Qt::Key_Space:
      if (isDown) emit tapped();
      break;
    default:
      event->ignore();
  }
}
