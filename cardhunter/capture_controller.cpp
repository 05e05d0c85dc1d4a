#include "cardhunter/capture_controller.h"

#include <cmath>

#include "engine/random_numbers.h"

constexpr double kDistance = 1000;

// Places the card somewhere in the half circle to the user's right.
CaptureController::CaptureController() : bearing_(RandomNumbers::Below(180)) {
  setAcceptedMouseButtons(Qt::LeftButton);
}

void CaptureController::Step(double seconds) {
  constexpr double kTurn = 60;  // degrees per second
  gyroRotate_.Step(seconds);
  if (isHeld_)
    cardTurn_ -= std::remainder(cardTurn_, 360) * qMin(1.0, 8 * seconds);
  else
    cardTurn_ = std::fmod(cardTurn_ + kTurn * seconds, 360);
  emit moved();
}

void CaptureController::MovetoCenter() {
  isHeld_ = true;
  gyroRotate_.MovetoCenter(bearing_);
}

std::optional<SceneCamera::ScreenPoint> CaptureController::Sight() const {
  const QVector3D card = SceneCamera::RotationOf(bearing_, 0).rotatedVector({0, 0, -kDistance});
  return SceneCamera{{}, gyroRotate_.Turn(), middle}.Project(card);
}

QPointF CaptureController::CardPlace() const {
  const auto sight = Sight();
  return sight ? sight->place : QPointF();
}

double CaptureController::CardScale() const {
  const auto sight = Sight();
  return sight ? sight->scale * kDistance / SceneCamera::kFocus : 0;
}

QPointF CaptureController::OffsetToCard() const {
  return {std::remainder(bearing_ - Heading(), 360), Pitch()};
}

double CaptureController::CardAngle() const {
  const QPointF way = OffsetToCard();
  return qRadiansToDegrees(
      std::acos(std::cos(qDegreesToRadians(way.x())) * std::cos(qDegreesToRadians(way.y()))));
}

bool CaptureController::CanCapture() const {
  constexpr double kReach = 47, kFacing = 15;
  return CardAngle() <= kReach && std::abs(std::remainder(cardTurn_, 360)) < kFacing;
}

void CaptureController::mousePressEvent(QMouseEvent* event) {
  mouseDownPos = finger_ = event->position();
  isTap_ = true;
  gyroRotate_.Drag({});  // stops the view if it is still gliding after a swipe
}

void CaptureController::mouseMoveEvent(QMouseEvent* event) {
  constexpr double kStill = 40 * 1536 / 1080.0;
  const QPointF way = event->position() - mouseDownPos;
  if (std::hypot(way.x(), way.y()) > kStill) isTap_ = false;
  gyroRotate_.Drag(event->position() - std::exchange(finger_, event->position()));
}

void CaptureController::mouseReleaseEvent(QMouseEvent*) {
  const bool isTap = isTap_;
  mouseUngrabEvent();
  if (isTap) emit tapped();
}

void CaptureController::mouseUngrabEvent() {
  gyroRotate_.LetGo();
  isTap_ = false;
}

void CaptureController::ReleaseInput() {
  gyroRotate_.keys = {};
  mouseUngrabEvent();
}

void CaptureController::HandleKey(QKeyEvent* event, bool isDown) {
  if (event->isAutoRepeat()) return;
  const double way = isDown ? 1 : 0;
  switch (event->key()) {
    case Qt::Key_Left:
      gyroRotate_.keys.setX(-way);
      break;
    case Qt::Key_Right:
      gyroRotate_.keys.setX(way);
      break;
    case Qt::Key_Up:
      gyroRotate_.keys.setY(way);
      break;
    case Qt::Key_Down:
      gyroRotate_.keys.setY(-way);
      break;
    case Qt::Key_B:
    case Qt::Key_Space:
      if (isDown) emit tapped();
      break;
    default:
      event->ignore();
  }
}
