#pragma once
#include "engine/device.h"

struct Place {
  static constexpr double kMetresPerDegree = 111320;  // on the way north
  double latitude = 0, longitude = 0;
  bool operator==(const Place&) const = default;
};

// Where the device is, and which way its owner looks. A phone asks its sensors. A computer doesn't know:
// there he walks by keys, and stands the next time where he stood last.
class Location {
 public:
  enum class State { Off, Seeking, Found, Failed };

  static void Start();
  static void Stop();
  static State GetState();
  static Place Last();
  static double Heading();  // degrees, clockwise from the north

  static bool IsSimulated() { return !kIsPhone; }
  static void Walk(double heading, double metres);
  // What a simulated device says, for as long as it is on.
  inline static State simulated = State::Found;
};
