#pragma once
#include <QStringList>
#include <QVariantList>
#include <functional>
#include <memory>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <string>
#include <unordered_map>

struct sqlite3;
struct sqlite3_stmt;
using Json = nlohmann::ordered_json;

// Thrown if a database file can't be read or written, for example because it is corrupted, the disk is full,
// or access is denied. The message names the file and can be shown to the user.
struct FileError : std::runtime_error {
  FileError(const QString& text, bool isDamaged) : runtime_error(text.toStdString()), isDamaged(isDamaged) {}
  bool isDamaged;
};

// An SQLite database that returns rows as JSON objects, whose keys are the column names, in the same order. A
// column whose name ends in "?" becomes a boolean, and one that ends in "[]" is parsed as JSON; the suffix
// isn't part of the key. Null columns are left out. In SQL, now() is the server time in seconds, and
// iso(seconds) formats a time the way the app expects it.
//
//   db.Rows("select id as _id, name as album_name from album where id > ?", {after})
class Database {
 public:
  // If `file` is empty, the database is kept in memory. `clock` provides the time for the SQL function now(),
  // in seconds.
  Database(const QString& file, std::function<qint64()> clock);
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

  // Makes a backup next to the database file if the last one is at least an hour old. Also keeps an older
  // backup, which is replaced once a day.
  void BackUp();
  // Returns the existing backups, newest first.
  static QStringList Backups(const QString& file);
  // Applies a change, such as erasing an account, to all intact backups. Adds missing tables and columns.
  void ChangeBackups(const std::function<void(Database&)>& change);

 private:
  friend class Transaction;
  struct Closer {
    void operator()(sqlite3* db) const;
    void operator()(sqlite3_stmt* statement) const;
  };
  sqlite3_stmt* Prepare(const char* sql, const QVariantList& values);
  bool Step(sqlite3_stmt* statement);  // advances to the next row; false at the end
  [[noreturn]] void Fail(const std::string& sql);
  void CopyTo(const QString& target);  // replaces `target` atomically

  const QString file;
  std::function<qint64()> clock;
  bool isNew = false;  // the database was empty when it was opened
  std::string schema;  // all SQL that was passed to CreateTables()
  std::unique_ptr<sqlite3, Closer> db;
  std::unordered_map<std::string, std::unique_ptr<sqlite3_stmt, Closer>> statements;
};

// A transaction, which is rolled back unless Commit() is called. If it is durable, its changes are on disk
// when Commit() returns. Otherwise it is much faster, but a power failure can undo it.
class Transaction {
 public:
  explicit Transaction(Database& db, bool isDurable = false);
  ~Transaction();
  void Commit() { db.RunScript("commit"); }

 private:
  Database& db;
  const bool isDurable;
};
