#include "store/coin_net.h"

#include <QPainter>
#include <QPainterPath>
#include <cmath>

#include "art/art.h"
#include "engine/dice.h"

namespace {

constexpr double kWide = 1000, kHigh = 950;  // size of the whole picture
constexpr double kReach = 400, kDeep = 560;  // half the net's width, and its height
constexpr double kTilt = 78;  // half the height of the rim, an ellipse because it's seen from above
constexpr QPointF kRim{kWide / 2, 330};  // center of the rim

// Half the net's width at a height between the rim (0) and the bottom (1).
double HalfAt(double way) {
  return kReach * (1 - 0.16 * std::sin(way * M_PI)) * std::sqrt(1 - std::pow(way, 3.2) * 0.988);
}

// The crossed cords on the net's far side or on its near side.
QPainterPath Cords(bool isFar) {
  constexpr int kRows = 28, kKnots = 11;
  QPainterPath cords;
  for (int i = -7; i < 18; ++i) {
    for (const int turn : {-1, 1}) {
      bool isOn = false;
      for (int row = 0; row <= kRows; ++row) {
        const double around = (i + turn * row * 0.25) / kKnots, way = double(row) / kRows;
        const bool isSeen = around >= 0 && around <= 1;
        const double angle = M_PI * (around + isFar);
        const QPointF knot(std::cos(angle) * HalfAt(way),
                           14 + way * kDeep + std::sin(angle) * 74 * (1 - way * 0.5));
        if (isSeen) isOn ? cords.lineTo(kRim + knot) : cords.moveTo(kRim + knot);
        isOn = isSeen;
      }
    }
  }
  return cords;
}

QPen Line(const QColor& color, double width) {
  return QPen(color, width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin);
}

// Draws the coins that fall into the net, starting with the ones in the back.
void DrawFalling(QPainter& painter) {
  constexpr int kCoins = 6;
  constexpr double flat[kCoins] = {0.9, 0.5, 0.75, 0.4, 0.85, 0.6};
  Dice dice(5);
  for (const int side : {-1, 1}) {
    for (int i = 0; i < kCoins; ++i) {
      const double way = (i + 0.3 + dice.Between(0, 20) / 100.0) / kCoins;
      const QPointF at(side * (420 - 320 * way + dice.Between(-45, 45)), 250 * way * way + 160 * way - 240);
      DrawCoin(painter, kRim + at, 46 + 8 * way, i * 52 * side, flat[(i + side + 1) % kCoins]);
    }
  }
}

void DrawHeap(QPainter& painter, double filled) {
  constexpr double kFloor = 0.86;
  const double top = kFloor - 0.5 * filled;
  const int rows = 1 + int(std::lround(8 * filled));
  QPainterPath net(kRim + QPointF(-kReach, -330));
  net.lineTo(kRim + QPointF(kReach, -330));
  for (const int side : {1, -1}) {
    for (int i = 0; i <= 24; ++i) {
      const double way = side > 0 ? i / 24.0 : 1 - i / 24.0;
      net.lineTo(kRim + QPointF(side * HalfAt(way), 14 + way * kDeep));
    }
  }
  painter.save();
  painter.setClipPath(net);
  Dice dice(9);
  for (int row = 0; row <= rows; ++row) {
    const double way = top + (kFloor - top) * row / rows, room = HalfAt(way) - 72;
    const int count = qMax(2, int(std::lround(room / 40)));
    for (int i = 0; i < count; ++i) {
      const double aside = 2.0 * i / (count - 1) - 1,
                   hill = 60 * filled * (1 - aside * aside) * (1 - double(row) / rows);
      const QPointF at(aside * room * 0.98 + dice.Between(-8, 8), way * kDeep - hill + dice.Between(0, 26));
      const double radius = dice.Between(60, 68), turn = dice.Between(-40, 40);
      DrawCoin(painter, kRim + at, radius, turn, dice.Between(60, 96) / 100.0);
    }
  }
  painter.restore();
}

}  // namespace

CoinNet::CoinNet(QQuickItem* parent) : Drawing(parent) { setImplicitSize(kWide, kHigh); }

void CoinNet::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->scale(width() / kWide, height() / kHigh);
  const QRectF rim(kRim.x() - kReach, kRim.y() - kTilt, 2 * kReach, 2 * kTilt);
  painter->strokePath(Cords(true), Line(QColor(200, 240, 255, 64), 5));
  painter->setPen(Line("#b8480c", 26));
  painter->drawEllipse(rim);
  if (filled_ > 0) {
    DrawFalling(*painter);
    DrawHeap(*painter, filled_);
  }
  const QPainterPath near = Cords(false);
  painter->strokePath(near, Line(QColor(60, 24, 0, 72), 12));
  painter->strokePath(near, Line(QColor(255, 255, 255, 235), 7));

  // The cord that ties the net at the bottom.
  const QPointF knot = kRim + QPointF(0, 14 + kDeep);
  QPainterPath ends;
  for (const int side : {-1, 1}) {
    ends.moveTo(knot + QPointF(0, -22));
    ends.quadTo(knot + QPointF(side * 46, -6), knot + QPointF(side * 40, 34));
  }
  painter->strokePath(ends, Line(Palette::gold, 9));
  painter->setPen(Line(Palette::gold, 30));
  painter->drawLine(knot + QPointF(-50, -26), knot + QPointF(50, -26));
  painter->setPen(Line(Palette::sun, 7));
  painter->drawLine(knot + QPointF(-50, -33), knot + QPointF(50, -33));

  // The near half of the rim, in front of the net.
  painter->setPen(QPen(QColor("#ff7a2a"), 30, Qt::SolidLine, Qt::FlatCap));
  painter->drawArc(rim, 180 * 16, 180 * 16);
  painter->setPen(QPen(QColor(255, 225, 180, 230), 6, Qt::SolidLine, Qt::FlatCap));
  painter->drawArc(rim.translated(0, -9), 186 * 16, 168 * 16);
}
