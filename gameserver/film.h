#pragma once
#include <QImage>

// A silent film of these pictures, which may be transparent: an AVI file whose frames are PNGs.
QByteArray Film(const QList<QImage>& pictures, int perSecond);
