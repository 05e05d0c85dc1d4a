#pragma once
#include <QQuickItem>

// Creates views from QML templates, which are found by their resource path, such as
// "Prefabs/Views/HomePanel". The CMakeLists.txt of each module assigns these paths to QML files.
class Templates {
 public:
  static bool Exists(const QString& path);
  // Returns nullptr and logs an error if the template doesn't exist, or if its root item has another type.
  static QQuickItem* Create(const QString& path, QQuickItem* parent);
  template <class T>
  static T* Create(const QString& path, QQuickItem* parent) {
    QQuickItem* item = Create(path, parent);
    T* result = qobject_cast<T*>(item);
    if (item && !result) RejectType(path, item);
    return result;
  }

 private:
  static void RejectType(const QString& path, QQuickItem* item);
};
