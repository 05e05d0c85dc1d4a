#pragma once
#include <QString>

// How long something still lasts: "02:14:09", and from a day on " 2 DAYS 5 HOURS".
QString TimeLeft(int seconds);
