#include "cardhunter/capture_ring.h"

#include <QPainter>

CaptureRing::CaptureRing(QQuickItem* parent) : Drawing(parent) { setImplicitSize(1060, 1060); }

void CaptureRing::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->scale(width() / 1060, height() / 1060);
  painter->translate(530, 530);
  const auto ring = [&](double radius, double width, QColor color, double alpha) {
    color.setAlphaF(float(alpha));
    painter->setPen(QPen(color, width));
    painter->drawEllipse(QPointF(), radius, radius);
  };
  QRadialGradient gradient({}, 530);
  QColor transparent = glow_;
  transparent.setAlpha(0);
  gradient.setColorAt(0.55, glow_);
  gradient.setColorAt(1, transparent);
  painter->setPen(Qt::NoPen);
  painter->setBrush(gradient);
  painter->drawEllipse(QPointF(), 530, 530);
  painter->setBrush(Qt::NoBrush);
  if (!isLit_) {
    ring(470, 26, color_, 0.12);
    ring(470, 8, color_, 0.7);
    return;
  }
  ring(500, 60, color_, 0.16);
  ring(480, 40, color_, 0.3);
  ring(470, 24, color_, 1);
  ring(470, 6, "#ecfff4", 0.85);
}
