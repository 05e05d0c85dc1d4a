#pragma once
#include <QImage>

#include "gameserver/http_server.h"

// Draws the street map for the card hunt: an endless made-up town. What is drawn depends only on the
// position, so neighboring pictures fit together.
class Town {
 public:
  // The picture is centered on the given position. A degree of longitude is as long as a degree of latitude
  // everywhere.
  static HttpReply Answer(const QMap<QString, QString>& query);  // handles a request for a map picture
  static QImage Draw(double latitude, double longitude, double metersPerPixel, QSize imageSize);
};
