#pragma once
#include <QString>
#include <QVariantList>
#include <functional>
#include <nlohmann/json.hpp>
#include <string>
#include <unordered_map>

struct sqlite3;
struct sqlite3_stmt;
using Json = nlohmann::ordered_json;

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
  ~Database();
  Database(const Database&) = delete;

  Json Rows(const char* sql, const QVariantList& values = {});
  // The first row, or none (null).
  Json Row(const char* sql, const QVariantList& values = {});
  // The first column of the first row, or 0 and "".
  qint64 Number(const char* sql, const QVariantList& values = {});
  QString Text(const char* sql, const QVariantList& values = {});
  // Changes something; says how many rows.
  int Run(const char* sql, const QVariantList& values = {});
  qint64 LastId() const;
  // Several statements without values: tables and transactions.
  void Script(const char* sql);

 private:
  sqlite3_stmt* Prepare(const char* sql, const QVariantList& values);
  sqlite3* db = nullptr;
  std::function<qint64()> clock;
  std::unordered_map<std::string, sqlite3_stmt*> statements;
};
