#pragma once
#include <QString>

// Returns a count with its unit, such as "1 GAME" or "5 GAMES".
inline QString FormatCount(qint64 count, const QString& unit) {
  return QString::number(count) + ' ' + unit + (count == 1 ? "" : "S");
}
