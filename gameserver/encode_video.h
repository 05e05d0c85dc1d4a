#pragma once
#include <QImage>

// Encodes frames, which can be transparent, as an AVI video without sound. Each frame is stored as a PNG.
QByteArray EncodeVideo(const QList<QImage>& pictures, int perSecond);
