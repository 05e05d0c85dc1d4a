#include "api/settings.h"

#include <QDir>
#include <QFileInfo>
#include <QJsonDocument>
#include <QJsonObject>
#include <QMutex>
#include <QRandomGenerator>
#include <algorithm>
#include <stdexcept>

#include "api/file_encryptor.h"
#include "engine/files.h"

namespace {

constexpr auto kPassPhrase = "passPhrase";  // needed to decrypt the app's other files

// Returns an empty object if the file is missing or corrupted.
QJsonObject ReadObject(const QString& path) {
  return QJsonDocument::fromJson(Files::Read(path).value_or(QByteArray())).object();
}

// Throws an exception if the settings can't be read.
QJsonObject Parse(const QString& path, const QString& backupPath) {
  const auto fail = [&](const QString& what) {
    QString message = "Can't read the settings: " + what + ".\n\n" + path + "\n\nThe file wasn't changed.";
    if (!ReadObject(backupPath).isEmpty())
      message += " Correct it, or replace it with the last version that worked:\n\n" + backupPath;
    throw std::runtime_error(message.toStdString());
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

// Reads the settings. If the file is lost, or doesn't have the pass phrase of the existing encrypted files,
// restores it from the backup. Never replaces a corrupted file, because it may contain the user's edits.
QJsonObject Load(const QString& path, const QString& backupPath) {
  // Treat an empty file as missing, because older versions left one behind when the disk was full.
  const bool isMissing = !QFileInfo(path).size();
  QJsonObject values = isMissing ? QJsonObject() : Parse(path, backupPath);
  QFileInfoList encryptedFiles = QFileInfo(path).dir().entryInfoList({"*.zklsealed"});
  encryptedFiles.removeIf([](const QFileInfo& file) { return !file.size(); });
  if (encryptedFiles.isEmpty()) return values;
  // If the app ran with a wrong pass phrase, it has renamed the user's files, and saved others with that
  // phrase. Keep the right one if the user has restored it.
  encryptedFiles += QFileInfo(path).dir().entryInfoList({"*.zklsealed.unreadable-*"});

  const QJsonObject backup = ReadObject(backupPath);
  const QString phrase = values.value(kPassPhrase).toString(), saved = backup.value(kPassPhrase).toString();
  const auto canDecrypt = [&](const QString& passPhrase) {
    return std::ranges::any_of(encryptedFiles, [&](const QFileInfo& file) {
      return FileEncryptor::IsEncryptedWith(passPhrase, file.filePath());
    });
  };
  const bool needsBackup = phrase.isEmpty() || (phrase != saved && !canDecrypt(phrase) && canDecrypt(saved));
  if (!needsBackup) return values;
  if (saved.isEmpty()) {
    const QString fault = isMissing ? "The settings file is missing" : "The settings have no \"passPhrase\"";
    throw std::runtime_error(
        (fault + ", and your account can't be opened without it.\n\n" + path +
         "\n\nRestore this file. Or, to start over, delete all files in its folder that end in .zklsealed. "
         "If you play as a guest, you'll lose your account.")
            .toStdString());
  }
  if (isMissing) return backup;
  values[kPassPhrase] = saved;
  return values;
}

// The settings are loaded only once, so that the app and its built-in server always use the same values.
struct SettingsFile {
  QMutex mutex;  // needed because the server reads settings on its own threads
  const QString path = Files::Persistent() + "/settings.json";
  const QString backupPath = Files::Persistent() + "/league/settings.json.copy";
  QJsonObject values = Load(path, backupPath);
  bool isSaved = false;  // whether both files contain all values

  void Save() {
    const QByteArray text = QJsonDocument(values).toJson();
    isSaved = ReadObject(path) == values || Files::Write(path, text);
    QDir().mkdir(QFileInfo(backupPath).path(), QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
    isSaved = isSaved && (ReadObject(backupPath) == values || Files::Write(backupPath, text));
  }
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
  // Generates the secrets that every installation needs together, so that they are saved only once.
  for (const QString& secret : {name, QString("appSecret"), QString("appId"), QString(kPassPhrase)}) {
    if (!file.values.value(secret).toString().isEmpty()) continue;
    file.values[secret] = GenerateSecret();
    file.isSaved = false;
  }
  // Save a new secret immediately, because encrypted files can't be read after a restart without it. If that
  // fails, for example because the disk is full, the next call tries again.
  if (!file.isSaved) file.Save();
  return file.values.value(name).toString();
}

QString Settings::Text(const QString& name, const QString& defaultValue) {
  SettingsFile& file = TheFile();
  const QMutexLocker lock(&file.mutex);
  return file.values.value(name).toString(defaultValue);
}
