#include "trading/auctions/auction_background.h"

#include <QPainter>
#include <QPainterPath>

#include "shell/ui/celebration/floodlight.h"
#include "shell/ui/glow.h"

namespace {

const QColor kLightColor("#ffe2b0");

struct Look {
  QColor near, middle, far, rim;  // gradient colors from the card outward, and the border color
  double rimWidth;
};

const Look& LookOf(AuctionBackground::Kind kind) {
  static const Look looks[] = {{"#a8472a", "#5a1d5e", "#2a1550", "#6a3f9a", 3},
                               {"#b8502a", "#6a1f66", "#331a5c", "#ffe673", 7},
                               {"#1c8a94", "#15507e", "#10264f", "#00e5ff", 5},
                               {"#5b2279", "#2d1355", "#120b28", "#a06ade", 5}};
  return looks[kind];
}

void DrawLightSpot(QPainter* painter, const QPointF& center, const QSizeF& radii, double opacity) {
  QColor light = kLightColor;
  light.setAlphaF(float(opacity));
  painter->save();
  painter->translate(center);
  painter->scale(radii.width(), radii.height());
  painter->fillRect(QRectF(-1, -1, 2, 2), Glow::Light({}, 1, light));
  painter->restore();
}

}  // namespace

void AuctionBackground::paint(QPainter* painter) {
  const bool isPage = kind_ == Page;
  const Look& look = LookOf(kind_);
  const double halfRim = look.rimWidth / 2, radius = isPage ? 78 : 44;
  QLinearGradient colors({}, isPage ? QPointF(0, height()) : QPointF(width(), 0));
  colors.setColorAt(0, isLit_ || isPage ? look.near : look.middle);
  colors.setColorAt(isPage ? 0.32 : 0.42, look.middle);
  colors.setColorAt(isPage ? 0.7 : 1, look.far);
  // On the details page, the background extends past the item on the left, right and bottom, so its border is
  // visible only at the top.
  const QRectF surface = isPage ? boundingRect().adjusted(-halfRim, halfRim, halfRim, radius)
                                : boundingRect().adjusted(halfRim, halfRim, -halfRim, -halfRim);
  QPainterPath outline;
  outline.addRoundedRect(surface, radius, radius);
  painter->setRenderHint(QPainter::Antialiasing);
  painter->fillPath(outline, colors);
  if (isLit_) {
    painter->save();
    painter->setClipPath(outline);
    if (isPage) {
      const double lampDistance = 500;  // height of the spotlight above the item's top edge
      painter->translate(card_.x(), -lampDistance);
      Floodlight::Draw(painter, {1500, lampDistance + card_.y() * 2.1}, kLightColor, 1.3);
      painter->translate(-card_.x(), lampDistance);
      DrawLightSpot(painter, card_, {540, card_.y() * 1.1}, 0.55);
      DrawLightSpot(painter, {card_.x(), card_.y() * 1.9}, {460, 130}, 0.9);
    } else {
      DrawLightSpot(painter, card_, {410, 430}, 0.75);
    }
    painter->restore();
  }
  painter->strokePath(outline, QPen(look.rim, look.rimWidth));
}
