#pragma once
#include <QString>

// These format a remaining time. If less than a day is left, all of them return the same as FormatClock().
QString FormatClock(qint64 seconds);            // "02:14:09"; days are converted to hours
QString FormatDaysAndHours(qint64 seconds);     // " 2 DAYS 5 HOURS"
QString FormatDaysRoundedUp(qint64 seconds);    // "3 DAYS", rounded up
QString FormatDaysRoundedDown(qint64 seconds);  // "2 DAYS", rounded down
QString FormatShortTime(qint64 seconds);        // "2 D"; from two years on, "2 Y"
