#pragma once
#include <QDateTime>

// The skills of a card on which battles are fought; their names are also used on the wire.
enum class ECardParameter { speed, skill, power, hands, strength, none };

class Utils {
 public:
  // What a player reads for a skill, known by its kind or by its short key ("skl"); empty for an unknown one.
  static QString GetCardParamterFormatedString(ECardParameter parameter);
  static QString GetShortKeyCardParameter(const QString& shortKey);

  // Between two places on the earth, given in degrees.
  static float getDistanceFromLatLonInKm(float lat1, float lon1, float lat2, float lon2);
  static float getDistanceFromLatLonInMetres(float lat1, float lon1, float lat2, float lon2) {
    return getDistanceFromLatLonInKm(lat1, lon1, lat2, lon2) * 1000;
  }

  static QDateTime UnixTimeStampToDateTime(qint64 seconds) { return QDateTime::fromSecsSinceEpoch(seconds); }
};
