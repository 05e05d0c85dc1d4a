#pragma once
#include <QQuaternion>
#include <optional>

// The way a device is held.
class Attitude {
 public:
  static void Start();
  static void Stop();
  // How it turns what looks north into what its back looks at, x leading east, y up and z south. None on a
  // computer, and on a phone without a gyroscope.
  static std::optional<QQuaternion> Read();
};
