#pragma once
#include <QString>

// Information about the app and the device that is sent to the server.
class DeviceInfo {
 public:
  static QString AppVersion();
  static QString OsVersion();  // without the codename, such as "Debian GNU/Linux 12"
  static QString Model();
  static QString UtcOffset();  // such as "05:30:00" or "-04:00:00"
};
