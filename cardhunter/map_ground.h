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
  // Matrix that lays an item flat on the ground, at one unit per meter.
  Q_PROPERTY(QMatrix4x4 groundTransform MEMBER groundTransform_ WRITE SetGroundTransform)
  Q_PROPERTY(QColor plainColor MEMBER plainColor_ WRITE SetPlainColor)
  // from 0 (images as loaded) to 1 (brightest)
  Q_PROPERTY(double daylight MEMBER daylight_ WRITE SetDaylight)
  Q_PROPERTY(QColor overlay MEMBER overlay_ WRITE SetOverlay)  // color blended over the images

 public:
  // An image from the map service. There are two: a wide one, and a more detailed one of the area near the
  // user.
  struct MapTile {
    int zoom, size;
    double meters;  // width and height of the area that the image covers
    // Centers of the requested image and the visible one. `requestedCenter` starts at the North Pole, so that
    // the user's first position always triggers a request.
    GeoPoint requestedCenter = {90, 0}, center = {};
    QByteArray data = {};  // the requested image's file contents; empty until loaded
    // The visible image. For software rendering, it is followed by its mipmaps, each half the size of the one
    // before.
    QList<QImage> images = {};
    Frames::Id retry = 0;
  };

  explicit MapGround(QQuickItem* parent = nullptr);
  // Loads the image centered on this position, which becomes the origin of `groundTransform`. The previous
  // image stays in place until the new one has loaded. Retries if loading fails.
  void Load(GeoPoint center);

 protected:
  QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

 private:
  void SetGroundTransform(const QMatrix4x4& groundTransform);
  void SetPlainColor(const QColor& plainColor);
  void SetDaylight(double daylight);
  void SetOverlay(const QColor& overlay);
  void UpdateLight();
  void UpdateCloseTile();
  void RequestTile(MapTile& tile, GeoPoint center);
  void DecodeTile(MapTile& tile);
  void Show(MapTile& tile, const QList<QImage>& images);
  QRectF TileArea(const MapTile& tile) const;

  QMatrix4x4 groundTransform_;
  QColor plainColor_{"#2a4a78"};
  GeoPoint center_;
  MapTile wideTile_{15, 1280, 3057.48}, closeTile_{17, 960, 573.28};
  double daylight_ = 0;
  QColor overlay_ = Qt::transparent;
  double imageOpacity_ = 0;  // animated from 0 to 1 when the first image has loaded
};
