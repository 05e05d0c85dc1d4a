#include "shell/ui/stripes.h"

#include <QPainter>

Stripes::Stripes(QQuickItem* parent) : Drawing(parent) {
  setOpacity(0.05);
  sharpness = 0.35;
}

void Stripes::paint(QPainter* painter) {
  // A gradient that repeats across the stripes. The short color transitions antialias the stripes' edges.
  constexpr double kSlant = 0.53, kThickness = 0.4, kEdge = 0.02;
  const QPointF start(step_ * 0.2, 0), period = QPointF(1, kSlant) * step_ / (1 + kSlant * kSlant);
  QLinearGradient stripes(start, start + period);
  stripes.setSpread(QGradient::RepeatSpread);
  QColor gap = color_;
  gap.setAlpha(0);
  stripes.setStops(
      {{0, color_}, {kThickness - kEdge, color_}, {kThickness, gap}, {1 - kEdge, gap}, {1, color_}});
  painter->setPen(Qt::NoPen);
  painter->setBrush(stripes);
  // Qt would paint more than 95 rows of pixels on several threads, and waking them takes longer than
  // painting.
  constexpr int kRows = 90;
  const double part = kRows * height() / qMax(1, textureSize().height());
  for (double y = 0; y < height(); y += part) {
    painter->setClipRect(QRectF(0, y, width(), part));
    painter->drawRoundedRect(boundingRect(), radius_, radius_);
  }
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
