#include "trading/tc_card_cell.h"

#include <QtMath>

#include "engine/stage.h"
#include "shell/ui/drawn_card.h"

void TCCardCell::SetData(const Card& card) {
  card_ = card;
  card_.haveIt = true;  // nothing is dimmed in a trade
  setObjectName(card.Card_Full_Name());
  Load(card.thumb_image_url);
  polish();
  emit filled();
}

void TCCardCell::geometryChange(const QRectF& now, const QRectF& before) {
  RemoteImageBehaviour::geometryChange(now, before);
  if (now.width() != before.width()) polish();
}

void TCCardCell::updatePolish() {
  ++*latestDrawing_;
  if (width() <= 0 || card_.card_meta_id.isEmpty() || !card_.thumb_image_url.isEmpty()) return;
  DrawnCard(this, CardArt(card_), qCeil(width() * Stage::Get()->Dots()), false, latestDrawing_,
            [this](const Sprite& sprite) { SetSprite(sprite); });
}
