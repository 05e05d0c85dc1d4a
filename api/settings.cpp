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

// If this file is damaged, it must not be replaced: new secrets couldn't decrypt the existing files. So any
// error in it prevents the app from starting, and the file is left as it is.
QJsonObject Load(const QString& path) {
  // Older versions left an empty file behind when the disk was full.
  if (!QFileInfo(path).size()) {
    const QFileInfoList sealed = QFileInfo(path).dir().entryInfoList({"*.zklsealed"});
    if (std::ranges::none_of(sealed, &QFileInfo::size)) return {};
    throw std::runtime_error(
        ("The settings file is missing, and your account can't be opened without it.\n\n" + path +
         "\n\nRestore this file. Or, to start over, delete all files in its folder that end in .zklsealed. "
         "If you play as a guest, you'll lose your account.")
            .toStdString());
  }
  const auto fail = [&](const QString& what) {
    throw std::runtime_error(
        ("Can't read the settings: " + what + ".\n\n" + path + "\n\nThe file wasn't changed.").toStdString());
  };
  const auto text = Files::Read(path);
  if (!text) fail("the file can't be opened");
  QJsonParseError fault;
  const QJsonDocument document = QJsonDocument::fromJson(*text, &fault);
  if (fault.error)
    fail(QString("%1 on line %2").arg(fault.errorString()).arg(text->left(fault.offset).count('\n') + 1));
  if (!document.isObject()) fail("the file must start with { and end with }");
  const QJsonObject values = document.object();
  for (auto value = values.begin(); value != values.end(); ++value)
    if (!value->isString()) fail("\"" + value.key() + "\" must be a string in quotes");
  return values;
}

// The file is read only once, because the app and its built-in server must use the same values.
struct Saved {
  QMutex mutex;  // needed because the server reads settings on its own threads
  const QString path = Files::Persistent() + "/settings.json";
  QJsonObject values = Load(path);
  bool isKept = true;
};

Saved& ReadOnce() {
  static Saved store;
  return store;
}

QString GenerateSecret() {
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
    store.values[name] = GenerateSecret();
    store.isKept = false;
  }
  // If the secrets couldn't be saved (for example because the disk was full), try again: files that are
  // encrypted with them must still be readable after the next start.
  if (!store.isKept) store.isKept = Files::Write(store.path, QJsonDocument(store.values).toJson());
  return store.values.value(name).toString();
}

QString Settings::Text(const QString& name, const QString& usual) {
  Saved& store = ReadOnce();
  const QMutexLocker lock(&store.mutex);
  return store.values.value(name).toString(usual);
}
