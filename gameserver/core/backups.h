#pragma once
#include "gameserver/core/database.h"

// There are three backups next to the database FILE: the hourly one, FILE.copy, the daily one, FILE.copy.old,
// and the weekly one, FILE.copy.weekly. When the daily one is a day old, the last hourly one takes its place.
// The weekly one is replaced with the daily one in the same way.
//
// - Each backup is written to a temporary file, checked, and then renamed. If an older backup is damaged or
//   can't be read, it never takes the place of another one, but the new backup is still saved.
// - A backup is restored only if the database is damaged, empty or missing, not if it is locked or can't be
//   read for another reason. Damaged backups are skipped.
// - In case a restore was a mistake, it keeps the replaced database as FILE.damaged-TIME and the backup as
//   FILE.copy.restored-TIME. Later restores don't overwrite them. They are deleted after a month, except for
//   those that are older than the current database.
// - The age of a backup is measured with the server's clock, because the device's clock may be wrong.

struct Restored {
  QString damagedFile;   // where the damaged database was moved; empty if none was damaged
  QDateTime backupTime;  // time of the backup that replaced it; invalid if there was no intact one
};

// Opens the database in a folder, or in memory if `folder` is empty. If it is damaged or lost, restores the
// latest intact backup, and describes that in `restored`. If there is none, creates a new database. On any
// other error, for example if another program has locked the file, changes nothing and throws a FileError.
Database OpenDatabase(const QString& folder, const std::function<qint64()>& clock, Restored& restored);

// Makes a backup if the last one is at least an hour old and the database has users. An extra backup is made
// at once, and replaces only the hourly one. If that fails, returns the reason.
QString BackUp(Database& db, bool isExtra = false);

// Returns whether the latest request came at least a day after the last backup, or after the first request if
// there is no backup. Ignores the time since the last run, because nothing has changed since then.
bool LacksRecentBackup(Database& db);

// Returns the existing backups, in the order in which they are tried after damage.
QStringList Backups(const QString& file);

// Applies a change, such as erasing an account, to all backups. Adds missing tables and columns. Damaged
// backups can't be changed, so they are deleted, as are the damaged databases that were kept after a restore.
void ChangeBackups(const Database& db, const std::function<void(Database&)>& change);
