#include "store/beams.h"

#include <QPainter>
#include <cmath>

#include "shell/ui/glow.h"

void Beams::paint(QPainter* painter) {
  const QPointF middle = boundingRect().center();
  const double reach = width() / 2;
  const auto light = [&](double strength) {
    QColor colour = color_;
    colour.setAlphaF(float(strength * color_.alphaF()));
    return Glow::Light(middle, reach, colour);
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
