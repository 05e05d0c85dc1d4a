#pragma once
#include <QColor>
#include <QImage>
#include <QMatrix4x4>

#include "engine/frames.h"
#include "engine/location.h"
#include "engine/node.h"

// The ground of the map, below the horizon. Shows images from the map service in perspective, as seen by the
// map's camera. Until the first image has loaded, the ground is a plain color.
class MapGround : public Node {
  Q_OBJECT
  QML_ELEMENT
  // Matrix that lays an item on the ground, with one unit per meter.
  Q_PROPERTY(QMatrix4x4 groundTransform MEMBER groundTransform_ WRITE SetGroundTransform)
  Q_PROPERTY(QColor plain MEMBER plain_ WRITE SetPlain)
  Q_PROPERTY(double day MEMBER day_ WRITE SetDay)  // amount of daylight, from 0 (images look as loaded) to 1
  Q_PROPERTY(QColor veil MEMBER veil_ WRITE SetVeil)  // color blended over the images

 public:
  // An image from the map service. One covers everything in view, another shows more detail near the user.
  struct MapTile {
    int zoom, size;
    double meters;  // width and height of the area that the image covers
    // Centers of the requested and of the visible image; the initial value is the North Pole, far from any
    // user.
    GeoPoint wanted = {90, 0}, middle = {};
    QByteArray data = {};  // the requested image as a file, once it has loaded
    // The visible image. If there is no graphics card, smaller versions follow, each half as large as the one
    // before.
    QList<QImage> picture = {};
    Frames::Id again = 0;
  };

  explicit MapGround(QQuickItem* parent = nullptr);
  // Loads the image around this position, which is also the origin of the `lying` matrix. Until it has
  // loaded, the previous image stays where it is. Retries if loading fails.
  void Load(GeoPoint center);

 protected:
  QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

 private:
  void SetGroundTransform(const QMatrix4x4& groundTransform);
  void SetPlain(const QColor& plain);
  void SetDay(double day);
  void SetVeil(const QColor& veil);
  void UpdateLight();
  void UpdateCloseTile();
  void RequestTile(MapTile& sheet, GeoPoint middle);
  void DecodeTile(MapTile& sheet);
  void Show(MapTile& sheet, const QList<QImage>& picture);
  QRectF TileArea(const MapTile& sheet) const;

  QMatrix4x4 groundTransform_;
  QColor plain_{"#2a4a78"};
  GeoPoint center_;
  MapTile wide_{15, 1280, 3057.48}, close_{17, 960, 573.28};
  double day_ = 0;
  QColor veil_ = Qt::transparent;
  double shown_ = 0;  // opacity of the images, which fade in
};
