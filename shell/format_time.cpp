#include "shell/format_time.h"

#include "shell/format_count.h"

static constexpr qint64 kSecondsPerDay = 86400;

QString FormatClock(qint64 seconds) {
  const qint64 left = qMax<qint64>(0, seconds);
  return QString::asprintf("%02d:%02d:%02d", int(left / 3600), int(left / 60 % 60), int(left % 60));
}

QString FormatDaysAndHours(qint64 seconds) {
  if (seconds < kSecondsPerDay) return FormatClock(seconds);
  const qint64 days = seconds / kSecondsPerDay, hours = seconds / 3600 % 24;
  const QString text = ' ' + FormatCount(days, "DAY");
  return hours < 2 ? text : text + QString(" %1 HOURS").arg(hours);
}

QString FormatDaysRoundedUp(qint64 seconds) {
  return seconds < kSecondsPerDay ? FormatClock(seconds)
                                  : QString("%1 DAYS").arg(seconds / kSecondsPerDay + 1);
}

QString FormatDaysRoundedDown(qint64 seconds) {
  const qint64 days = seconds / kSecondsPerDay;
  return days ? FormatCount(days, "DAY") : FormatClock(seconds);
}

QString FormatShortTime(qint64 seconds) {
  const qint64 days = seconds / kSecondsPerDay;
  if (!days) return FormatClock(seconds);
  return days < 730 ? QString("%1 D").arg(days) : QString("%1 Y").arg(days / 365);
}
