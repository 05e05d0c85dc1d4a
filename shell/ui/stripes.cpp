#include "shell/ui/stripes.h"

#include <QPainter>
#include <QPainterPath>

Stripes::Stripes(QQuickItem* parent) : QQuickPaintedItem(parent) {
  setOpacity(0.05);
  connect(this, &Stripes::changed, this, [this] { update(); });
}

void Stripes::paint(QPainter* painter) {
  constexpr double kSlope = 0.53;  // sideways for each step down
  const double fall = height() * kSlope;
  QPainterPath surface, light;
  surface.addRoundedRect(0, 0, width(), height(), radius_, radius_);
  for (double x = step_ * 0.2; x < width() + fall; x += step_)
    light.addPolygon(
        QPolygonF({{x, 0}, {x + step_ * 0.4, 0}, {x + step_ * 0.4 - fall, height()}, {x - fall, height()}}));
  painter->setRenderHint(QPainter::Antialiasing);
  painter->fillPath(surface.intersected(light), Qt::white);
}

void Stripes::geometryChange(const QRectF& now, const QRectF& before) {
  QQuickPaintedItem::geometryChange(now, before);
  // Soft shapes need no more dots than a phone's window has.
  if (now.size() != before.size()) setTextureSize((now.size() / 2.5).toSize());
}
