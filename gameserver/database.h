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

// The file can't be read or written: damaged, no room left, no right to. The text names it and is for people.
struct FileError : std::runtime_error {
  FileError(const QString& text, bool isDamaged) : runtime_error(text.toStdString()), isDamaged(isDamaged) {}
  bool isDamaged;
};

// SQLite, with rows that are ready to be sent. A row is an object with the columns as keys, in their order.
// A column whose name ends in "?" becomes true or false, one that ends in "[]" is read as JSON; both without
// the mark. What is null is left out. The function now() tells the server's time, iso(seconds) writes one as
// the app's records have it.
//
//   db.Rows("select id as _id, name as album_name from album where id > ?", {after})
class Database {
 public:
  // An empty file name keeps it in memory. The clock tells what now() says, in seconds.
  Database(const QString& file, std::function<qint64()> clock);
  Database(const Database&) = delete;

  // Makes tables and what belongs to them, where they are missing. A table that an earlier build made gets
  // the columns that it lacks, so that whoever needs a new one only writes it into "create table", at the
  // end. Views hold no data and are always replaced.
  void Tables(const char* sql);

  // What becomes of a guest's rows when he joins an account: they come along into it, but for those of which
  // it has the like, or they stay behind. Whoever makes a table with a "user" names it in one of the two.
  void ComeAlong(const QStringList& tables) { comeAlong += tables; }
  void StayBehind(const QStringList& tables) { stayBehind += tables; }
  QStringList comeAlong, stayBehind;

  Json Rows(const char* sql, const QVariantList& values = {});
  // The first row, or none (null).
  Json Row(const char* sql, const QVariantList& values = {});
  // The first column of the first row, or 0 and "".
  qint64 Number(const char* sql, const QVariantList& values = {});
  QString Text(const char* sql, const QVariantList& values = {});
  // Changes something; says how many rows.
  int Run(const char* sql, const QVariantList& values = {});
  qint64 LastId() const;
  qint64 Changes() const;  // rows changed since it was opened
  // Several statements without values.
  void Script(const char* sql);

  // Makes a backup beside the file if the last one is an hour old. One of an earlier time is kept, too, and
  // replaced once a day.
  void BackUp();
  // The existing backups, the newest first.
  static QStringList Backups(const QString& file);
  // Makes the same change in every backup that can still be read, with its tables brought up to date first.
  void ChangeBackups(const std::function<void(Database&)>& change);

 private:
  friend class Transaction;
  struct Closer {
    void operator()(sqlite3* db) const;
    void operator()(sqlite3_stmt* statement) const;
  };
  sqlite3_stmt* Prepare(const char* sql, const QVariantList& values);
  bool Step(sqlite3_stmt* statement);  // to the next row; false at the end
  [[noreturn]] void Fail(const std::string& sql);
  void CopyTo(const QString& copy);  // which changes at once or not at all

  const QString file;
  std::function<qint64()> clock;
  bool isNew = false;  // there was nothing in it when it was opened
  std::string schema;  // all scripts that were passed to Tables()
  std::unique_ptr<sqlite3, Closer> db;
  std::unordered_map<std::string, std::unique_ptr<sqlite3_stmt, Closer>> statements;
};

// All that is changed while it lives, or nothing when it ends without Commit(). A durable transaction is on
// disk when Commit() returns. The last others can be lost in a power failure, which saves a lot of time.
class Transaction {
 public:
  explicit Transaction(Database& db, bool isDurable = false);
  ~Transaction();
  void Commit() { db.Script("commit"); }

 private:
  Database& db;
  const bool isDurable;
};
