#include "store/beams.h"

#include <QPainter>
#include <cmath>

void Beams::paint(QPainter* painter) {
  const QPointF middle = boundingRect().center();
  const double reach = width() / 2;
  const auto light = [&](double strength) {
    QRadialGradient gradient(middle, reach);
    for (double way = 0; way <= 1; way += 0.125) {  // it fades as light does, not evenly
      QColor colour = color_;
      colour.setAlphaF(float(strength * color_.alphaF() * (1 - way) * (1 - way)));
      gradient.setColorAt(way, colour);
    }
    return gradient;
  };
  painter->fillRect(boundingRect(), light(0.9));
  painter->setRenderHint(QPainter::Antialiasing);
  painter->setPen(Qt::NoPen);
  for (int i = 0; i < count_; ++i) {
    const double angle = 2 * M_PI * (i + 0.2 * (i % 2)) / count_,
                 half = M_PI / count_ * (0.25 + 0.13 * (i * 7 % 4));
    const auto edge = [&](double at) { return middle + reach * 1.5 * QPointF(std::cos(at), std::sin(at)); };
    painter->setBrush(light(0.6 + 0.2 * (i % 3)));
    painter->drawPolygon(QPolygonF{middle, edge(angle - half), edge(angle + half)});
  }
}
