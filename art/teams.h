#pragma once
#include <QRgb>
#include <QString>

class QColor;
class QPainter;

struct Team {
  const char *city, *name;
  QRgb color, shade;
  void (*drawSymbol)(QPainter& painter, const QColor& ink, const QColor& hole);

  QString FullName() const { return QString(city) + ' ' + name; }
};

// The teams of the fictional league. A team's ID is its position in this list, starting with 1.
extern const Team teams[14];
