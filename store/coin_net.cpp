#include "store/coin_net.h"

#include <QPainter>
#include <QPainterPath>
#include <cmath>

#include "art/art.h"
#include "engine/dice.h"

namespace {

constexpr double kWidth = 1000, kHeight = 950;        // size of the drawing before scaling
constexpr double kHalfWidth = 400, kNetHeight = 560;  // radius of the rim, and height of the net
// vertical radius of the rim, which looks like an ellipse because it's seen at an angle
constexpr double kTilt = 78;
constexpr QPointF kRim{kWidth / 2, 330};  // center of the rim

// Returns half the net's width at a depth between 0 (the rim) and 1 (the bottom).
double HalfWidthAt(double depth) {
  return kHalfWidth * (1 - 0.16 * std::sin(depth * M_PI)) * std::sqrt(1 - std::pow(depth, 3.2) * 0.988);
}

// Returns the cords on the far or near side of the net.
QPainterPath Cords(bool isFar) {
  constexpr int kRows = 28, kKnots = 11;
  QPainterPath cords;
  for (int i = -7; i < 18; ++i) {
    for (const int turn : {-1, 1}) {
      bool isDrawing = false;
      for (int row = 0; row <= kRows; ++row) {
        const double around = (i + turn * row * 0.25) / kKnots, depth = double(row) / kRows;
        const bool isVisible = around >= 0 && around <= 1;
        const double angle = M_PI * (around + isFar);
        const QPointF knot(std::cos(angle) * HalfWidthAt(depth),
                           14 + depth * kNetHeight + std::sin(angle) * 74 * (1 - depth * 0.5));
        if (isVisible) isDrawing ? cords.lineTo(kRim + knot) : cords.moveTo(kRim + knot);
        isDrawing = isVisible;
      }
    }
  }
  return cords;
}

QPen MakePen(const QColor& color, double width) {
  return QPen(color, width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin);
}

// Draws the coins falling into the net, from back to front.
void DrawFalling(QPainter& painter) {
  constexpr int kCoins = 6;
  constexpr double flat[kCoins] = {0.9, 0.5, 0.75, 0.4, 0.85, 0.6};
  Dice dice(5);
  for (const int side : {-1, 1}) {
    for (int i = 0; i < kCoins; ++i) {
      const double progress = (i + 0.3 + dice.Between(0, 20) / 100.0) / kCoins;
      const QPointF at(side * (420 - 320 * progress + dice.Between(-45, 45)),
                       250 * progress * progress + 160 * progress - 240);
      DrawCoin(painter, kRim + at, 46 + 8 * progress, i * 52 * side, flat[(i + side + 1) % kCoins]);
    }
  }
}

void DrawHeap(QPainter& painter, double filled) {
  constexpr double kFloor = 0.86;
  const double top = kFloor - 0.5 * filled;
  const int rows = 1 + int(std::lround(8 * filled));
  QPainterPath net(kRim + QPointF(-kHalfWidth, -330));
  net.lineTo(kRim + QPointF(kHalfWidth, -330));
  for (const int side : {1, -1}) {
    for (int i = 0; i <= 24; ++i) {
      const double depth = side > 0 ? i / 24.0 : 1 - i / 24.0;
      net.lineTo(kRim + QPointF(side * HalfWidthAt(depth), 14 + depth * kNetHeight));
    }
  }
  painter.save();
  painter.setClipPath(net);
  Dice dice(9);
  for (int row = 0; row <= rows; ++row) {
    const double depth = top + (kFloor - top) * row / rows, halfWidth = HalfWidthAt(depth) - 72;
    const int count = qMax(2, int(std::lround(halfWidth / 40)));
    for (int i = 0; i < count; ++i) {
      const double offset = 2.0 * i / (count - 1) - 1,
                   hill = 60 * filled * (1 - offset * offset) * (1 - double(row) / rows);
      const QPointF at(offset * halfWidth * 0.98 + dice.Between(-8, 8),
                       depth * kNetHeight - hill + dice.Between(0, 26));
      const double radius = dice.Between(60, 68), turn = dice.Between(-40, 40);
      DrawCoin(painter, kRim + at, radius, turn, dice.Between(60, 96) / 100.0);
    }
  }
  painter.restore();
}

}  // namespace

CoinNet::CoinNet(QQuickItem* parent) : Drawing(parent) { setImplicitSize(kWidth, kHeight); }

void CoinNet::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->scale(width() / kWidth, height() / kHeight);
  const QRectF rim(kRim.x() - kHalfWidth, kRim.y() - kTilt, 2 * kHalfWidth, 2 * kTilt);
  painter->strokePath(Cords(true), MakePen(QColor(200, 240, 255, 64), 5));
  painter->setPen(MakePen("#b8480c", 26));
  painter->drawEllipse(rim);
  if (filled_ > 0) {
    DrawFalling(*painter);
    DrawHeap(*painter, filled_);
  }
  const QPainterPath near = Cords(false);
  painter->strokePath(near, MakePen(QColor(60, 24, 0, 72), 12));
  painter->strokePath(near, MakePen(QColor(255, 255, 255, 235), 7));

  // The cord that ties the net shut at the bottom.
  const QPointF knot = kRim + QPointF(0, 14 + kNetHeight);
  QPainterPath ends;
  for (const int side : {-1, 1}) {
    ends.moveTo(knot + QPointF(0, -22));
    ends.quadTo(knot + QPointF(side * 46, -6), knot + QPointF(side * 40, 34));
  }
  painter->strokePath(ends, MakePen(Palette::gold, 9));
  painter->setPen(MakePen(Palette::gold, 30));
  painter->drawLine(knot + QPointF(-50, -26), knot + QPointF(50, -26));
  painter->setPen(MakePen(Palette::sun, 7));
  painter->drawLine(knot + QPointF(-50, -33), knot + QPointF(50, -33));

  // The near half of the rim, in front of the net.
  painter->setPen(QPen(QColor("#ff7a2a"), 30, Qt::SolidLine, Qt::FlatCap));
  painter->drawArc(rim, 180 * 16, 180 * 16);
  painter->setPen(QPen(QColor(255, 225, 180, 230), 6, Qt::SolidLine, Qt::FlatCap));
  painter->drawArc(rim.translated(0, -9), 186 * 16, 168 * 16);
}
