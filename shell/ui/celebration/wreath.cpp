#include "shell/ui/celebration/wreath.h"

#include <QPainter>
#include <QPainterPath>

namespace {

struct Metal {
  QColor light, tone, shade;
};

Metal MetalOf(int rank) {
  switch (rank) {
    case 0:
    case 1:
      return {"#fff6c2", "#f99d30", "#9a4a05"};
    case 2:
      return {"#ffffff", "#c3cde6", "#56628a"};
    case 3:
      return {"#ffdcb8", "#c8793a", "#6b3410"};
    default:
      return {"#c9d4f2", "#8090ba", "#39456d"};
  }
}

QLinearGradient Shine(const Metal& metal, double top, double bottom) {
  QLinearGradient shine(0, top, 0, bottom);
  shine.setColorAt(0, Qt::white);
  shine.setColorAt(0.2, metal.light);
  shine.setColorAt(0.52, metal.tone);
  shine.setColorAt(0.54, metal.light);
  shine.setColorAt(1, metal.tone);
  return shine;
}

}  // namespace

Wreath::Wreath(QQuickItem* parent) : Drawing(parent) { setImplicitSize(300, 300); }

void Wreath::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->setPen(Qt::NoPen);
  const Metal metal = MetalOf(rank_);
  const double size = qMin(width(), height());
  // Ten pairs of leaves on each side, getting smaller toward the gap at the top.
  for (const int side : {1, -1}) {
    for (int leaf = 0; hasLeaves_ && leaf < 10; ++leaf) {
      painter->save();
      painter->translate(boundingRect().center());
      painter->rotate(side * (176 - leaf * 15.5));
      const double length = size * (0.2 - leaf * 0.008);
      for (const bool isInside : {false, true}) {
        painter->save();
        painter->translate(0, -size * (isInside ? 0.39 : 0.45));
        painter->rotate(side * (isInside ? 14 : -34));
        QLinearGradient light(-length / 2, 0, length / 2, 0);
        light.setColorAt(0, isInside ? metal.tone : metal.light);
        light.setColorAt(1, isInside ? metal.shade : metal.tone);
        painter->setBrush(light);
        QPainterPath shape({-length / 2, 0});
        shape.quadTo(0, -length * 0.3, length / 2, 0);
        shape.quadTo(0, length * 0.3, -length / 2, 0);
        painter->drawPath(shape);
        painter->restore();
      }
      painter->restore();
    }
  }
  if (!rank_ || !hasNumber_) return;
  const QString number = QString::number(rank_);
  QFont font("Bebas Neue");
  font.setPixelSize(qMax(1, int(size * (number.size() > 2 ? 0.36 : number.size() > 1 ? 0.52 : 0.74))));
  QPainterPath shape;
  shape.addText(0, 0, font, number);
  // Adds an outline to make the number bolder.
  shape = shape.united(QPainterPathStroker(QPen(Qt::black, size * 0.025)).createStroke(shape));
  const QRectF box = shape.boundingRect();
  shape.translate(boundingRect().center() - box.center());
  const double edge = size * 0.009;
  for (int depth = 3; depth > 0; --depth)
    painter->fillPath(shape.translated(depth * edge, depth * edge), metal.shade);
  const QRectF face = shape.boundingRect();
  painter->fillPath(shape, Shine(metal, face.top(), face.bottom()));
}
