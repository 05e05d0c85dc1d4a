#include "minigames/basket_parts.h"

#include <QPainter>
#include <QPainterPath>
#include <QQuaternion>
#include <QVector3D>
#include <cmath>

#include "minigames/mini_game_basket_controller.h"

static constexpr double kRim = MiniGameBasketController::kRim, kNet = MiniGameBasketController::kNet;
// The height of the rim's ellipse relative to its width.
static constexpr double kFlat = 0.21;
// how far the Net item extends above the rim's center, in court units (the court is 5.6 units wide)
static constexpr double kNetTop = 0.3;

static QColor RimColor(bool isRed, bool isBack) {
  return isRed ? (isBack ? "#a3172b" : "#ff3f58") : (isBack ? "#0b93b5" : "#00e5ff");
}

static void DrawRim(QPainter& painter, bool isRed, bool isBack) {
  const QRectF around(-kRim, -kRim * kFlat, 2 * kRim, 2 * kRim * kFlat);
  const int from = isBack ? 0 : 180 * 16;
  const QColor color = RimColor(isRed, isBack);
  QColor light = color;
  light.setAlpha(76);
  const auto draw = [&](const QColor& ink, double width) {
    painter.setPen(QPen(ink, width, Qt::SolidLine, Qt::RoundCap));
    painter.drawArc(around, from, 180 * 16);
  };
  if (!isBack) draw(light, 0.16);
  draw(color, isBack ? 0.055 : 0.078);
}

void Backboard::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->translate(width() / 2, height() - 0.3 * unit_);
  painter->scale(unit_, unit_);
  const QRectF board(-1.08, -1.1, 2.16, 1.2);
  const double top = -(height() / unit_ - 0.3);
  painter->setPen(QPen(QColor("#c9d5f3"), 0.046, Qt::SolidLine, Qt::RoundCap));
  for (const int side : {-1, 1}) painter->drawLine(QPointF(side * 0.34, top), QPointF(side * 0.57, -1.1));

  QLinearGradient glass(board.topLeft(), board.bottomRight());
  const QColor tint = isRed_ ? QColor(255, 190, 200) : QColor(200, 220, 255);
  for (const auto& [stop, alpha] : {std::pair(0.0, 107), {0.45, 50}, {0.5, 92}, {1.0, 41}}) {
    QColor color = tint;
    color.setAlpha(alpha);
    glass.setColorAt(stop, color);
  }
  painter->setBrush(glass);
  painter->setPen(QPen(isRed_ ? QColor("#ff8090") : QColor(Qt::white), 0.054, Qt::SolidLine, Qt::SquareCap,
                       Qt::MiterJoin));
  painter->drawRect(board);
  painter->setBrush(Qt::NoBrush);
  painter->setPen(QPen(painter->pen().color(), 0.034));
  painter->drawRect(QRectF(-0.36, -0.62, 0.72, 0.54));
  DrawRim(*painter, isRed_, true);
}

void Net::DrawAtRest() {
  restImage_ = QImage(textureSize(), QImage::Format_ARGB32_Premultiplied);
  restImage_.fill(Qt::transparent);
  QPainter painter(&restImage_);
  painter.setRenderHint(QPainter::Antialiasing);
  const double pixelsPerUnit = restImage_.width() / width() * unit_;
  painter.translate(restImage_.width() / 2.0, kNetTop * pixelsPerUnit);
  painter.scale(pixelsPerUnit, pixelsPerUnit);
  constexpr int kRows = 5, kKnots = 8;
  const auto knot = [&](int cord, double turn, int row) {
    const double depth = double(row) / kRows, radius = kRim - 0.42 * std::pow(depth, 0.8);
    const double angle = M_PI * (std::clamp((cord + turn * row) / kKnots, 0.0, 1.0) + (isFront_ ? 0 : 1));
    return QPointF(std::cos(angle) * radius,
                   std::sin(angle) * kRim * kFlat * (1 - 0.45 * depth) + depth * kNet);
  };
  QPainterPath cords;
  for (int cord = 0; cord <= kKnots; ++cord)
    for (const double turn : {-0.5, 0.5}) {
      cords.moveTo(knot(cord, turn, 0));
      for (int row = 1; row <= kRows; ++row) cords.lineTo(knot(cord, turn, row));
    }
  painter.setPen(isFront_ ? QPen(QColor(255, 255, 255, 242), 0.023) : QPen(QColor(210, 222, 250, 89), 0.016));
  painter.drawPath(cords);
}

// The net moves in every frame. Drawing all its cords each time would be slow, so the net at rest is drawn
// once, and the rows of that image are shifted to bend it.
void Net::paint(QPainter* painter) {
  if (restImage_.size() != textureSize()) DrawAtRest();
  QImage bent(restImage_.size(), restImage_.format());
  bent.fill(Qt::transparent);
  const double pixelsPerUnit = restImage_.width() / width() * unit_;
  for (int y = 0; y < bent.height(); ++y) {
    const double down = y / pixelsPerUnit - kNetTop, depth = qMax(0.0, down / kNet);
    const int row = qRound((kNetTop + down / (1 - qMin(depth, 1.0) * offset_.y())) * pixelsPerUnit);
    const int shift = qRound(offset_.x() * depth * depth * pixelsPerUnit),
              count = restImage_.width() - qAbs(shift);
    if (row < 0 || row >= restImage_.height() || count <= 0) continue;
    memcpy(bent.scanLine(y) + 4 * qMax(0, shift), restImage_.constScanLine(row) + 4 * qMax(0, -shift),
           4 * count);
  }
  painter->resetTransform();
  painter->setCompositionMode(QPainter::CompositionMode_Source);
  painter->drawImage(0, 0, bent);
}

void FrontRim::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->translate(width() / 2, 0.1 * unit_);
  painter->scale(unit_, unit_);
  DrawRim(*painter, isRed_, false);
}

void PlayBall::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  const double radius = width() / 2;
  painter->translate(radius, radius);
  painter->scale(radius * 0.98, radius * 0.98);
  QRadialGradient skin({-0.34, -0.42}, 1.35);
  for (const auto& [stop, color] :
       {std::pair(0.0, "#ffcf86"), {0.35, "#f99d30"}, {0.75, "#d0600c"}, {1.0, "#8f3c06"}})
    skin.setColorAt(stop, color);
  painter->setPen(Qt::NoPen);
  painter->setBrush(skin);
  painter->drawEllipse(QPointF(), 1, 1);

  // The ball's seams: two great circles, and a curved seam on each side.
  const QQuaternion turned = QQuaternion::fromAxisAndAngle(0, 0, 1, float(-turn_)) *
                             QQuaternion::fromAxisAndAngle(1, 0, 0, float(roll_)) *
                             QQuaternion::fromAxisAndAngle(0, 1, 0, 24);
  QPainterPath seams;
  const auto draw = [&](const std::function<QVector3D(float)>& at) {
    constexpr int kParts = 36;
    bool wasSeen = false;
    for (int part = 0; part <= kParts; ++part) {
      const QVector3D point = turned.rotatedVector(at(float(2 * M_PI * part / kParts)));
      const bool isSeen = point.z() >= 0;
      if (isSeen) wasSeen ? seams.lineTo(point.x(), point.y()) : seams.moveTo(point.x(), point.y());
      wasSeen = isSeen;
    }
  };
  draw([](float t) { return QVector3D(0, std::cos(t), std::sin(t)); });
  draw([](float t) { return QVector3D(std::cos(t), 0, std::sin(t)); });
  for (const float side : {-1.f, 1.f})
    draw([side](float t) {
      const float x = 0.62f + 0.2f * std::cos(2 * t), ringRadius = std::sqrt(1 - x * x);
      return QVector3D(side * x, ringRadius * std::cos(t), ringRadius * std::sin(t));
    });
  painter->setBrush(Qt::NoBrush);
  painter->setPen(QPen(QColor("#3c1908"), 0.05, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
  painter->drawPath(seams);
}

void Sling::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  QColor cloth = color_;
  QLinearGradient band(ball_, finger_);
  cloth.setAlpha(25);
  band.setColorAt(0, cloth);
  cloth.setAlpha(120);
  band.setColorAt(1, cloth);
  // The slingshot's bands start on opposite sides of the ball, at right angles to the pull, so they fit
  // around the ball whichever way the user pulls.
  const QPointF pull = finger_ - ball_;
  const double length = std::hypot(pull.x(), pull.y());
  if (length < 1) return;
  const QPointF across = QPointF(-pull.y(), pull.x()) / length;
  const QPointF ballEdge = across * ballRadius_ * 0.96, fingerEdge = across * 46;
  painter->setPen(Qt::NoPen);
  painter->setBrush(band);
  painter->drawPolygon(
      QPolygonF{ball_ + ballEdge, finger_ + fingerEdge, finger_ - fingerEdge, ball_ - ballEdge});
  painter->setPen(QPen(color_, 11, Qt::SolidLine, Qt::RoundCap));
  painter->drawLine(ball_ + ballEdge, finger_ + fingerEdge);
  painter->drawLine(ball_ - ballEdge, finger_ - fingerEdge);
  painter->setPen(QPen(QColor("#f99d30"), 9));
  painter->setBrush(QColor("#fff3d6"));
  painter->drawEllipse(finger_, 52, 52);
}

void Dot::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->setPen(Qt::NoPen);
  for (const auto& [alpha, size] : {std::pair(56, 1.0), {255, 0.6}}) {
    QColor color = color_;
    color.setAlpha(alpha);
    painter->setBrush(color);
    painter->drawEllipse(boundingRect().center(), width() / 2 * size, width() / 2 * size);
  }
}

// The ribbon is attached to the top of the pole. This point is at the item's center, so that the ribbon fits
// into the item in any wind direction.
void WindFlag::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->translate(width() / 2, height() / 2);
  const double size = width() / 2;
  painter->scale(size, size);
  painter->fillRect(QRectF(-0.02, 0, 0.04, height() / size), QColor("#8fa0cc"));
  painter->setPen(Qt::NoPen);
  painter->setBrush(Qt::white);
  painter->drawEllipse(QPointF(), 0.05, 0.05);

  const double angle = bearing_ * M_PI / 180,
               flutter = 0.35 + 0.65 * std::abs(std::sin((bearing_ - 90) / 2 * M_PI / 180));
  const QPointF along(std::cos(angle), std::sin(angle)), across(-along.y(), along.x());
  constexpr int kParts = 12;
  QPolygonF cloth;
  const auto edge = [&](int part, int side) {
    const double distance = double(part) / kParts;
    const double wave = 0.16 * flutter * distance * std::sin(7 * distance - 11 * time_);
    return along * distance * 0.92 + across * (wave + side * (0.15 - 0.08 * distance));
  };
  for (int part = 0; part <= kParts; ++part) cloth << edge(part, 1);
  for (int part = kParts; part >= 0; --part) cloth << edge(part, -1);
  QLinearGradient silk({}, along);
  for (const auto& [stop, color] :
       {std::pair(0.0, "#00b4d0"), {0.3, "#00e5ff"}, {0.6, "#0a8fae"}, {1.0, "#00e5ff"}})
    silk.setColorAt(stop, color);
  painter->setBrush(silk);
  painter->drawPolygon(cloth);
}
