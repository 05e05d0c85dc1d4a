#pragma once
#include "api/models/covers.h"
#include "api/models/response.h"

struct Properties {
  FIELD(QString, name)
  FIELD(QString, addr)
  FIELD(QString, img_url)
};

struct Geometry {
  FIELD(std::vector<double>, coordinates)  // latitude, longitude
};

// A venue where cards can be found, or a single card on the map.
struct CardHunterPoints {
  FIELD(QString, id)
  FIELD(Properties, properties)
  FIELD(Geometry, geometry)
  FIELD(float, radius)                                 // in meters
  float Reach() const { return qMax(radius, 100.F); }  // maximum distance for catching the card, in meters
  FIELD(int, limit_per_user)
  FIELD(int, issued_cards_count)  // number of cards this user has caught at this venue
  FIELD(qint64, evengt_end_time)  // milliseconds since 1970
};

struct CDSettings {
  FIELD(int, instant_radius_in_meters)
  FIELD(int, instant_time_in_sec)
};

struct CardhunterSettings : DataResponse<CDSettings> {};

struct CoverCountDetails {
  FIELD(Combo, combo)
};
