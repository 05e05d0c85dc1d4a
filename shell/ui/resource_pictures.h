#pragma once
#include <QImage>

// The app's own pictures, by the paths under which the code asks for them; none for any other path.
QImage DrawResourcePicture(const QString& path);
