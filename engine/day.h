#pragma once
#include <QDateTime>

// A day where the device is, from one midnight to the next: an hour less or more than 24 when the clocks are
// changed. Whatever begins or ends with a day asks it. In seconds since 1970.
struct Day {
  qint64 number;  // counted from 1970
  qint64 begins, ends;

  static Day Of(qint64 time) {
    const QDate date = QDateTime::fromSecsSinceEpoch(time).date();
    return {QDate(1970, 1, 1).daysTo(date), date.startOfDay().toSecsSinceEpoch(),
            date.addDays(1).startOfDay().toSecsSinceEpoch()};
  }
};
