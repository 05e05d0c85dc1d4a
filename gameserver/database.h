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

// Thrown if a database file can't be read or written, because it is damaged, the disk is full or a permission
// is missing. The message names the file and can be shown to the user.
struct FileError : std::runtime_error {
  FileError(const QString& text, bool isDamaged) : runtime_error(text.toStdString()), isDamaged(isDamaged) {}
  bool isDamaged;
};

// An SQLite database that returns rows as JSON objects. Their keys are the columns, in the same order. A
// column whose name ends in "?" becomes a boolean, and one that ends in "[]" is parsed as JSON; the suffix
// isn't part of the key. Columns that are null are left out. In SQL, now() is the server's time in seconds,
// and iso(seconds) formats a time the way the app's records do.
//
//   db.Rows("select id as _id, name as album_name from album where id > ?", {after})
class Database {
 public:
  // If the file name is empty, the database is kept in memory. The clock returns the value of now(), in
  // seconds.
  Database(const QString& file, std::function<qint64()> clock);
  Database(const Database&) = delete;

  // Creates tables, indexes and views that don't exist yet. A table from an earlier build gets the columns
  // that it lacks, so to add a column, just append it to "create table". Views hold no data and are always
  // replaced.
  void CreateTables(const char* sql);

  // Define what happens to a guest's rows when the guest signs in to an existing account: either they move to
  // the account, except for duplicates, or they stay with the guest. Every table with a column "user" must be
  // passed to one of these two functions.
  void IncludeInMerge(const QStringList& tables) { includedInMerge += tables; }
  void ExcludeFromMerge(const QStringList& tables) { excludedFromMerge += tables; }
  QStringList includedInMerge, excludedFromMerge;

  Json Rows(const char* sql, const QVariantList& values = {});
  // Returns the first row, or null.
  Json Row(const char* sql, const QVariantList& values = {});
  // Return the first column of the first row; 0 or an empty string if there is none.
  qint64 Number(const char* sql, const QVariantList& values = {});
  QString Text(const char* sql, const QVariantList& values = {});
  // Runs a statement and returns the number of rows that it changed.
  int Run(const char* sql, const QVariantList& values = {});
  qint64 LastId() const;
  qint64 Changes() const;  // rows changed since the database was opened
  // Runs one or more statements without parameters.
  void RunScript(const char* sql);

  // Makes a backup next to the database file if the last one is at least an hour old. Also keeps an older
  // backup, which is replaced once a day.
  void BackUp();
  // Returns the existing backups, newest first.
  static QStringList Backups(const QString& file);
  // Makes the same change in every backup that isn't damaged, after adding the tables and columns that the
  // backup lacks.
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
  std::string schema;  // everything that was passed to CreateTables()
  std::unique_ptr<sqlite3, Closer> db;
  std::unordered_map<std::string, std::unique_ptr<sqlite3_stmt, Closer>> statements;
};

// A transaction, which is rolled back unless Commit() is called. If it is durable, its changes are on disk
// when Commit() returns. Otherwise a power failure can undo the latest transactions, but they are much
// faster.
class Transaction {
 public:
  explicit Transaction(Database& db, bool isDurable = false);
  ~Transaction();
  void Commit() { db.RunScript("commit"); }

 private:
  Database& db;
  const bool isDurable;
};
