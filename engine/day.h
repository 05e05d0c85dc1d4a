#pragma once
#include <QDateTime>

// A calendar day in the device's time zone. Use this for everything that happens daily, instead of adding 24
// hours: a day has 23 or 25 hours when daylight saving time begins or ends. All times are in seconds since
// 1970.
struct Day {
  qint64 number;  // in days since January 1, 1970
  qint64 begins, ends;

  static Day Of(qint64 time) {
    const QDate date = QDateTime::fromSecsSinceEpoch(time).date();
    return {QDate(1970, 1, 1).daysTo(date), date.startOfDay().toSecsSinceEpoch(),
            date.addDays(1).startOfDay().toSecsSinceEpoch()};
  }
};
