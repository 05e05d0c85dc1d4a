#include "shell/ui/request_card_image.h"

#include <QCache>

#include "engine/background.h"
#include "engine/stage.h"

namespace {

QString CacheKey(const CardArt& art, int width, bool isBack) {
  return QStringLiteral("%1 %2 %3 %4 %5 %6 %7 %8 ")
             .arg(width)
             .arg(art.team.id)
             .arg(art.player)
             .arg(art.rating)
             .arg(art.pattern)
             .arg(art.kind)
             .arg(art.multiplier)
             .arg(isBack) +
         art.limit + art.name + art.position + art.team.name;
}

QImage DrawImage(const CardArt& art, int width, bool isBack) {
  QImage image = NewPicture(width, width * 7 / 5);
  QPainter painter(&image);
  (isBack ? DrawCardBack : DrawCard)(painter, image.rect(), art);
  return image;
}

// Room for a few screens of cards, so that scrolling back doesn't redraw them.
int KilobytesToKeep() {
  constexpr int kScreens = 4;
  const QSize window = Stage::Get()->Window()->size() * Stage::Get()->Window()->effectiveDevicePixelRatio();
  return kScreens * window.width() * window.height() / 256;
}

}  // namespace

void RequestCardImage(const QObject* owner, const CardArt& art, int width, bool isBack,
                      const std::shared_ptr<std::atomic<int>>& latest,
                      std::function<void(const Sprite&)> show) {
  static QCache<QString, Sprite> cache;
  cache.setMaxCost(KilobytesToKeep());
  const QString key = CacheKey(art, width, isBack);
  if (const Sprite* sprite = cache.object(key)) return show(*sprite);
  const int request = *latest;
  RunInBackground(
      owner, [=] { return *latest == request ? DrawImage(art, width, isBack) : QImage(); },
      [=, show = std::move(show)](const QImage& image) {
        if (image.isNull()) return;
        const Sprite sprite(image);
        cache.insert(key, new Sprite(sprite), int(image.sizeInBytes() >> 10));
        if (request == *latest) show(sprite);
      });
}
