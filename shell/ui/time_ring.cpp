#include "shell/ui/time_ring.h"

#include <QPainter>

void TimeRing::SetRemaining(double remaining) {
  remaining = qBound(0.0, remaining, 1.0);
  if (remaining == remaining_) return;
  remaining_ = remaining;
  emit changed();
}

// Interpolates the hue, so that the color passes through yellow instead of brown.
QColor TimeRing::Tone() const {
  const double red = 355, green = 149;
  return QColor::fromHsvF(float(std::fmod(red + (green + 360 - red) * remaining_, 360) / 360), 0.75f, 0.95f);
}

void TimeRing::paint(QPainter* painter) {
  const double thickness = width() * 0.09, rim = thickness / 2 + 2;
  const QRectF circle = boundingRect().adjusted(rim, rim, -rim, -rim);
  painter->setRenderHint(QPainter::Antialiasing);
  painter->setPen(QPen(QColor(6, 11, 24, 170), thickness));
  painter->drawEllipse(circle);
  painter->setPen(QPen(Tone(), thickness, Qt::SolidLine, Qt::RoundCap));
  painter->drawArc(circle, 90 * 16, int(360 * 16 * remaining_));
}
