#include "api/settings.h"

#include <QDir>
#include <QFileInfo>
#include <QJsonDocument>
#include <QJsonObject>
#include <QMutex>
#include <QRandomGenerator>
#include <algorithm>
#include <stdexcept>

#include "engine/files.h"

namespace {

// New secrets in place of those that can't be read would lock up all that was written with the old ones, so a
// fault in this file ends the start, and the file stays as it is.
QJsonObject Load(const QString& path) {
  // Older versions left an empty file behind when the disk was full.
  if (!QFileInfo(path).size()) {
    const QFileInfoList sealed = QFileInfo(path).dir().entryInfoList({"*.zklsealed"});
    if (std::ranges::none_of(sealed, &QFileInfo::size)) return {};
    throw std::runtime_error(
        ("The settings are gone, and your account can't be opened without them.\n\n" + path +
         "\n\nPut this file back. To begin anew, delete the files in its folder that end in .zklsealed: "
         "a guest's account is lost with them.")
            .toStdString());
  }
  const auto fail = [&](const QString& what) {
    throw std::runtime_error(
        ("The settings can't be read: " + what + ".\n\n" + path + "\n\nNothing in it was changed.")
            .toStdString());
  };
  const auto text = Files::Read(path);
  if (!text) fail("the file can't be opened");
  QJsonParseError fault;
  const QJsonDocument document = QJsonDocument::fromJson(*text, &fault);
  if (fault.error)
    fail(QString("%1 in line %2").arg(fault.errorString()).arg(text->left(fault.offset).count('\n') + 1));
  if (!document.isObject()) fail("they don't stand between { and }");
  const QJsonObject values = document.object();
  for (auto value = values.begin(); value != values.end(); ++value)
    if (!value->isString()) fail("\"" + value.key() + "\" is no text between quotes");
  return values;
}

// Read once: the app and the server in it must agree for as long as they run.
struct Saved {
  QMutex mutex;  // the server asks from threads of its own
  const QString path = Files::Persistent() + "/settings.json";
  QJsonObject values = Load(path);
  bool isKept = true;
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
    store.isKept = false;
  }
  // Tried again after a full disk: what is sealed meanwhile must open at the next start.
  if (!store.isKept) store.isKept = Files::Write(store.path, QJsonDocument(store.values).toJson());
  return store.values.value(name).toString();
}

QString Settings::Text(const QString& name, const QString& usual) {
  Saved& store = ReadOnce();
  const QMutexLocker lock(&store.mutex);
  return store.values.value(name).toString(usual);
}
