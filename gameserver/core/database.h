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

// A list that is stored as JSON in a single column. Use it for the fields of records (see api/record.h), and
// to pass lists to queries, for example for json_each().
template <class T>
struct JsonList : QList<T> {
  using QList<T>::QList;
  operator QVariant() const { return ToJson(*this); }
};
template <class T>
struct WireTypeOf<JsonList<T>> : ListType<JsonList<T>> {};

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

  // Changes data in games that earlier versions have saved. `change` runs once in each of them, and never in
  // a new game. Call this after CreateTables(), below the feature's older upgrades. Write schedules, prices
  // and other rules of the game into `change` as numbers, because their constants may change later. `name`
  // must be unique and stay the same.
  void Upgrade(const char* name, void (*change)(Database&));

  // Define what happens to the rows of a guest who signs in to an existing account. Included rows move to the
  // account, except for duplicates; excluded rows stay with the guest. Every table with a column "user" must
  // be passed to one of these functions.
  void IncludeInMerge(const QStringList& tables) { includedInMerge += tables; }
  void ExcludeFromMerge(const QStringList& tables) { excludedFromMerge += tables; }
  QStringList includedInMerge, excludedFromMerge;

  Json Rows(const char* sql, const QVariantList& values = {});
  // For queries with many values: the value named "user" replaces :user.
  Json Rows(const char* sql, const QVariantMap& values);
  // Returns the first row, or null.
  Json Row(const char* sql, const QVariantList& values = {});
  // Return rows as records (see api/record.h), whose fields have the names of the columns.
  template <class T>
  std::vector<T> All(const char* sql, const QVariantList& values = {}) {
    std::vector<T> records;
    for (const Json& row : Rows(sql, values)) FromJson(row, records.emplace_back());
    return records;
  }
  template <class T>
  std::optional<T> Find(const char* sql, const QVariantList& values = {}) {
    std::optional<T> record;
    if (const Json row = Row(sql, values); !row.is_null()) FromJson(row, record.emplace());
    return record;
  }
  // Return the first column of the first row, or 0 or an empty string if there are no rows.
  qint64 Number(const char* sql, const QVariantList& values = {});
  QString Text(const char* sql, const QVariantList& values = {});
  // Runs a statement and returns the number of rows that it changed.
  int Run(const char* sql, const QVariantList& values = {});
  qint64 LastId() const;
  qint64 Changes() const;  // number of rows changed since the database was opened
  // Runs one or more statements without parameters.
  void RunScript(const char* sql);

  // Copies the database, applies a change to the copy, and checks that it is intact.
  void CopyTo(const QString& newFile, const std::function<void(Database&)>& change = {});
  void EmptyLog();  // moves all changes from the write-ahead log to the database file
  // SQLite may store parts of a database in other files with these suffixes.
  static constexpr const char* kSuffixes[] = {"", "-wal", "-shm", "-journal"};
  static void Delete(const QString& file);

  const QString file;
  const std::function<qint64()> clock;
  std::string schema;  // all SQL that was passed to CreateTables()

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

  bool isNew = false;  // the database was empty when it was opened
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
