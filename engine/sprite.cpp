/*
 * Decodes image files into named sprites, and looks up the app's own images by path in a cache
 * that is never emptied.
 */
#include "engine/sprite.h"

#include <QFileInfo>
#include <QHash>
#include <QImageReader>

Sprite Sprite::FromFile(const QString& path) {
  QImageReader reader(path);
  reader.setAutoTransform(true);
  return Sprite(reader.read(), QFileInfo(path).completeBaseName());
}

Sprite Sprite::FromResource(const QString& path) {
  static QHash<QString, Sprite> cache;
  auto found = cache.constFind(path);
  if (found != cache.constEnd()) return *found;
  Sprite sprite;
  for (const char* ending : {"", ".png", ".jpg"}) {
    const QString file = QStringLiteral(":/") + path + QLatin1String(ending);
    // The loop doesn't stop at a match, so if both .png and .jpg exist, the .jpg is kept.
    if (QFileInfo(file).isFile()) sprite = FromFile(file);
  }
  // The name is the last part of the path: "Images/Social/dummypic" gives "dummypic".
  if (sprite.IsNull() && drawResource) sprite = Sprite(drawResource(path), path.section(u'/', -1));
  if (sprite.IsNull()) qWarning("Image not found: %s", qPrintable(path));
  // Null sprites are stored too, so a missing path is searched for and reported only once.
  cache.insert(path, sprite);
  return sprite;
}
