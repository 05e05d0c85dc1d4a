#pragma once
#include "engine/device.h"

struct GeoPoint {
  // The length of a degree of latitude. Degrees of longitude get shorter toward the poles.
  static constexpr double kMetersPerDegree = 111320;
  double latitude = 0, longitude = 0;
  bool operator==(const GeoPoint&) const = default;
};

// The device's position and compass heading. On desktop, both are simulated: the user walks with the
// keyboard, and the last position is restored at the next start.
class Location {
 public:
  enum class State { Off, Seeking, Found, Failed };

  static void Start();
  static void Stop();
  static State GetState();
  static GeoPoint Last();
  static double Heading();  // in degrees, clockwise from north

  static bool IsSimulated() { return !kIsPhone; }
  static void Walk(double heading, double meters);
  // The state that GetState() returns on desktop after Start(). Tests can change it.
  inline static State simulated = State::Found;
};
