#pragma once
#include <QImage>

#include "gameserver/listener.h"

// The streets around a place, as the hunt's map shows them: a made-up town without an end. What stands where
// hangs on the place alone, so that one picture goes on where its neighbour ends.
class Town {
 public:
  // A degree is as long to the east as it is to the north. The picture's middle lies at the place.
  static HttpReply Answer(const QMap<QString, QString>& query);  // a request for the map's picture
  static QImage Draw(double latitude, double longitude, double metresPerDot, QSize dots);
};
