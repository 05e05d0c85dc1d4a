#pragma once
#include <QString>

// These functions format the time remaining. If less than a day is left, they all return the same as
// FormatClock().
QString FormatClock(qint64 seconds);            // "02:14:09"; days are converted to hours
QString FormatDaysAndHours(qint64 seconds);     // " 2 DAYS 5 HOURS", with a leading space
QString FormatDaysRoundedUp(qint64 seconds);    // "3 DAYS", rounded up
QString FormatDaysRoundedDown(qint64 seconds);  // "2 DAYS", rounded down
QString FormatShortTime(qint64 seconds);        // "2 D", or "2 Y" for two years or more
