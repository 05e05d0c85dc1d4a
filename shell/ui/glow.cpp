#include "shell/ui/glow.h"

#include <QPainter>

void Glow::paint(QPainter* painter) {
  QRadialGradient light({0.5, 0.5}, 0.5);
  light.setCoordinateMode(QGradient::ObjectMode);
  // It fades as light does, not evenly.
  for (double way = 0; way <= 1; way += 0.125) {
    QColor colour = color_;
    colour.setAlphaF(float(color_.alphaF() * (1 - way) * (1 - way)));
    light.setColorAt(way, colour);
  }
  painter->fillRect(boundingRect(), light);
}
