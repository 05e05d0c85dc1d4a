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

// Throws an exception if the settings can't be read. Never replaces a corrupted file with a new one, because
// it holds the secrets that decrypt the app's other files.
QJsonObject Load(const QString& path) {
  // Treat an empty file as missing, because older versions left one behind when the disk was full.
  if (!QFileInfo(path).size()) {
    const QFileInfoList encryptedFiles = QFileInfo(path).dir().entryInfoList({"*.zklsealed"});
    if (std::ranges::none_of(encryptedFiles, &QFileInfo::size)) return {};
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
  QJsonParseError parseError;
  const QJsonDocument document = QJsonDocument::fromJson(*text, &parseError);
  if (parseError.error)
    fail(QString("%1 on line %2")
             .arg(parseError.errorString())
             .arg(text->left(parseError.offset).count('\n') + 1));
  if (!document.isObject()) fail("the file must start with { and end with }");
  const QJsonObject values = document.object();
  for (auto value = values.begin(); value != values.end(); ++value)
    if (!value->isString()) fail("\"" + value.key() + "\" must be a string in quotes");
  return values;
}

// The settings are loaded only once, so that the app and its built-in server always use the same values.
struct SettingsFile {
  QMutex mutex;  // needed because the server reads settings on its own threads
  const QString path = Files::Persistent() + "/settings.json";
  QJsonObject values = Load(path);
  bool isSaved = true;
};

SettingsFile& TheFile() {
  static SettingsFile file;
  return file;
}

QString GenerateSecret() {
  QString text;
  for (int i = 0; i < 31; ++i)
    text += QLatin1Char("abcdefghijklmnopqrstuvwxyz0123456789"[QRandomGenerator::system()->bounded(36)]);
  return text;
}

}  // namespace

QString Settings::Secret(const QString& name) {
  SettingsFile& file = TheFile();
  const QMutexLocker lock(&file.mutex);
  if (file.values.value(name).toString().isEmpty()) {
    file.values[name] = GenerateSecret();
    file.isSaved = false;
  }
  // Save a new secret immediately, because encrypted files can't be read after a restart without it. If that
  // fails, for example because the disk is full, the next call tries again.
  if (!file.isSaved) file.isSaved = Files::Write(file.path, QJsonDocument(file.values).toJson());
  return file.values.value(name).toString();
}

QString Settings::Text(const QString& name, const QString& defaultValue) {
  SettingsFile& file = TheFile();
  const QMutexLocker lock(&file.mutex);
  return file.values.value(name).toString(defaultValue);
}
