/*
 * Describes the app, operating system, processor type and time zone as strings, using Qt's system
 * information and the app's local clock.
 */
#include "api/device_info.h"

#include <QSysInfo>
#include <QTime>

#include "engine/clock.h"

QString DeviceInfo::AppVersion() { return APP_VERSION; }
QString DeviceInfo::OsVersion() {
  // Cuts the name at the first parenthesis, so "Debian GNU/Linux 12 (bookworm)" loses its codename
  // and the space before it. A name without one stays whole. The result is computed once and then
  // reused.
  static const QString version = QSysInfo::prettyProductName().section('(', 0, 0).trimmed();
  return version;
}
QString DeviceInfo::Model() { return QSysInfo::kernelType() + " " + QSysInfo::currentCpuArchitecture(); }

QString DeviceInfo::UtcOffset() {
  const int seconds = Clock::Local().offsetFromUtc();
  // QTime can't be negative, so the sign is added separately: -14400 seconds becomes "-" plus
  // "04:00:00".
  return (seconds < 0 ? "-" : "") + QTime(0, 0).addSecs(qAbs(seconds)).toString("hh:mm:ss");
}
