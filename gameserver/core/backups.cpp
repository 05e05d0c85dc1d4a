#include "gameserver/core/backups.h"

#include <QDir>
#include <QFileInfo>
#include <QLoggingCategory>
#include <QRegularExpression>
#include <cerrno>
#include <cstdio>
#include <cstring>

Q_DECLARE_LOGGING_CATEGORY(serverLog)

namespace {

// These suffixes are followed by the time of the restore, in milliseconds since 1970.
constexpr char kDamaged[] = ".damaged-", kRestored[] = ".copy.restored-";

// Replaces a database with another one. Deletes any log left over from a power failure, because SQLite would
// apply it to the new file.
void Replace(const QString& target, const QString& file) {
  for (const char* suffix : Database::kSuffixes)
    if (*suffix) QFile::remove(target + suffix);
  if (std::rename(QFile::encodeName(file).constData(), QFile::encodeName(target).constData()) != 0)
    throw FileError("Couldn't replace " + target + ": " + QString::fromLocal8Bit(std::strerror(errno)),
                    false);
}

// Returns when a file was last changed, in seconds since 1970, or 0 if it doesn't exist.
qint64 TimeOf(const QString& file) {
  const QDateTime modified = QFileInfo(file).lastModified();
  return modified.isValid() ? modified.toSecsSinceEpoch() : 0;
}

void SetTime(const QString& name, qint64 time) {
  QFile file(name);
  if (file.open(QFile::ReadWrite))
    file.setFileTime(QDateTime::fromSecsSinceEpoch(time), QFile::FileModificationTime);
}

// Returns the files next to a database that were kept after a restore, newest first.
QStringList KeptFiles(const QString& file, const QString& kind) {
  const QFileInfo info(file);
  const QRegularExpression form(
      QRegularExpression::anchoredPattern(QRegularExpression::escape(info.fileName() + kind) + "\\d+"));
  QStringList files = info.dir().entryList(QDir::Files, QDir::Name | QDir::Reversed).filter(form);
  for (QString& name : files) name = info.dir().filePath(name);
  return files;
}

// Returns whether a backup can be used. Throws a FileError if that can't be checked.
bool IsIntact(const QString& backup) {
  try {
    Database(backup, {}, true);
    return true;
  } catch (const FileError& error) {
    if (!error.isDamaged) throw;
    qCWarning(serverLog, "%s", error.what());
    return false;
  }
}

// Makes a backup if the last one is at least an hour old, or if it is an extra one.
void SaveBackup(Database& db, bool isExtra) {
  const QString hourly = db.file + ".copy", daily = hourly + ".old", weekly = hourly + ".weekly";
  const auto isOlder = [now = db.clock()](const QString& name, qint64 seconds) {
    return !QFile::exists(name) || qAbs(now - TimeOf(name)) >= seconds;
  };
  if (!isExtra && !isOlder(hourly, 3600)) return;
  db.EmptyLog();
  const QString latest = hourly + ".new";
  db.CopyTo(latest);
  SetTime(latest, db.clock());
  // The new backup is saved even if an older one can't be read or replaced, for example because it belongs to
  // root.
  const auto attempt = [](const std::function<void()>& rotate) {
    try {
      rotate();
    } catch (const FileError& error) {
      qCWarning(serverLog, "%s", error.what());
    }
  };
  attempt([&] {
    if (isExtra || !isOlder(daily, 86400) || !QFile::exists(hourly) || !IsIntact(hourly)) return;
    attempt([&] {
      if (isOlder(weekly, 7 * 86400) && QFile::exists(daily) && IsIntact(daily)) Replace(weekly, daily);
    });
    Replace(daily, hourly);
  });
  Replace(hourly, latest);
}

// Replaces a damaged database with the latest intact backup. If there is none, only moves it away.
Restored Restore(const QString& file, const std::function<qint64()>& clock) {
  const QStringList backups = Backups(file);
  // The device's clock may be behind, so the current time is at least that of the latest file.
  qint64 now = QDateTime::currentMSecsSinceEpoch();
  for (const QString& name : backups + QStringList{file}) now = qMax(now, 1000 * TimeOf(name));
  while (QFile::exists(file + kDamaged + QString::number(now)) ||
         QFile::exists(file + kRestored + QString::number(now)))
    ++now;

  Restored result{.damagedFile = file + kDamaged + QString::number(now)};
  const QString restored = file + ".new";
  for (const QString& backup : backups) {
    const QDateTime backupTime = QFileInfo(backup).lastModified();
    if (!IsIntact(backup)) continue;
    Database source(backup, clock);
    source.CopyTo(restored);
    if (!backup.contains(kRestored)) source.CopyTo(file + kRestored + QString::number(now));
    result.backupTime = backupTime;
    break;
  }
  // Moves the database before its logs: without them, it could seem intact after a power failure.
  if (QFile::exists(file)) {
    for (const char* suffix : Database::kSuffixes)
      if (QFile::exists(file + suffix)) Replace(result.damagedFile + suffix, file + suffix);
  }
  if (result.backupTime.isValid()) Replace(file, restored);
  return result;
}

void DeleteRestored(const QString& file, qint64 from, qint64 until) {
  for (const char* kind : {kDamaged, kRestored}) {
    for (const QString& name : KeptFiles(file, kind)) {
      const qint64 time = name.section('-', -1).toLongLong() / 1000;
      if (time >= from && time < until) Database::Delete(name);
    }
  }
}

}  // namespace

Database OpenDatabase(const QString& folder, const std::function<qint64()>& clock, Restored& restored) {
  if (folder.isEmpty()) return Database({}, clock);
  const QString file = QDir(folder).filePath("league.db");
  const QFileInfo existing(file);
  const bool hasBackups = !Backups(file).isEmpty();
  // An empty file with a journal isn't lost: the app was interrupted while it created the file.
  const bool isEmpty = existing.isFile() && !existing.size() && !QFile::exists(file + "-journal");
  const bool isLost = existing.exists() ? isEmpty : hasBackups;
  try {
    if (!isLost) return Database(file, clock, hasBackups);
  } catch (const FileError& error) {
    if (!error.isDamaged) throw;
    qCWarning(serverLog, "%s", error.what());
  }
  restored = Restore(file, clock);
  return Database(file, clock);
}

QString BackUp(Database& db, bool isExtra) {
  if (db.file.isEmpty() || !db.Number("select count(*) from user")) return {};
  try {
    SaveBackup(db, isExtra);
    // Files that are older than this league may be the only copy of the users' progress.
    DeleteRestored(db.file, db.Number("select coalesce(min(time), now()) from answer"),
                   db.clock() - 30 * 86400);
  } catch (const std::exception& error) {
    qCWarning(serverLog, "%s", error.what());
    return error.what();
  }
  return {};
}

bool LacksRecentBackup(Database& db) {
  return db.Number("select max(time) - max(min(time), ?) from answer", {TimeOf(Backups(db.file).value(0))}) >=
         86400;
}

QStringList Backups(const QString& file) {
  if (file.isEmpty()) return {};  // in-memory databases have no backups
  QStringList backups = {file + ".copy", file + ".copy.old", file + ".copy.weekly"};
  backups.removeIf([](const QString& name) { return !QFile::exists(name); });
  return backups + KeptFiles(file, kRestored);
}

void ChangeBackups(const Database& db, const std::function<void(Database&)>& change) {
  const auto addTablesAndChange = [&](Database& copy) {
    // The backup may be from an earlier build, so add any missing tables and columns.
    copy.CreateTables(db.schema.c_str());
    change(copy);
  };
  const QStringList backups = Backups(db.file);
  // Starts with the oldest backup, so that the latest one stays complete if an older one can't be changed.
  for (auto backup = backups.rbegin(); backup != backups.rend(); ++backup) {
    const qint64 time = TimeOf(*backup);
    if (!IsIntact(*backup)) {
      Database::Delete(*backup);
      continue;
    }
    const QString changed = *backup + ".new";
    Database(*backup, db.clock).CopyTo(changed, addTablesAndChange);
    SetTime(changed, time);
    Replace(*backup, changed);
  }
  for (const QString& damaged : KeptFiles(db.file, kDamaged)) Database::Delete(damaged);
}
