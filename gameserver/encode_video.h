#pragma once
#include <QImage>

// Encodes frames as an AVI video without sound. Frames are stored as PNGs, so they can be transparent.
QByteArray EncodeVideo(const QList<QImage>& pictures, int perSecond);
