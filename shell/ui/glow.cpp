#include "shell/ui/glow.h"

#include <QPainter>

QRadialGradient Glow::Light(const QPointF& middle, double reach, const QColor& color) {
  QRadialGradient light(middle, reach);
  for (double way = 0; way <= 1; way += 0.125) {
    QColor colour = color;
    colour.setAlphaF(float(color.alphaF() * (1 - way) * (1 - way)));
    light.setColorAt(way, colour);
  }
  return light;
}

void Glow::paint(QPainter* painter) {
  QRadialGradient light = Light({0.5, 0.5}, 0.5, color_);
  light.setCoordinateMode(QGradient::ObjectMode);
  painter->fillRect(boundingRect(), light);
}

QLinearGradient MakeLinearGradient(const QPointF& from, const QPointF& to, const QGradientStops& stops) {
  QLinearGradient fading(from, to);
  fading.setStops(stops);
  return fading;
}
