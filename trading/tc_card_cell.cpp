#include "trading/tc_card_cell.h"

#include <QtMath>

#include "engine/stage.h"
#include "shell/ui/request_card_image.h"

namespace {

// Draws a tag. All cards with the same tag share one image.
Sprite DrawTag(const QString& text, const QColor& color) {
  QImage image = NewPicture(192, 84);
  QPainter painter(&image);
  painter.setRenderHint(QPainter::Antialiasing);
  painter.setPen(QPen(Palette::night, 8));
  painter.setBrush(color);
  painter.drawRoundedRect(QRectF(image.rect()).adjusted(4, 4, -4, -4), 38, 38);
  DrawCaptionText(painter, image.rect(), text, 62, Palette::night, Qt::AlignCenter);
  return Sprite(image);
}

}  // namespace

TCCardCell::TCCardCell(QQuickItem* parent) : RemoteImageBehaviour(parent) {
  connect(Stage::Get()->Canvas(), &QQuickItem::scaleChanged, this, &QQuickItem::polish);
}

void TCCardCell::SetData(const Card& card, bool isAdded) {
  card_ = card;
  card_.haveIt = true;  // in a trade, cards aren't dimmed, even if the user doesn't own them
  setObjectName(card.Card_Full_Name());
  Load(card.thumb_image_url);
  static const Sprite need = DrawTag("NEED", Palette::green), added = DrawTag("ADDED", Qt::white);
  const bool hasTag = isAdded || card.IsNeeded();
  if (hasTag && !needTagObject) needTagObject = new Picture(this);
  if (hasTag) needTagObject->SetSprite(isAdded ? added : need);
  if (needTagObject) needTagObject->SetActive(hasTag);
  polish();
}

void TCCardCell::geometryChange(const QRectF& now, const QRectF& before) {
  RemoteImageBehaviour::geometryChange(now, before);
  if (now.width() != before.width()) polish();
}

void TCCardCell::updatePolish() {
  if (needTagObject) {
    const double size = qMin(qMax(96.0, width() * 0.34), width() * 0.55);
    const QSizeF tag(size, size * 84 / 192);
    needTagObject->setSize(tag);
    needTagObject->setPosition(
        {width() * tagCenter.x() - tag.width() / 2, height() * tagCenter.y() - tag.height() / 2});
  }
  ++*latestDrawing_;
  if (width() <= 0 || card_.card_meta_id.isEmpty() || !card_.thumb_image_url.isEmpty()) return;
  RequestCardImage(this, CardArt(card_), qCeil(width() * Stage::Get()->PixelsPerUnit()), false,
                   latestDrawing_, [this](const Sprite& sprite) { SetSprite(sprite); });
}
