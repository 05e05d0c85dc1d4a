#include "shell/time_left.h"

#include <QTime>

QString TimeLeft(int seconds) {
  const int days = seconds / 86400, hours = seconds / 3600 % 24;
  if (!days) return QTime::fromMSecsSinceStartOfDay(qMax(0, seconds) * 1000).toString("HH:mm:ss");
  const QString text = QString(" %1 %2").arg(days).arg(days > 1 ? "DAYS" : "DAY");
  return hours < 2 ? text : text + QString(" %1 HOURS").arg(hours);
}
