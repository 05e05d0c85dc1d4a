#pragma once
#include <QByteArray>
#include <ctime>

// Changes the time zone for the lifetime of this object.
class TimeZone {
 public:
  explicit TimeZone(const char* name) { Set(name); }
  ~TimeZone() { Set(original_); }
  Q_DISABLE_COPY_MOVE(TimeZone)

 private:
  static void Set(const QByteArray& name) {
    name.isNull() ? qunsetenv("TZ") : qputenv("TZ", name);
    tzset();
  }
  const QByteArray original_ = qgetenv("TZ");
};
