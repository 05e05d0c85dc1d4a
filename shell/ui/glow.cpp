#include "shell/ui/glow.h"

#include <QPainter>

QRadialGradient Glow::Light(const QPointF& center, double radius, const QColor& color) {
  QRadialGradient gradient(center, radius);
  for (double distance = 0; distance <= 1; distance += 0.125) {
    QColor faded = color;
    faded.setAlphaF(float(color.alphaF() * (1 - distance) * (1 - distance)));
    gradient.setColorAt(distance, faded);
  }
  return gradient;
}

void Glow::paint(QPainter* painter) {
  QRadialGradient gradient = Light({0.5, 0.5}, 0.5, color_);
  gradient.setCoordinateMode(QGradient::ObjectMode);
  painter->fillRect(boundingRect(), gradient);
}

QLinearGradient MakeLinearGradient(const QPointF& from, const QPointF& to, const QGradientStops& stops) {
  QLinearGradient gradient(from, to);
  gradient.setStops(stops);
  return gradient;
}
