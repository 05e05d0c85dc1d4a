#pragma once
#include <QString>

// These format a remaining time. Below one day, all of them use the format of the first.
QString ClockLeft(qint64 seconds);      // "02:14:09"; days are converted to hours
QString TimeLeft(qint64 seconds);       // " 2 DAYS 5 HOURS"
QString DaysLeft(qint64 seconds);       // "3 DAYS", rounded up
QString WholeDaysLeft(qint64 seconds);  // "2 DAYS", rounded down
QString ShortTimeLeft(qint64 seconds);  // "2 D"; from two years on, "2 Y"
