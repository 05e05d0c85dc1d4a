#pragma once
#include "engine/device.h"

struct Place {
  static constexpr double kMetresPerDegree = 111320;  // of latitude
  double latitude = 0, longitude = 0;
  bool operator==(const Place&) const = default;
};

// The device's position and compass heading. On computers they are simulated: the user walks with the
// keyboard, and the next walk starts where the last one ended.
class Location {
 public:
  enum class State { Off, Seeking, Found, Failed };

  static void Start();
  static void Stop();
  static State GetState();
  static Place Last();
  static double Heading();  // in degrees, clockwise from north

  static bool IsSimulated() { return !kIsPhone; }
  static void Walk(double heading, double metres);
  // What GetState() returns on a computer after Start().
  inline static State simulated = State::Found;
};
