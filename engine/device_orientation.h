#pragma once
#include <QQuaternion>
#include <optional>

// The orientation of the device, read from its rotation sensor.
class DeviceOrientation {
 public:
  static void Start();
  static void Stop();
  // Returns the rotation from facing north to the direction that the back of the device faces. The x axis
  // points east, y up and z south. Empty on computers, and on phones without a gyroscope.
  static std::optional<QQuaternion> Read();
};
