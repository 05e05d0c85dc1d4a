#include "shell/ui/feast/floodlight.h"

#include <QPainter>
#include <cmath>

Floodlight::Floodlight(QQuickItem* parent) : Drawing(parent) {
  setTransformOrigin(Top);
  setImplicitSize(700, 900);
  sharpness = 0.25;
}

void Floodlight::paint(QPainter* painter) {
  painter->translate(width() / 2, 0);
  Draw(painter, size(), color_, strength_);
}

// Cones in one another, so that it is softer at its edges, and a light that fades on its way.
void Floodlight::Draw(QPainter* painter, const QSizeF& size, QColor color, double strength) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->setPen(Qt::NoPen);
  constexpr int kCones = 8;
  QLinearGradient light(0, 0, 0, size.height());
  color.setAlphaF(float(strength / kCones * 1.6));
  light.setColorAt(0, color);
  color.setAlphaF(0);
  light.setColorAt(1, color);
  painter->setBrush(light);
  const double lamp = size.width() * 0.05;
  for (int cone = 1; cone <= kCones; ++cone) {
    const double wide = size.width() / 2 * std::pow(double(cone) / kCones, 0.8);
    painter->drawPolygon(QPolygonF{{-lamp, 0}, {lamp, 0}, {wide, size.height()}, {-wide, size.height()}});
  }
}
