#pragma once
#include <QQuaternion>
#include <optional>

// The orientation of the device, read from its rotation sensor.
class DeviceOrientation {
 public:
  static void Start();
  static void Stop();
  // Returns the device's rotation from an upright position with its back facing north. The x axis points
  // east, y up and z south. Empty on desktop, and on phones without a gyroscope.
  static std::optional<QQuaternion> Read();
};
