#pragma once
#include <QImage>
#include <QTransform>

// Paints the ground of the map in perspective, for software rendering. Painting runs on several threads and
// processes several color channels at once, so that the map moves smoothly.

// A map image, prepared by MipmapsOf(), and the area that it shows, in meters.
struct GroundImage {
  QList<QImage> mipmaps;
  QRectF area;
};

// Returns the image and its mipmaps, each half the size of the one before.
QList<QImage> MipmapsOf(QImage image);
// Returns an image of the ground as seen on the screen. `screenToGround` maps pixels to meters. `close` is a
// more detailed image of a part of the ground; without it, `close.mipmaps` is empty.
QImage PaintGround(const QSize& size, const QTransform& screenToGround, const GroundImage& wide,
                   const GroundImage& close);
