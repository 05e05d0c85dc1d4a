#include "shell/ui/celebration/crown.h"

#include <QPainter>

Crown::Crown(QQuickItem* parent) : Drawing(parent) { setImplicitSize(120, 96); }

void Crown::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->scale(width() / 100, height() / 80);
  const QColor dark("#0b1020");
  QLinearGradient light(0, 8, 0, 72);
  light.setColorAt(0, "#fff9d8");
  light.setColorAt(1, "#ffe673");
  const QPolygonF shape{{12, 72}, {6, 24}, {30, 42}, {50, 8}, {70, 42}, {94, 24}, {88, 72}};
  painter->setPen(QPen(dark, 10, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
  painter->drawPolygon(shape);
  painter->setPen(Qt::NoPen);
  painter->setBrush(light);
  painter->drawPolygon(shape);
  painter->fillRect(QRectF(16, 58, 68, 5), dark);
}
