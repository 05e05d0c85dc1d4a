#pragma once
#include <QQuickItem>

// View templates by resource path ("Prefabs/Views/HomePanel"); a room's list of files says which file answers
// to which path.
class Templates {
 public:
  static bool Exists(const QString& path);
  // None when there is no such template, or when its root is something else; the log then says so.
  static QQuickItem* Create(const QString& path, QQuickItem* parent);
  template <class T>
  static T* Create(const QString& path, QQuickItem* parent) {
    QQuickItem* item = Create(path, parent);
    T* result = qobject_cast<T*>(item);
    if (item && !result) Refuse(path, item);
    return result;
  }

 private:
  static void Refuse(const QString& path, QQuickItem* item);
};
