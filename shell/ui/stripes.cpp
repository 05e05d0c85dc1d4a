#include "shell/ui/stripes.h"

#include <QPainter>
#include <QPainterPath>

Stripes::Stripes(QQuickItem* parent) : Drawing(parent) {
  setOpacity(0.05);
  sharpness = 0.35;
}

void Stripes::paint(QPainter* painter) {
  const double slant = height() * 0.53, thickness = step_ * 0.4;
  QPainterPath surface, stripes;
  surface.addRoundedRect(0, 0, width(), height(), radius_, radius_);
  for (double x = step_ * 0.2; x < width() + slant; x += step_)
    stripes.addPolygon(
        QPolygonF({{x, 0}, {x + thickness, 0}, {x + thickness - slant, height()}, {x - slant, height()}}));
  // For a translucent color, Qt would use several threads, and waking them takes longer than painting. For a
  // vertical gradient, it doesn't.
  QLinearGradient color({}, {0, height()});
  color.setColorAt(0, color_);
  color.setColorAt(1, color_);
  painter->fillPath(surface.intersected(stripes), color);
}

StripedBackground::StripedBackground(QQuickItem* parent) : Stripes(parent) {
  setOpacity(1);
  sharpness = 1;
  color_.setAlphaF(0.08f);
}

void StripedBackground::paint(QPainter* painter) {
  QLinearGradient colors({}, isAcross_ ? QPointF(width(), 0) : QPointF(0, height()));
  colors.setColorAt(0, from_);
  colors.setColorAt(1, to_);
  painter->setPen(Qt::NoPen);
  painter->setBrush(colors);
  painter->drawRoundedRect(boundingRect(), radius_, radius_);
  Stripes::paint(painter);
}
