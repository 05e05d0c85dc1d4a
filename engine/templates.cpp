#include "engine/templates.h"

#include <QDir>
#include <QHash>
#include <QQmlComponent>
#include <memory>

#include "engine/stage.h"

namespace {

QString Locate(const QString& path) {
  static QHash<QString, QString> urls;
  QString& url = urls[path];
  if (url.isEmpty()) {
    for (const QString& module : QDir(QStringLiteral(":/qml")).entryList(QDir::Dirs)) {
      const QString file = QStringLiteral("/qml/%1/%2.qml").arg(module, path);
      if (QFile::exists(QLatin1Char(':') + file)) url = QStringLiteral("qrc:") + file;
    }
  }
  return url;
}

}  // namespace

bool Templates::Exists(const QString& path) { return !Locate(path).isEmpty(); }

QQuickItem* Templates::Create(const QString& path, QQuickItem* parent) {
  const QString url = Locate(path);
  if (url.isEmpty()) {
    qCritical("View template not found: %s", qPrintable(path));
    return nullptr;
  }
  QQmlComponent component(Stage::Get()->Qml(), QUrl(url));
  std::unique_ptr<QObject> object(component.create());
  auto* item = qobject_cast<QQuickItem*>(object.get());
  if (!item) {
    qCritical("Can't load the view template %s: %s", qPrintable(path), qPrintable(component.errorString()));
    return nullptr;
  }
  object.release();
  QQmlEngine::setObjectOwnership(item, QQmlEngine::CppOwnership);
  item->setParent(parent);
  item->setParentItem(parent);
  return item;
}

void Templates::RejectType(const QString& path, QQuickItem* item) {
  qCritical("The view template %s has the wrong type: %s", qPrintable(path), item->metaObject()->className());
  delete item;
}
