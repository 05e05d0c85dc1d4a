#include "packwars/battle_background.h"

#include <QPainter>

#include "shell/ui/glow.h"

static QColor Faded(QColor color, double alpha) {
  color.setAlphaF(float(alpha));
  return color;
}

void BattleBackground::paint(QPainter* painter) {
  const QColor mine = "#2f9bff", his = "#ff3f58";
  const double reach = 2 * (width() + height());
  const QRectF below(-reach, 0, 2 * reach, reach), above(-reach, -reach, 2 * reach, reach);
  painter->setRenderHint(QPainter::Antialiasing);
  painter->translate(width() / 2, line_);
  painter->rotate(tilt_);
  painter->fillRect(above, QColor("#14060f"));
  painter->fillRect(below, QColor("#081126"));
  painter->fillRect(above, Glow::Light({500, -900}, 1500, Faded(his, 0.6 * opponentLight_)));
  painter->fillRect(below, Glow::Light({-500, 1000}, 1500, Faded(mine, 0.6 * myLight_)));
  // The glow on both sides of the dividing line
  const auto rim = [&](double way, const QColor& color, double light) {
    QLinearGradient gradient(0, 0, 0, way);
    gradient.setColorAt(0, Faded(color, 0.65 * light));
    gradient.setColorAt(0.3, Faded(color, 0.2 * light));
    gradient.setColorAt(1, Faded(color, 0));
    painter->fillRect(QRectF(-reach, 0, 2 * reach, way).normalized(), gradient);
  };
  rim(-330, his, opponentLight_);
  rim(330, mine, myLight_);
  QLinearGradient edge(-900, 0, 900, 0);
  edge.setColorAt(0, his);
  edge.setColorAt(0.4, Qt::white);
  edge.setColorAt(0.6, Qt::white);
  edge.setColorAt(1, mine);
  painter->fillRect(QRectF(-reach, -6, 2 * reach, 12), edge);
}
