#pragma once
#include <QString>

// Information about the app and the device that is sent to the server.
class DeviceInfo {
 public:
  static QString AppVersion();
  // name and version without the codename; may end with a space, as in "Debian GNU/Linux 12 "
  static QString OsVersion();
  static QString Model();
  static QString UtcOffset();  // such as "05:30:00" or "-04:00:00"
};
