#include "engine/preferences.h"

#include <QSettings>
#include <memory>

#include "engine/files.h"

namespace {

// Reopens the file if the data folder has changed, as it does in every test.
QSettings& Store() {
  static std::unique_ptr<QSettings> store;
  const QString path = Files::Persistent() + "/preferences.ini";
  if (!store || store->fileName() != path) store = std::make_unique<QSettings>(path, QSettings::IniFormat);
  return *store;
}

}  // namespace

bool Preferences::Has(const QString& key) { return Store().contains(key); }
int Preferences::Int(const QString& key, int defaultValue) {
  return Store().value(key, defaultValue).toInt();
}
QString Preferences::Text(const QString& key, const QString& defaultValue) {
  return Store().value(key, defaultValue).toString();
}
void Preferences::Set(const QString& key, int value) { Store().setValue(key, value); }
void Preferences::Set(const QString& key, const QString& value) { Store().setValue(key, value); }
void Preferences::Delete(const QString& key) { Store().remove(key); }
void Preferences::DeleteAll() { Store().clear(); }
