#include "store/coin_gift.h"

#include <QPainter>
#include <QPainterPath>
#include <cmath>

#include "art/art.h"
#include "engine/dice.h"

static constexpr QSizeF kSize{696, 500};

CoinGift::CoinGift(QQuickItem* parent) : Drawing(parent) { setImplicitSize(kSize.width(), kSize.height()); }

void CoinGift::paint(QPainter* painter) {
  painter->setRenderHint(QPainter::Antialiasing);
  painter->scale(width() / kSize.width(), height() / kSize.height());
  painter->translate(348, -14);  // puts x = 0 at the center of the picture
  Dice dice(3);
  constexpr int kCoins = 13;
  for (int i = 0; i < kCoins; ++i) {
    const double angle = -M_PI * (0.1 + 0.8 * i / (kCoins - 1)), distance = dice.Between(190, 300);
    const QPointF at(std::cos(angle) * distance * 1.1, 330 + std::sin(angle) * distance);
    const double radius = dice.Between(30, 48), turn = dice.Between(-57, 57);
    DrawCoin(*painter, at, radius, turn, dice.Between(45, 95) / 100.0);
  }

  QLinearGradient paper(-172, 0, 172, 0);
  paper.setColorAt(0, "#ff7ac0");
  paper.setColorAt(0.5, "#e0459a");
  paper.setColorAt(1, "#a0206c");
  painter->fillRect(QRectF(-156, 300, 312, 40), QColor("#ffe9a0"));  // light from inside the box
  painter->fillRect(QRectF(-168, 326, 336, 176), paper);
  painter->fillRect(QRectF(-30, 326, 60, 176), Palette::sun);
  // The lid with a bow.
  painter->translate(0, 214);
  painter->rotate(-9);
  painter->fillRect(QRectF(-194, 0, 388, 66), paper);
  painter->fillRect(QRectF(-194, 0, 388, 6), QColor(255, 255, 255, 90));
  painter->fillRect(QRectF(-30, 0, 60, 66), Palette::sun);
  QPainterPath bow;
  for (const int side : {-1, 1}) {
    bow.moveTo(0, 0);
    bow.cubicTo(side * 30, -90, side * 150, -90, side * 120, -22);
    bow.cubicTo(side * 100, 4, side * 40, 0, 0, 0);
  }
  painter->strokePath(bow, QPen(Palette::sun, 22, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
}
