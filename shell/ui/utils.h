#pragma once
#include <QDateTime>

// The card skills that battles compare. The server uses the same names.
enum class ECardParameter { speed, skill, power, hands, strength, none };

class Utils {
 public:
  // These return a skill's display name, given its enum value or its short key, such as "skl". Empty if
  // unknown.
  static QString GetCardParamterFormatedString(ECardParameter parameter);
  static QString GetShortKeyCardParameter(const QString& shortKey);

  // These return the distance between two locations. Latitude and longitude are in degrees.
  static float getDistanceFromLatLonInKm(float lat1, float lon1, float lat2, float lon2);
  static float getDistanceFromLatLonInMetres(float lat1, float lon1, float lat2, float lon2) {
    return getDistanceFromLatLonInKm(lat1, lon1, lat2, lon2) * 1000;
  }

  static QDateTime UnixTimeStampToDateTime(qint64 seconds) { return QDateTime::fromSecsSinceEpoch(seconds); }
};
