#pragma once
#include <QImage>

// Draws one of the app's built-in images by its resource path. Returns a null image for an unknown path.
QImage DrawResourcePicture(const QString& path);
