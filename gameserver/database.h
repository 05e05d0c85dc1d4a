#pragma once
#include <QDateTime>
#include <QStringList>
#include <QVariantList>
#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <unordered_map>

#include "api/json.h"

struct sqlite3;
struct sqlite3_stmt;

// Thrown if a database file can't be read or written, for example because it is corrupted, the disk is full,
// or another program has locked it. The message names the file and can be shown to the user.
struct FileError : std::runtime_error {
  FileError(const QString& text, bool isDamaged) : runtime_error(text.toStdString()), isDamaged(isDamaged) {}
  bool isDamaged;  // the file's content is corrupted; otherwise, it may be intact and must not be replaced
};

// An SQLite database that returns rows as JSON objects, whose keys are the column names, in the same order. A
// column whose name ends in "?" becomes a boolean, and one that ends in "[]" is parsed as JSON; the suffix
// isn't part of the key. Null columns are left out.
//
// In SQL, now() is the server time in seconds, and iso(seconds) formats a time the way the app expects it.
// "order by shuffled(number)" returns rows in an order that looks random, but is always the same.
//
//   db.Rows("select id as _id, name as album_name from album where id > ?", {after})
class Database {
 public:
  // If `file` is empty, the database is kept in memory. `clock` provides the time for the SQL function now(),
  // in seconds. If `mustHaveTables` is true, an empty database counts as damaged.
  Database(const QString& file, std::function<qint64()> clock, bool mustHaveTables = false);
  Database(const Database&) = delete;

  // Creates the tables, indexes and views that don't exist yet, and adds missing columns to existing tables.
  // So to add a column, just append it to "create table". Views are always replaced, because they hold no
  // data.
  void CreateTables(const char* sql);

  // Define what happens to the rows of a guest who signs in to an existing account. Included rows move to the
  // account, except for duplicates; excluded rows stay with the guest. Every table with a column "user" must
  // be passed to one of these functions.
  void IncludeInMerge(const QStringList& tables) { includedInMerge += tables; }
  void ExcludeFromMerge(const QStringList& tables) { excludedFromMerge += tables; }
  QStringList includedInMerge, excludedFromMerge;

  Json Rows(const char* sql, const QVariantList& values = {});
  // Returns the first row, or null.
  Json Row(const char* sql, const QVariantList& values = {});
  // Return the first column of the first row, or 0 or an empty string if there are no rows.
  qint64 Number(const char* sql, const QVariantList& values = {});
  QString Text(const char* sql, const QVariantList& values = {});
  // Runs a statement and returns the number of rows that it changed.
  int Run(const char* sql, const QVariantList& values = {});
  qint64 LastId() const;
  qint64 Changes() const;  // number of rows changed since the database was opened
  // Runs one or more statements without parameters.
  void RunScript(const char* sql);

  // There are three backups next to the database FILE: the hourly one, FILE.copy, the daily one,
  // FILE.copy.old, and the weekly one, FILE.copy.weekly. When the daily one is a day old, the last hourly one
  // takes its place. The weekly one is replaced with the daily one in the same way.
  //
  // - Each backup is written to a temporary file, checked, and then renamed. If an older backup is damaged or
  //   can't be read, it never takes the place of another one, but the new backup is still saved.
  // - A backup is restored only if the database is damaged, empty or missing, not if it is locked or can't be
  //   read for another reason. Damaged backups are skipped.
  // - In case a restore was a mistake, it keeps the replaced database as FILE.damaged-TIME and the backup as
  //   FILE.copy.restored-TIME. Later restores don't overwrite them. They are deleted after a month.
  // - The age of a backup is measured with the server's clock, because the device's clock may be wrong.

  // Makes a backup if the last one is at least an hour old. An extra backup is made at once, and replaces
  // only the hourly one.
  void BackUp(bool isExtra = false);
  // Returns the existing backups, in the order in which Restore() tries them.
  static QStringList Backups(const QString& file);
  // Applies a change, such as erasing an account, to all backups. Adds missing tables and columns. Damaged
  // backups can't be changed, so they are deleted, as are the damaged databases that Restore() has kept.
  void ChangeBackups(const std::function<void(Database&)>& change);

  struct Restored {
    QString damagedFile;   // where the damaged database was moved
    QDateTime backupTime;  // time of the backup that replaced it; invalid if there was no intact one
  };
  // Replaces a damaged database with the latest intact backup. If there is none, only moves it away. On any
  // other error, changes nothing and throws a FileError.
  static Restored Restore(const QString& file, const std::function<qint64()>& clock);
  // Deletes the files that Restore() kept between two times, in seconds since 1970.
  void DeleteRestored(qint64 from, qint64 until);

 private:
  friend class Transaction;
  struct Closer {
    void operator()(sqlite3* db) const;
    void operator()(sqlite3_stmt* statement) const;
  };
  // Opens the file, or reopens it, and checks that it is intact.
  void Open(bool mustHaveTables);
  // Opens the file without checking it. If `isExclusive` is true, no other program can open it.
  void Connect(bool isExclusive = false);
  sqlite3_stmt* Prepare(const char* sql, const QVariantList& values);
  bool Step(sqlite3_stmt* statement);  // advances to the next row; false at the end
  [[noreturn]] void Fail(const std::string& sql);
  // Copies the database, applies a change to the copy, and checks that it is intact.
  void CopyTo(const QString& newFile, const std::function<void(Database&)>& change = {});
  void EmptyLog();  // moves all changes from the write-ahead log to the database file

  const QString file;
  std::function<qint64()> clock;
  bool isNew = false;  // the database was empty when it was opened
  std::string schema;  // all SQL that was passed to CreateTables()
  std::unique_ptr<sqlite3, Closer> db;
  std::unordered_map<std::string, std::unique_ptr<sqlite3_stmt, Closer>> statements;
};

// A transaction, which is rolled back unless Commit() is called.
class Transaction {
 public:
  explicit Transaction(Database& db);
  ~Transaction();
  // If `isDurable` is true, waits until the changes are on disk. Otherwise, committing is much faster, but a
  // power failure can undo the changes.
  void Commit(bool isDurable = false);

 private:
  Database& db;
};
