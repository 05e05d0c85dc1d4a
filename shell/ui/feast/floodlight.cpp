#include "shell/ui/feast/floodlight.h"

#include <QPainter>
#include <cmath>

Floodlight::Floodlight(QQuickItem* parent) : Drawing(parent) {
  setTransformOrigin(Top);
  setImplicitSize(700, 900);
  sharpness = 0.25;
}

// Cones in one another, so that it is softer at its edges, and a light that fades on its way.
void Floodlight::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->setPen(Qt::NoPen);
  constexpr int kCones = 8;
  QColor colour = color_;
  QLinearGradient light(0, 0, 0, height());
  colour.setAlphaF(float(strength_ / kCones * 1.6));
  light.setColorAt(0, colour);
  colour.setAlphaF(0);
  light.setColorAt(1, colour);
  painter->setBrush(light);
  const double middle = width() / 2, lamp = width() * 0.05;
  for (int cone = 1; cone <= kCones; ++cone) {
    const double wide = middle * std::pow(double(cone) / kCones, 0.8);
    painter->drawPolygon(QPolygonF{
        {middle - lamp, 0}, {middle + lamp, 0}, {middle + wide, height()}, {middle - wide, height()}});
  }
}
