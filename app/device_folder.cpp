#include "app/device_folder.h"

#include <QDir>
#include <QFile>
#include <stdexcept>

#include "engine/files.h"

namespace {

constexpr char kMarker[] = "/zkl-folder";  // an empty file in each folder that the app has created

// Files that file systems and file managers create, even in folders that look empty.
const QStringList kSystemFiles = {"lost+found", "System Volume Information", ".Trash-*", ".directory",
                                  ".DS_Store"};

bool HasOtherFiles(const QString& folder, const QStringList& expected) {
  QStringList names =
      QDir(folder).entryList(QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot);
  names.removeIf(
      [&](const QString& name) { return expected.contains(name) || QDir::match(kSystemFiles, name); });
  return !names.isEmpty();
}

bool IsNewOrOurs(const QString& folder) {
  const QString data = folder + "/data", cache = folder + "/cache";
  // Earlier versions didn't create the marker. Look for names that no other program uses.
  if (!QDir(data).entryList({"*.zklsealed"}).isEmpty() || QFile::exists(cache + "/VEDaderi")) return true;
  // Other programs may have a "settings.json" with an "appSecret", too, but not together with these files.
  const bool hasSettings =
      Files::Read(data + "/settings.json").value_or(QByteArray()).contains("\"appSecret\"");
  if (hasSettings && (QFile::exists(data + "/league") || QFile::exists(data + "/preferences.ini")))
    return true;
  // The folder may be new or empty, or the app was interrupted before it could save anything else.
  if (!HasOtherFiles(folder, {"data", "cache"}) && !HasOtherFiles(cache, {}) &&
      !HasOtherFiles(data, {"lock", hasSettings ? "settings.json" : ""}))
    return true;
  // Checked last, because another instance may be creating its files right now, starting with the marker.
  return QFile::exists(folder + kMarker);
}

}  // namespace

void UseDeviceFolder(const QString& folder) {
  const QString path = QDir(folder).absolutePath();
  if (!IsNewOrOurs(path))
    throw std::runtime_error(("ZKL can't keep its data in this folder, because it contains other files:\n\n" +
                              path + "\n\nChoose a new or empty folder.")
                                 .toStdString());
  Files::SetRoot(path);
  if (Files::MakeFolders()) QFile(path + kMarker).open(QFile::Append);
}
