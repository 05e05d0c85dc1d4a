/*
 * Renders a wrapper into an image once and copies that image on later paints. Wrappers with the
 * same color names, title and texture size share it.
 */
#include "shell/ui/pack_wrapper.h"

#include <QCache>
#include <QPainter>

#include "art/art.h"

// The store shows many identical wrappers, so the images are cached.
void PackWrapper::paint(QPainter* painter) {
  static QCache<QString, QImage> cache(16);
  const QSize pixelSize = textureSize();
  const QString key = QStringList{upper_.name(), lower_.name(), QString::number(pixelSize.width()),
                                  QString::number(pixelSize.height()), title_}
                          .join(' ');
  if (!cache.contains(key)) {
    auto* image = new QImage(pixelSize, QImage::Format_ARGB32_Premultiplied);
    image->fill(Qt::transparent);
    QPainter imagePainter(image);
    imagePainter.setRenderHint(QPainter::Antialiasing);
    // Lets DrawPack work in item units: a 200-unit item with a 400-pixel texture gets a scale of
    // 2.
    imagePainter.scale(pixelSize.width() / width(), pixelSize.height() / height());
    DrawPack(imagePainter, boundingRect(), upper_, lower_, 0, title_, 0);
    imagePainter.end();
    // The cache now owns the image.
    cache.insert(key, image);
  }
  painter->drawImage(boundingRect(), *cache[key]);
}
