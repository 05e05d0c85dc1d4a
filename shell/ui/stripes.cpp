#include "shell/ui/stripes.h"

#include <QPainter>
#include <QPainterPath>

Stripes::Stripes(QQuickItem* parent) : Drawing(parent) {
  setOpacity(0.05);
  sharpness = 0.35;
}

void Stripes::paint(QPainter* painter) {
  const double fall = height() * 0.53, thickness = step_ * 0.4;
  QPainterPath surface, light;
  surface.addRoundedRect(0, 0, width(), height(), radius_, radius_);
  for (double x = step_ * 0.2; x < width() + fall; x += step_)
    light.addPolygon(
        QPolygonF({{x, 0}, {x + thickness, 0}, {x + thickness - fall, height()}, {x - fall, height()}}));
  painter->fillPath(surface.intersected(light), color_);
}
