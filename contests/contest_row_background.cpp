#include "contests/contest_row_background.h"

#include <QPainter>
#include <QPainterPath>

#include "shell/ui/celebration/floodlight.h"

void ContestRowBackground::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  QPainterPath edge;
  edge.addRoundedRect(boundingRect(), 40, 40);
  QLinearGradient wall(0, 0, width(), 0);
  wall.setColorAt(0, shade_);
  wall.setColorAt(1, light_);
  painter->fillPath(edge, wall);

  painter->setClipPath(edge);
  const QPointF center(width() * 0.72, height() * 0.77);
  painter->setPen(QPen(QColor(255, 255, 255, 36), 7));
  painter->setBrush(QColor(255, 255, 255, 20));
  painter->drawEllipse(center, width() * 0.263, width() * 0.095);
  painter->setBrush(Qt::NoBrush);
  painter->drawEllipse(center, width() * 0.104, width() * 0.037);
  for (const int side : {-1, 1}) {
    painter->save();
    painter->translate(center.x() + side * width() * 0.21, -30);
    painter->rotate(side * 26);
    Floodlight::Draw(painter, {width() * 0.48, 900}, "#fff3d6", 0.3);
    painter->restore();
  }
}
