#pragma once
#include <QString>

// How long something still lasts.
QString ClockLeft(qint64 seconds);      // "02:14:09"; days count as hours
QString TimeLeft(qint64 seconds);       // from a day on " 2 DAYS 5 HOURS"
QString DaysLeft(qint64 seconds);       // from a day on "3 DAYS", with the one that has begun
QString WholeDaysLeft(qint64 seconds);  // from a day on "2 DAYS", without the hours
QString ShortTimeLeft(qint64 seconds);  // from a day on "2 D", and from two years on "2 Y"
