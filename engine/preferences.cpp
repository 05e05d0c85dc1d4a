#include "engine/preferences.h"

#include <QCoreApplication>
#include <QFileInfo>
#include <QMap>
#include <QSettings>
#include <cctype>
#include <memory>

#include "engine/files.h"

namespace {

// Escapes a key for an INI file, as QSettings does.
QByteArray EscapeKey(const QString& key) {
  QByteArray escaped;
  for (const QChar c : key)
    escaped += c == '_' || (c <= '~' && std::isalnum(c.toLatin1()))
                   ? QByteArray(1, c.toLatin1())
                   : "%U" + QByteArray::number(c.unicode(), 16).rightJustified(4, '0');
  return escaped;
}

// Quotes a value for an INI file, as QSettings does.
QByteArray Quote(const QString& text) {
  QByteArray quoted = text.startsWith('@') ? "\"@" : "\"";
  bool isEscaped = false;
  for (const QChar c : text) {
    // A hexadecimal digit after an escape sequence must be escaped, too. Otherwise, it would belong to it.
    isEscaped = c < ' ' || c > '~' || c == '"' || c == '\\' || (isEscaped && std::isxdigit(c.toLatin1()));
    quoted += isEscaped ? "\\x" + QByteArray::number(c.unicode(), 16) : QByteArray(1, c.toLatin1());
  }
  return quoted + '"';
}

// Reads the file with QSettings, but doesn't write it that way, because QSettings empties the file if the
// disk is full.
struct PreferencesFile {
  explicit PreferencesFile(const QString& path) : path(path) {
    const QSettings file(path, QSettings::IniFormat);
    for (const QString& key : file.allKeys()) values[key] = file.value(key).toString();
  }
  ~PreferencesFile() {
    if (QFileInfo::exists(QFileInfo(path).path())) Save();  // doesn't recreate a folder that has been deleted
  }
  Q_DISABLE_COPY_MOVE(PreferencesFile)

  void Save() {
    if (isSaved) return;
    QByteArray text = "[General]\n";
    for (auto value = values.cbegin(); value != values.cend(); ++value)
      text += EscapeKey(value.key()) + '=' + Quote(*value) + '\n';
    isSaved = Files::Write(path, text);
  }

  const QString path;
  QMap<QString, QString> values;
  bool isSaved = true;
};

// Reopens the file if the data folder has changed, as it does in every test.
PreferencesFile& Store() {
  static std::unique_ptr<PreferencesFile> store;
  const QString path = Files::Persistent() + "/preferences.ini";
  if (!store || store->path != path) store = std::make_unique<PreferencesFile>(path);
  return *store;
}

// Saves the preferences once control returns to the event loop, so that several changes need only one write.
void SaveLater() {
  Store().isSaved = false;
  QMetaObject::invokeMethod(
      qApp, [] { Store().Save(); }, Qt::QueuedConnection);
}

}  // namespace

bool Preferences::Has(const QString& key) { return Store().values.contains(key); }
int Preferences::Int(const QString& key, int defaultValue) {
  return Has(key) ? Text(key).toInt() : defaultValue;
}
QString Preferences::Text(const QString& key, const QString& defaultValue) {
  return Store().values.value(key, defaultValue);
}
void Preferences::Set(const QString& key, int value) { Set(key, QString::number(value)); }
void Preferences::Set(const QString& key, const QString& value) {
  if (Has(key) && Text(key) == value) return;
  Store().values[key] = value;
  SaveLater();
}
void Preferences::Delete(const QString& key) {
  if (Store().values.remove(key)) SaveLater();
}
void Preferences::DeleteStartingWith(const QString& prefix) {
  const auto isObsolete = [&](const auto& value) { return value.key().startsWith(prefix); };
  if (Store().values.removeIf(isObsolete)) SaveLater();
}
