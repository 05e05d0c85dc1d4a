#include "shell/ui/pack_wrapper.h"

#include <QCache>
#include <QPainter>

#include "art/art.h"

// The store shows many identical wrappers, so the images are cached.
void PackWrapper::paint(QPainter* painter) {
  static QCache<QString, QImage> drawn(16);
  const QSize dots = textureSize();
  const QString key = QStringList{upper_.name(), lower_.name(), QString::number(dots.width()),
                                  QString::number(dots.height()), title_}
                          .join(' ');
  if (!drawn.contains(key)) {
    auto* image = new QImage(dots, QImage::Format_ARGB32_Premultiplied);
    image->fill(Qt::transparent);
    QPainter brush(image);
    brush.setRenderHint(QPainter::Antialiasing);
    brush.scale(dots.width() / width(), dots.height() / height());
    DrawPack(brush, boundingRect(), upper_, lower_, 0, title_, 0);
    brush.end();
    drawn.insert(key, image);
  }
  painter->drawImage(boundingRect(), *drawn[key]);
}
