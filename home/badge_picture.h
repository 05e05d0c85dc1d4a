#pragma once
#include <QImage>

// A badge: the emblem of its activity, set in bronze, silver, gold, platinum or diamond.
QImage DrawBadge(const QString& tierType, const QImage& emblem, int side = 360);
