#include "shell/ui/feast/floodlight.h"

#include <QPainter>

Floodlight::Floodlight(QQuickItem* parent) : Drawing(parent) {
  setTransformOrigin(Top);
  setImplicitSize(700, 900);
  sharpness = 0.25;
}

void Floodlight::paint(QPainter* painter) {
  painter->translate(width() / 2, 0);
  Draw(painter, size(), color_, strength_);
}

// Cones in one another, so that it is soft at its edges. It begins a little below the lamp, and fades on its
// way.
void Floodlight::Draw(QPainter* painter, const QSizeF& size, QColor color, double strength) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->setPen(Qt::NoPen);
  constexpr int kCones = 14;
  QLinearGradient light(0, 0, 0, size.height());
  for (const auto& [way, share] : {std::pair(0.0, 0.0), {0.05, 0.9}, {0.12, 1.0}, {0.5, 0.45}, {1.0, 0.0}}) {
    color.setAlphaF(float(strength * share / kCones * 1.6));
    light.setColorAt(way, color);
  }
  painter->setBrush(light);
  for (int cone = 1; cone <= kCones; ++cone) {
    const double wide = size.width() / 2 * cone / kCones, lamp = wide * 0.08;
    painter->drawPolygon(QPolygonF{{-lamp, 0}, {lamp, 0}, {wide, size.height()}, {-wide, size.height()}});
  }
}
