#include "contests/contest_floor.h"

#include <cmath>

#include "art/art.h"
#include "shell/ui/celebration/floodlight.h"

void ContestFloor::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  QLinearGradient background(0, 0, 0, height());
  background.setColorAt(0, "#0b1020");
  background.setColorAt(0.34, "#1c1620");
  background.setColorAt(0.86, "#7a4720");
  background.setColorAt(1, Palette::night);
  painter->fillRect(boundingRect(), background);
  painter->translate(width() / 2, 0);

  // The floorboards converge at a vanishing point above the top edge.
  const double farEnd = centerY_ - 460, vanishingY = -166;
  painter->setPen(QPen(QColor(0, 0, 0, 56), 5));
  for (int board = -14; board <= 14; ++board) {
    const double slope = std::tan(board * 6 * M_PI / 180);
    painter->drawLine(QPointF(slope * (farEnd - vanishingY), farEnd),
                      QPointF(slope * (height() - vanishingY), height()));
  }
  painter->save();
  painter->translate(0, centerY_);
  painter->scale(1, 0.56);
  painter->setPen(QPen(QColor(255, 255, 255, 192), 12));
  painter->setBrush(QColor(255, 217, 160, 40));
  painter->drawEllipse(QPointF(), 635, 635);
  painter->setPen(QPen(QColor(255, 255, 255, 112), 10));
  painter->setBrush(QColor(200, 121, 46, 80));
  painter->drawEllipse(QPointF(), 210, 210);
  painter->restore();

  struct Lamp {
    double x, y, angle, width, length;
    QColor color;
    double strength;
  };
  for (const Lamp& lamp :
       {Lamp{-728, -16, -30, 900, 1500, "#fff3d6", 0.26}, Lamp{728, -16, 30, 900, 1500, "#fff3d6", 0.26},
        Lamp{0, 134, 0, 620, 1060, Palette::cyan, hasSpotlight_ ? 0.34 : 0}}) {
    painter->save();
    painter->translate(lamp.x, lamp.y);
    painter->rotate(lamp.angle);
    Floodlight::Draw(painter, {lamp.width, lamp.length}, lamp.color, lamp.strength);
    painter->restore();
  }
}

void PositionOutline::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  const double unit = width() / 432;
  painter->scale(unit, unit);
  painter->save();
  painter->translate(216, 465);
  painter->scale(1, 0.3);
  painter->setPen(isFilled_ ? QPen(Qt::NoPen)
                            : QPen(isInFront_ ? Palette::cyan : QColor(255, 255, 255, 96), 12));
  painter->setBrush(isFilled_    ? QColor(53, 208, 127, 144)
                    : isInFront_ ? QColor(0, 229, 255, 80)
                                 : QColor(0, 0, 0, 80));
  painter->drawEllipse(QPointF(), 205, 205);
  painter->restore();
  if (isFilled_) return;

  const QColor textColor = isInFront_ ? Palette::cyan : QColor("#dfe6ff");
  painter->setPen(QPen(isInFront_ ? Palette::cyan : QColor("#8fa0cc"), isInFront_ ? 8 : 10));
  painter->setBrush(isInFront_ ? QColor(4, 32, 48, 176) : QColor(16, 24, 48, 192));
  const QRectF frame(55, 5, 322, 455);
  painter->drawRoundedRect(frame, 23, 23);
  if (!isInFront_)
    return DrawCaptionText(*painter, frame, name_, name_.size() > 2 ? 108 : 150, textColor, Qt::AlignCenter);
  DrawCaptionText(*painter, frame.adjusted(10, 60, -10, -140), name_, name_.size() > 2 ? 130 : 190, textColor,
                  Qt::AlignCenter);
  DrawCaptionText(*painter, frame.adjusted(16, 300, -16, -60), "SELECT MAX  1  " + name_, 46, textColor,
                  Qt::AlignCenter);
}

void PositionLabel::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->setPen(QPen(Palette::night, 5));
  painter->setBrush(Palette::green);
  const QRectF pill = boundingRect().adjusted(3, 3, -3, -3);
  painter->drawRoundedRect(pill, pill.height() / 2, pill.height() / 2);
  DrawCaptionText(*painter, pill.adjusted(8, 2, -8, 0), name_, pill.height() * 0.8, Palette::night,
                  Qt::AlignCenter);
}

void BudgetLamps::paint(QPainter* painter) {
  if (budget_ <= 0) return;
  painter->setRenderHint(QPainter::Antialiasing);
  painter->setPen(Qt::NoPen);
  const double step = qMin(width() / budget_, 90.0), gap = qMin(10.0, step * 0.25);
  painter->translate((width() - step * budget_ + gap) / 2, 0);
  for (int lamp = 0; lamp < budget_; ++lamp) {
    painter->setBrush(lamp >= lit_        ? QColor("#1c2540")
                      : lamp < remaining_ ? Palette::sun
                                          : QColor(Qt::white));
    painter->drawRoundedRect(QRectF(lamp * step, 0, step - gap, height()), 8, 8);
  }
}
