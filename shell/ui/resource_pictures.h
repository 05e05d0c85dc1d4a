#pragma once
#include <QColor>
#include <QImage>
#include <QQmlEngine>

// Draws one of the app's built-in images by its resource path. Returns a null image for an unknown path.
QImage DrawResourcePicture(const QString& path);

// Returns the path of an activity's icon. `id` is a value of HomeModule.
QString ModulePicture(int id);

// Makes the activities' colors available in QML.
class ModuleColors : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_SINGLETON
 public:
  // Returns the upper and the lower color of the activity's icon, or an empty list for an unknown ID.
  Q_INVOKABLE static QList<QColor> Of(int id);
};
