#pragma once
#include <QString>

// What the app tells the server about the device.
class DeviceInfo {
 public:
  static QString AppVersion();
  static QString OsVersion();  // "Debian GNU/Linux 12 "
  static QString Model();
  static QString UtcOffset();  // "05:30:00", "-04:00:00"
};
