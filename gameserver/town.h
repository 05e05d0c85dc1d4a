#pragma once
#include <QImage>

#include "gameserver/core/http_server.h"

// Draws the street map for the card hunt: an endless made-up town. Each place always looks the same, so
// neighboring map tiles fit together.
class Town {
 public:
  // The map tile is centered on the given position. Degrees of longitude and latitude are treated as equally
  // long, even far from the equator.
  static HttpReply Answer(const QMap<QString, QString>& query);  // handles a request for a map tile
  static QImage Draw(double latitude, double longitude, double metersPerPixel, QSize imageSize);
};
