#include "engine/device_orientation.h"

#include <QCoreApplication>
#include <QRotationSensor>

#include "engine/device.h"

static QRotationSensor* theSensor = nullptr;

void DeviceOrientation::Start() {
  if constexpr (kIsPhone) {
    constexpr int kPerSecond = 100;
    if (!theSensor) theSensor = new QRotationSensor(qApp);
    theSensor->setDataRate(kPerSecond);
    theSensor->start();
  }
}

void DeviceOrientation::Stop() {
  if constexpr (kIsPhone) {
    if (theSensor) theSensor->stop();
  }
}

std::optional<QQuaternion> DeviceOrientation::Read() {
  if constexpr (kIsPhone) {
    const QRotationReading* reading = theSensor && theSensor->hasZ() ? theSensor->reading() : nullptr;
    if (!reading || !reading->timestamp()) return {};
    // If all angles are 0, the device lies flat with its top pointing north. The angles rotate it about its
    // own z axis first, then x, then y.
    const auto rotation = [](QVector3D axis, double angle) {
      return QQuaternion::fromAxisAndAngle(axis, float(angle));
    };
    return rotation({1, 0, 0}, -90) * rotation({0, 0, 1}, reading->z()) * rotation({1, 0, 0}, reading->x()) *
           rotation({0, 1, 0}, reading->y());
  }
  return {};
}
