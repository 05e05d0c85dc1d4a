#include "engine/files.h"

#include <sys/stat.h>
#include <unistd.h>

#include <QDir>
#include <QFileInfo>
#include <QSaveFile>
#include <QStandardPaths>
#include <QTemporaryFile>
#include <cerrno>
#include <cstdio>

namespace {

QString& Root() {
  static QString folder;
  return folder;
}

QString Folder(const char* name, QStandardPaths::StandardLocation location) {
  return Root().isEmpty() ? QStandardPaths::writableLocation(location) : Root() + "/" + name;
}

// Waits until an open file is on disk. Does nothing if the file system doesn't support that.
bool Sync(int file) {
  int result = 0;
  do result = fdatasync(file);
  while (result != 0 && errno == EINTR);
  return result == 0 || errno == EINVAL || errno == ENOTSUP || errno == ENOSYS;
}

}  // namespace

QString Files::Persistent() { return Folder("data", QStandardPaths::AppDataLocation); }
QString Files::Cache() { return Folder("cache", QStandardPaths::CacheLocation); }
void Files::SetRoot(const QString& folder) { Root() = folder; }

bool Files::MakeFolders() {
  umask(S_IRWXG | S_IRWXO);
  bool isReady = true;
  for (const QString& folder : {Persistent(), Cache()})
    isReady &= QDir().mkpath(folder) &&
               QFile::setPermissions(folder, QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
  return isReady;
}

bool Files::Write(const QString& path, const QByteArray& data) {
  QDir().mkpath(QFileInfo(path).path());
  QSaveFile file(path);
  // Flushed and synced explicitly to detect a full disk, which a network drive reports only when syncing.
  // commit() ignores such errors, and could replace the old file with an empty one.
  return file.open(QIODevice::WriteOnly) && file.setPermissions(QFile::ReadOwner | QFile::WriteOwner) &&
         file.write(data) == data.size() && file.flush() && Sync(file.handle()) && file.commit();
}

bool Files::WriteDownload(const QString& path, const QByteArray& data) {
  QDir().mkpath(QFileInfo(path).path());
  QTemporaryFile file(path + ".XXXXXX");  // only its owner can read it
  if (!file.open() || file.write(data) != data.size() || !file.flush()) return false;
  const bool isRenamed = std::rename(QFile::encodeName(file.fileName()), QFile::encodeName(path)) == 0;
  file.setAutoRemove(!isRenamed);
  return isRenamed;
}

std::optional<QByteArray> Files::Read(const QString& path) {
  QFile file(path);
  if (!QFileInfo(path).isFile() || !file.open(QIODevice::ReadOnly)) return std::nullopt;
  return file.readAll();
}

QString Files::SafeName(const QString& text) {
  QString name = text.trimmed();
  for (QChar& c : name)
    if (c < u' ' || c == u'\x7f' || QStringView(u"/\\:*?\"<>|").contains(c)) c = u'_';
  return name == "." || name == ".." ? QString() : name;
}

QString Files::FileNameFromUrl(const QString& url) {
  const QString path = url.section('#', 0, 0).section('?', 0, 0);
  return SafeName(path.mid(path.lastIndexOf('/') + 1));
}
