#include "cardhunter/held_covers.h"

#include <QPainter>

#include "shell/ui/glow.h"

HeldCovers::HeldCovers(QQuickItem* parent) : CoverBase(parent) { setImplicitSize(1536, 700); }

void HeldCovers::paint(QPainter* painter) {
  painter->scale(width() / 1536, height() / 700);
  painter->save();
  painter->translate(1280, 556);
  painter->rotate(10);
  painter->setOpacity(0.4);
  Draw(painter, {-190, -266, 380, 532}, !isHard_);
  painter->restore();
  const QColor shine = isHard_ ? QColor(255, 157, 48, 120) : QColor(53, 208, 127, 120);
  painter->fillRect(QRectF(68, 0, 1400, 700), Glow::Light({768, 420}, 620, shine));
  painter->setOpacity(isEmpty_ ? 0.35 : 1);
  Draw(painter, {448, 14, 640, 896}, isHard_);
}
