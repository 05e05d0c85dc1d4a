#include "shell/ui/cover.h"

#include <QPainter>

#include "art/art.h"

void CoverBase::paint(QPainter* painter) { Draw(painter, boundingRect(), isHard_); }

void CoverBase::Draw(QPainter* painter, const QRectF& where, bool isHard) const {
  painter->save();
  painter->setRenderHint(QPainter::Antialiasing);
  painter->translate(where.topLeft());
  const double unit = where.width() / 450, width = 450, height = where.height() / unit;
  painter->scale(unit, unit);

  // Small covers get a proportionally thicker frame, so that it stays visible.
  const double rim = qMax(isHard ? 26.0 : 8.0, (isHard ? 7.0 : 5.0) / unit);
  QColor pane =
      isHard ? QColor(250, 173, 64) : QColor::fromRgbF(float(0.4 * light_), float(0.9 + 0.1 * light_), 0.9f);
  pane.setAlphaF(float(tint_ * (isHard ? 0.2 + 0.12 * light_ : 0.16 + 0.14 * light_)));
  QColor frame = isHard ? Palette::gold : light_ > 0 ? QColor("#f0fff8") : QColor(200, 246, 255, 208);
  if (isOnWhite_) {
    pane = isHard ? "#fff0d8" : "#c8eefc";
    if (!isHard) frame = "#58a8d0";
  }
  painter->setBrush(pane);
  painter->setPen(QPen(frame, rim));
  const QRectF edge = QRectF(0, 0, width, height).adjusted(rim / 2, rim / 2, -rim / 2, -rim / 2);
  painter->drawRoundedRect(edge, 34 - rim / 2, 34 - rim / 2);

  painter->setPen(Qt::NoPen);
  painter->setBrush(QColor(255, 255, 255, 44));
  for (const auto& [x, wide] : {std::pair(72.0, 45.0), {130.0, 11.0}})
    painter->drawRoundedRect(QRectF(x, height * 0.07, wide, height * 0.84), wide / 2, wide / 2);
  if (isHard) {  // highlight on the frame
    painter->fillRect(QRectF(34, rim * 0.3, width - 68, 5), QColor(255, 240, 192, 144));
  } else {  // seam of the plastic sleeve
    painter->fillRect(QRectF(rim, height * 0.945, width - 2 * rim, 5), QColor(232, 255, 246, 112));
  }
  painter->restore();
}
