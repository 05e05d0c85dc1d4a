#pragma once
#include "api/models/covers.h"
#include "api/models/response.h"

struct Properties {
  FIELD(QString, name)
  FIELD(QString, addr)
  FIELD(QString, img_url)
};

struct Geometry {
  FIELD(std::vector<double>, coordinates)  // latitude first
};

// A place where cards are found, or a card that lies about.
struct CardHunterPoints {
  FIELD(QString, id)
  FIELD(Properties, properties)
  FIELD(Geometry, geometry)
  FIELD(float, radius)                                 // metres
  float Reach() const { return qMax(radius, 100.F); }  // from so far away its card can be taken
  FIELD(int, limit_per_user)
  FIELD(int, issued_cards_count)  // to this user
  FIELD(qint64, evengt_end_time)  // milliseconds
};

struct CDSettings {
  FIELD(int, instant_radius_in_meters)
  FIELD(int, instant_time_in_sec)
};

struct CardhunterSettings : DataResponse<CDSettings> {};

struct CoverCountDetails {
  FIELD(Combo, combo)
};
