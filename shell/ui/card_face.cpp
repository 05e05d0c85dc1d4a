#include "shell/ui/card_face.h"

#include <QCache>
#include <QQuickWindow>

#include "api/models/card.h"
#include "engine/background.h"
#include "engine/stage.h"

namespace {

QString KeyOf(const CardArt& art, int width) {
  return QStringLiteral("%1 %2 %3 %4 %5 %6 ")
             .arg(width)
             .arg(art.team.id)
             .arg(art.player)
             .arg(art.rating)
             .arg(art.pattern)
             .arg(art.kind) +
         art.limit + art.name + art.position + art.team.name;
}

QImage Draw(const CardArt& art, int width) {
  QImage image = NewPicture(width, width * 7 / 5);
  QPainter painter(&image);
  DrawCard(painter, image.rect(), art);
  return image;
}

}  // namespace

CardFace::CardFace(QQuickItem* parent) : Tappable(parent) {
  connect(Stage::Get()->Canvas(), &QQuickItem::scaleChanged, this, &QQuickItem::polish);
}

void CardFace::Show(const Card& card) {
  count = card.CardCount();
  Show(CardArt(card));
  image->Load(card.thumb_image_url);
}

void CardFace::ShowSample(int number) {
  sample_ = number;
  Show(CardArt::Sample(number));
}

void CardFace::Show(const CardArt& art) {
  art_ = art;
  drawn_ = {};
  polish();  // before the next frame, when its size is known
  emit changed();
}

void CardFace::geometryChange(const QRectF& now, const QRectF& before) {
  Tappable::geometryChange(now, before);
  if (now.width() != before.width()) polish();
}

void CardFace::updatePolish() {
  static QCache<QString, Sprite> known(64 << 10);  // in KB
  const int request = ++*latest_;
  if (!art_ || !image->GetSprite().IsNull() || width() <= 0 || !window()) return;
  const int dots = qCeil(width() * Stage::Get()->Dots());
  const QString key = KeyOf(*art_, dots);
  const auto show = [this](const Sprite& sprite) {
    drawn_ = sprite;
    emit changed();
  };
  if (const Sprite* sprite = known.object(key)) return show(*sprite);
  InBackground(
      this,
      [latest = latest_, request, art = *art_, dots] {
        return *latest == request ? Draw(art, dots) : QImage();
      },
      [this, request, key, show](const QImage& image) {
        if (image.isNull()) return;
        const Sprite sprite(image);
        known.insert(key, new Sprite(sprite), int(image.sizeInBytes() >> 10));
        if (request == *latest_) show(sprite);
      });
}
