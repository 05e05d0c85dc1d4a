#pragma once
#include <QImage>

// Draws a badge: the emblem of its activity on a bronze, silver, gold, platinum or diamond medal. `side` is
// the width and height in pixels.
QImage DrawBadge(const QString& tierType, const QImage& emblem, int side = 360);
