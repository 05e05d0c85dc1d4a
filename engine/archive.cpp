#include "engine/archive.h"

#include <zip.h>

#include <QCoreApplication>
#include <QDir>

#include "engine/background.h"
#include "engine/files.h"

namespace {

constexpr zip_int64_t kMaxEntries = 5000;
constexpr zip_uint64_t kMaxEntrySize = 32 << 20, kMaxTotalSize = 256 << 20;

bool ExtractAll(const QString& path, const QString& folder) {
  zip_t* archive = zip_open(QFile::encodeName(path).constData(), ZIP_RDONLY, nullptr);
  if (!archive) return false;
  const zip_int64_t count = zip_get_num_entries(archive, 0);
  // libzip treats an empty file, which a power failure can leave behind, as an archive without entries.
  bool success = count > 0 && count <= kMaxEntries;
  zip_uint64_t total = 0;
  for (zip_int64_t i = 0; success && i < count; ++i) {
    zip_stat_t entry;
    if (zip_stat_index(archive, zip_uint64_t(i), 0, &entry) != 0) continue;
    const QString name = QDir::cleanPath(QString::fromUtf8(entry.name).replace('\\', '/'));
    // skips folders, because Files::WriteDownload() creates them
    if (QString::fromUtf8(entry.name).endsWith('/')) continue;
    if (name.isEmpty() || name.startsWith("..") || QDir::isAbsolutePath(name) || name.contains(':')) continue;
    total += entry.size;
    success = entry.size <= kMaxEntrySize && total <= kMaxTotalSize;
    if (!success) break;
    QByteArray data(qsizetype(entry.size), Qt::Uninitialized);
    zip_file_t* file = zip_fopen_index(archive, zip_uint64_t(i), 0);
    const bool isRead = file && zip_fread(file, data.data(), entry.size) == zip_int64_t(entry.size);
    if (file) zip_fclose(file);
    success = isRead && Files::WriteDownload(folder + "/" + name, data);
  }
  zip_discard(archive);
  return success;
}

}  // namespace

void Archive::Unpack(const QString& archive, const QString& folder, Callback<bool> done) {
  RunInBackground(
      qApp, [archive, folder] { return ExtractAll(archive, folder); },
      [done](bool success) { done(success); });
}
