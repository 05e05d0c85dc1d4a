#include "packwars/battle_background.h"

#include <QPainter>

#include "shell/ui/glow.h"

static QColor Faded(QColor color, double alpha) {
  color.setAlphaF(float(alpha));
  return color;
}

void BattleBackground::paint(QPainter* painter) {
  const QColor myColor = "#2f9bff", opponentColor = "#ff3f58";
  const double extent = 2 * (width() + height());
  const QRectF below(-extent, 0, 2 * extent, extent), above(-extent, -extent, 2 * extent, extent);
  painter->setRenderHint(QPainter::Antialiasing);
  painter->translate(width() / 2, line_);
  painter->rotate(tilt_);
  painter->fillRect(above, QColor("#14060f"));
  painter->fillRect(below, QColor("#081126"));
  painter->fillRect(above, Glow::Light({500, -900}, 1500, Faded(opponentColor, 0.6 * opponentLight_)));
  painter->fillRect(below, Glow::Light({-500, 1000}, 1500, Faded(myColor, 0.6 * myLight_)));
  // The glow on both sides of the dividing line
  const auto drawRim = [&](double length, const QColor& color, double light) {
    QLinearGradient gradient(0, 0, 0, length);
    gradient.setColorAt(0, Faded(color, 0.65 * light));
    gradient.setColorAt(0.3, Faded(color, 0.2 * light));
    gradient.setColorAt(1, Faded(color, 0));
    painter->fillRect(QRectF(-extent, 0, 2 * extent, length).normalized(), gradient);
  };
  drawRim(-330, opponentColor, opponentLight_);
  drawRim(330, myColor, myLight_);
  QLinearGradient edge(-900, 0, 900, 0);
  edge.setColorAt(0, opponentColor);
  edge.setColorAt(0.4, Qt::white);
  edge.setColorAt(0.6, Qt::white);
  edge.setColorAt(1, myColor);
  painter->fillRect(QRectF(-extent, -6, 2 * extent, 12), edge);
}
