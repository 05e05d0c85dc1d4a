#include "minigames/court.h"

#include <QPainter>
#include <QPainterPath>
#include <cmath>

#include "shell/ui/celebration/floodlight.h"
#include "shell/ui/glow.h"

// Returns a pseudorandom value from 0 to 1 that depends only on `number`.
static double FixedRandom(int number) {
  const double value = std::sin(number * 127.1 + 3) * 43758.5453;
  return value - std::floor(value);
}

void Court::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->setPen(Qt::NoPen);
  scale_ = unit_ / 262;
  floorTop_ = middle_.y() + 0.64 * unit_;
  DrawStands(*painter);
  DrawFloor(*painter);
  DrawLamps(*painter);
}

// Draws the rows of fans from back to front, each a little darker than the one behind it.
void Court::DrawStands(QPainter& painter) const {
  QLinearGradient air(0, floorTop_ - 870 * scale_, 0, floorTop_);
  for (const auto& [stop, color] :
       {std::pair(0.0, "#070c1e"), {0.3, "#12224c"}, {0.55, "#2d4f9a"}, {1.0, "#16264f"}})
    air.setColorAt(stop, color);
  painter.fillRect(QRectF(0, 0, width(), floorTop_), air);

  // Tall screens show extra rows of fans, which fade into darkness toward the top.
  const int extraRows = std::clamp(int((floorTop_ - rail_) / scale_ / 52) - 14, 0, 8);
  constexpr int kRows = 9;
  constexpr double shirts[][3] = {{0, 0, 0}, {0, 0, 0}, {0.1, 0.01, 0.02}, {0.02, 0.08, 0.1}, {0.1, 0.05, 0}};
  for (int row = -extraRows; row < kRows; ++row) {
    const double near = row / (kRows - 1.0), size = (20 + row * 1.8) * scale_;
    const double dark = row < 0 ? 1 + row / (extraRows + 1.0) : 1;
    for (int seat = -1; seat * 47 * scale_ < width() + 60; ++seat) {
      const double x = (seat * 47 + row % 2 * 23 + 10 * FixedRandom(seat + row * 50)) * scale_;
      const double y = floorTop_ + (row * 52 - 460 + 10 * FixedRandom(seat * 3 + row)) * scale_;
      const auto& shirt = shirts[int(5 * FixedRandom(seat * 7 + row * 11))];
      // Draws a brighter copy behind each fan, so that their head and shoulders look lit from above.
      for (const auto& [up, lift] : {std::pair(3.0, 1.9), {0.0, 1.0}}) {
        painter.setBrush(QColor::fromRgbF(float((0.13 - 0.085 * near) * lift * dark + shirt[0] * dark),
                                          float((0.22 - 0.15 * near) * lift * dark + shirt[1] * dark),
                                          float((0.46 - 0.29 * near) * lift * dark + shirt[2] * dark)));
        painter.drawEllipse(QPointF(x, y - up), size * 0.62, size * 0.62);
        painter.drawRoundedRect(QRectF(x - size * 1.08, y + size * 0.42 - up, size * 2.16, size * 4), size,
                                size);
      }
    }
  }
  for (int phone = 0; phone < 46; ++phone) {
    painter.setBrush(QColor(191, 224, 255, int(64 + 150 * FixedRandom(phone + 900))));
    const double size = 3 + 4 * FixedRandom(phone + 700);
    painter.drawEllipse(QPointF(width() * FixedRandom(phone + 400),
                                floorTop_ - (470 - 440 * FixedRandom(phone + 600)) * scale_),
                        size, size);
  }
}

void Court::DrawFloor(QPainter& painter) const {
  QLinearGradient wood(0, floorTop_, 0, height());
  for (const auto& [stop, color] :
       {std::pair(0.0, "#b87844"), {0.22, "#84502f"}, {0.6, "#45291f"}, {1.0, "#1c1218"}})
    wood.setColorAt(stop, color);
  painter.fillRect(QRectF(0, floorTop_, width(), height() - floorTop_), wood);

  // Converts floor coordinates to screen coordinates. In this perspective, lines leading away from the user
  // converge above the far edge of the floor.
  const auto at = [&](double x, double down) {
    return QPointF(width() / 2 + x * scale_ * (290 + down) / 1551, floorTop_ + down * scale_);
  };
  const double end = (height() - floorTop_) / scale_;
  for (int board = -30; board <= 30; ++board) {
    painter.setPen(QPen(board % 2 ? QColor(0, 0, 0, 51) : QColor(255, 220, 180, 18), 3));
    painter.drawLine(at(board * 130, 0), at(board * 130, end));
  }

  constexpr double kSide = 848, kNear = 660, kFar = 70;
  QLinearGradient lane(0, floorTop_, 0, floorTop_ + 830 * scale_);
  lane.setColorAt(0, QColor(52, 96, 190, 242));
  lane.setColorAt(1, QColor(24, 40, 92, 204));
  painter.setPen(QPen(QColor(255, 255, 255, 191), 9 * scale_));
  painter.setBrush(lane);
  painter.drawPolygon(QPolygonF{at(-kSide, kFar), at(kSide, kFar), at(kSide, kNear), at(-kSide, kNear)});
  painter.setBrush(Qt::NoBrush);
  const double reach = at(kSide, kNear).x() - width() / 2;
  painter.drawArc(QRectF(width() / 2 - reach, at(0, kNear).y() - reach * 0.34, 2 * reach, reach * 0.68),
                  180 * 16, 180 * 16);
  painter.drawLine(QPointF(0, at(0, kFar).y()), QPointF(width(), at(0, kFar).y()));

  painter.fillRect(QRectF(0, floorTop_ - 64 * scale_, width(), 66 * scale_), QColor("#0d1736"));
  painter.fillRect(QRectF(0, floorTop_ - 66 * scale_, width(), 5), QColor(0, 229, 255, 140));
}

void Court::DrawLamps(QPainter& painter) const {
  for (const auto& [x, turn] : {std::pair(0.08, -22.0), {0.92, 22.0}}) {
    painter.save();
    painter.translate(x * width(), rail_ - 60);
    painter.rotate(turn);
    Floodlight::Draw(&painter, {660, 1150 * scale_}, Qt::white, 0.5);
    painter.restore();
  }
  const double glow = 2.9 * unit_;
  painter.save();
  painter.translate(width() / 2, floorTop_ + 1.2 * unit_);
  painter.scale(1, 0.5);
  painter.fillRect(QRectF(-glow, -glow, 2 * glow, 2 * glow),
                   Glow::Light({}, glow, QColor(255, 236, 205, 90)));
  painter.restore();
  QLinearGradient dusk(0, height() - 420, 0, height());
  dusk.setColorAt(0, QColor(5, 7, 15, 0));
  dusk.setColorAt(1, QColor(5, 7, 15, 200));
  painter.fillRect(QRectF(0, height() - 420, width(), 420), dusk);

  QLinearGradient steel(0, rail_, 0, rail_ + 26);
  steel.setColorAt(0, "#8fa0cc");
  steel.setColorAt(1, "#2c3a66");
  painter.fillRect(QRectF(0, rail_, width(), 26), steel);
  for (double x = 24; x < width(); x += 60) painter.fillRect(QRectF(x, rail_ + 9, 26, 8), QColor("#0b1020"));
  for (const double x : {0.08, 0.92}) {
    QRadialGradient shine(QPointF(x * width(), rail_ + 28), 130);
    for (const auto& [stop, alpha] : {std::pair(0.0, 255), {0.16, 190}, {0.4, 50}, {1.0, 0}})
      shine.setColorAt(stop, QColor(255, 255, 255, alpha));
    painter.fillRect(QRectF(x * width() - 130, rail_ - 102, 260, 260), shine);
  }
}

void Fans::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  const double factor = unit_ / 262;
  painter->scale(factor, factor);
  const QColor tones[] = {"#24407f", "#1d3468", "#2b4c94"};
  for (int seat = 0; seat * 96 < width() / factor + 96; ++seat) {
    const int seed = seat + 40 * row_;
    const double x = seat * 96 + row_ * 48 + 26 * FixedRandom(seed), y = 92 + 34 * FixedRandom(seed + 9);
    QColor tone = tones[int(3 * FixedRandom(seed + 70))];
    if (row_) tone = tone.darker(125);
    painter->setBrush(tone);
    painter->setPen(Qt::NoPen);
    painter->drawEllipse(QPointF(x, y), 22, 24);
    painter->drawRoundedRect(QRectF(x - 36, y + 26, 72, height() / factor), 26, 26);
    painter->setPen(QPen(tone, 17, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    for (const int side : {-1, 1}) {
      const QPointF hand(x + side * (44 + 12 * FixedRandom(seed + side + 5)),
                         y - 58 - 26 * FixedRandom(seed * 3 + side));
      painter->drawPolyline(QPolygonF{{x + side * 26.0, y + 44}, {x + side * 48.0, y + 4}, hand});
    }
  }
}
