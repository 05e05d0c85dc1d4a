#include "api/settings.h"

#include <QJsonDocument>
#include <QJsonObject>
#include <QMutex>
#include <QRandomGenerator>

#include "engine/files.h"

namespace {

// Read once: the app and the server in it must agree for as long as they run.
struct Saved {
  Saved() : values(QJsonDocument::fromJson(Files::Read(path).value_or(QByteArray())).object()) {}
  QMutex mutex;  // the server asks from threads of its own
  const QString path = Files::Persistent() + "/settings.json";
  QJsonObject values;
};

Saved& ReadOnce() {
  static Saved store;
  return store;
}

QString MakeUp() {
  QString text;
  for (int i = 0; i < 31; ++i)
    text += QLatin1Char("abcdefghijklmnopqrstuvwxyz0123456789"[QRandomGenerator::system()->bounded(36)]);
  return text;
}

}  // namespace

QString Settings::Secret(const QString& name) {
  Saved& store = ReadOnce();
  const QMutexLocker lock(&store.mutex);
  if (store.values.value(name).toString().isEmpty()) {
    store.values[name] = MakeUp();
    Files::Write(store.path, QJsonDocument(store.values).toJson());
  }
  return store.values.value(name).toString();
}

QString Settings::Text(const QString& name, const QString& usual) {
  Saved& store = ReadOnce();
  const QMutexLocker lock(&store.mutex);
  return store.values.value(name).toString(usual);
}
