#include "gameserver/core/database.h"

#include <sqlite3.h>

#include <QDir>
#include <QFileInfo>
#include <optional>

namespace {

// Resets a statement at the end of the scope, so that it can be used again even after an error.
struct StatementReset {
  sqlite3_stmt* statement;
  ~StatementReset() { sqlite3_reset(statement); }
};

Json Value(sqlite3_stmt* statement, int column) {
  switch (sqlite3_column_type(statement, column)) {
    case SQLITE_INTEGER:
      return sqlite3_column_int64(statement, column);
    case SQLITE_FLOAT:
      return sqlite3_column_double(statement, column);
    default:
      return reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
  }
}

void Now(sqlite3_context* context, int, sqlite3_value**) {
  sqlite3_result_int64(context, static_cast<Database*>(sqlite3_user_data(context))->clock());
}

void Iso(sqlite3_context* context, int, sqlite3_value** values) {
  const QDateTime time = QDateTime::fromSecsSinceEpoch(sqlite3_value_int64(values[0])).toUTC();
  const QByteArray text = time.toString(Qt::ISODate).toLatin1();
  sqlite3_result_text(context, text.constData(), int(text.size()), SQLITE_TRANSIENT);
}

void Shuffled(sqlite3_context* context, int, sqlite3_value** values) {
  sqlite3_result_int64(context, sqlite3_value_int64(values[0]) * 7919 % 1009);
}

FileError DamageError(const QString& file, const QString& reason) {
  return {file + " is damaged: " + reason, true};
}

// Describes an SQLite error for the user. Returns std::nullopt if the file isn't to blame.
std::optional<FileError> ErrorOfFile(const QString& file, int code, const QString& reason) {
  const auto fileError = [&](const QString& text) { return FileError(text + "\n\n" + file, false); };
  switch (code) {
    case SQLITE_CORRUPT:
    case SQLITE_NOTADB:
      return DamageError(file, reason);
    case SQLITE_BUSY:
    case SQLITE_PROTOCOL:
      return fileError("Another program is using your saved game. Close that program, then try again.");
    case SQLITE_FULL:
      return fileError("Your disk is full. Free up some space, then try again.");
    case SQLITE_NOMEM:
      return fileError("There isn't enough memory. Close some other programs, then try again.");
    case SQLITE_CANTOPEN:
    case SQLITE_IOERR:
    case SQLITE_PERM:
    case SQLITE_READONLY:
      return fileError("Can't open or save your game: " + reason +
                       ". Check the disk and the file's permissions, then try again.");
    default:
      // SQLite reports this kind of damage as a general error.
      if (reason == "unsupported file format") return DamageError(file, reason);
      return {};
  }
}

}  // namespace

void Database::Delete(const QString& file) {
  for (const char* suffix : kSuffixes) QFile::remove(file + suffix);
}

void Database::Closer::operator()(sqlite3* db) const { sqlite3_close_v2(db); }
void Database::Closer::operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }

Database::Database(const QString& file, std::function<qint64()> clock, bool mustHaveTables)
    : file(file), clock(std::move(clock)) {
  if (!file.isEmpty()) QFileInfo(file).dir().mkpath(".");
  try {
    Open(mustHaveTables);
  } catch (const FileError& error) {
    if (!error.isDamaged) throw;
    Open(mustHaveTables);  // retry, because a failed read can look like damage
  }
}

void Database::Open(bool mustHaveTables) {
  Connect();
  if (const QString found = Text("pragma integrity_check(1)"); found != "ok") throw DamageError(file, found);
  isNew = !Number("select count(*) from sqlite_master");
  if (isNew && mustHaveTables) throw DamageError(file, "it is empty");
}

void Database::Connect(bool isExclusive) {
  statements.clear();
  db.reset();
  sqlite3* opened = nullptr;
  const int result = sqlite3_open(file.isEmpty() ? ":memory:" : file.toUtf8().constData(), &opened);
  db.reset(opened);
  if (result != SQLITE_OK) Fail("open");
  // Another program, such as a backup tool, may lock the file for a moment.
  sqlite3_busy_timeout(opened, 2000);
  sqlite3_create_function(opened, "now", 0, SQLITE_UTF8, this, Now, nullptr, nullptr);
  sqlite3_create_function(opened, "iso", 1, SQLITE_UTF8 | SQLITE_DETERMINISTIC, nullptr, Iso, nullptr,
                          nullptr);
  sqlite3_create_function(opened, "shuffled", 1, SQLITE_UTF8 | SQLITE_DETERMINISTIC, nullptr, Shuffled,
                          nullptr, nullptr);
  if (isExclusive) RunScript("pragma locking_mode = exclusive");
  try {
    // Reads the file, too, because SQLite opens the write-ahead log only then.
    RunScript("pragma journal_mode = wal; pragma synchronous = normal; select count(*) from sqlite_master");
  } catch (const FileError&) {
    // Some network drives don't support shared memory. SQLite can do without it if no other program opens the
    // file.
    if (isExclusive || sqlite3_extended_errcode(opened) != SQLITE_IOERR_SHMMAP) throw;
    Connect(true);
  }
}

void Database::Fail(const std::string& sql) {
  const QString reason = sqlite3_errmsg(db.get());
  if (const auto error = ErrorOfFile(file, sqlite3_errcode(db.get()), reason)) throw *error;
  throw std::runtime_error(reason.toStdString() + " in: " + sql);
}

void Database::RunScript(const char* sql) {
  if (sqlite3_exec(db.get(), sql, nullptr, nullptr, nullptr) != SQLITE_OK) Fail(sql);
}

void Database::CopyTo(const QString& newFile, const std::function<void(Database&)>& change) {
  Delete(newFile);
  try {
    sqlite3* opened = nullptr;
    int result = sqlite3_open(newFile.toUtf8().constData(), &opened);
    std::unique_ptr<sqlite3, Closer> closer(opened);
    if (sqlite3_backup* backup = sqlite3_backup_init(opened, "main", db.get(), "main")) {
      result = sqlite3_backup_step(backup, -1);
      sqlite3_backup_finish(backup);
    }
    closer.reset();
    if (result != SQLITE_DONE) {
      const QString reason = sqlite3_errstr(result);
      throw ErrorOfFile(newFile, result & 0xff, reason).value_or(FileError(newFile + ": " + reason, false));
    }
    Database copy(newFile, clock, true);
    if (!change) return;
    Transaction transaction(copy);
    change(copy);
    transaction.Commit();
    copy.EmptyLog();
  } catch (...) {
    Delete(newFile);  // frees space, in case the disk is full
    throw;
  }
}

void Database::EmptyLog() { RunScript("pragma wal_checkpoint(truncate)"); }

void Database::CreateTables(const char* sql) {
  schema.append(sql).append(";");
  if (isNew) return RunScript(sql);
  Database newSchema({}, clock);
  newSchema.RunScript(sql);
  for (const Json& view : newSchema.Rows("select name from sqlite_master where type = 'view'"))
    RunScript(("drop view if exists " + view["name"].get<std::string>()).c_str());
  for (const Json& table : newSchema.Rows("select name from sqlite_master where type = 'table'")) {
    const auto name = QString::fromStdString(table["name"]);
    if (!Number("select count(*) from sqlite_master where name = ?", {name})) continue;
    for (
        const Json& column : newSchema.Rows(
            R"(select name, ' "' || name || '" ' || type || coalesce(' default ' || dflt_value, '') as definition
                from pragma_table_info(?))",
            {name})) {
      if (Number("select count(*) from pragma_table_info(?) where name = ?",
                 {name, QString::fromStdString(column["name"])}))
        continue;
      RunScript(
          ("alter table " + name.toStdString() + " add column" + column["definition"].get<std::string>())
              .c_str());
    }
  }
  RunScript(sql);
}

void Database::Upgrade(const char* name, void (*change)(Database&)) {
  RunScript("create table if not exists upgrade (name text primary key)");
  if (!isNew) {
    if (Number("select count(*) from upgrade where name = ?", {name})) return;
    change(*this);
  }
  Run("insert into upgrade values (?)", {name});
}

sqlite3_stmt* Database::Prepare(const char* sql, const QVariantList& values) {
  auto& cached = statements[sql];
  if (!cached) {
    sqlite3_stmt* prepared = nullptr;
    if (sqlite3_prepare_v2(db.get(), sql, -1, &prepared, nullptr) != SQLITE_OK) Fail(sql);
    cached.reset(prepared);
  }
  sqlite3_stmt* statement = cached.get();
  sqlite3_clear_bindings(statement);
  for (int i = 0; i < values.size(); ++i) {
    const QVariant& value = values[i];
    switch (value.typeId()) {
      case QMetaType::Bool:
      case QMetaType::Int:
      case QMetaType::UInt:
      case QMetaType::LongLong:
        sqlite3_bind_int64(statement, i + 1, value.toLongLong());
        break;
      case QMetaType::Double:
        sqlite3_bind_double(statement, i + 1, value.toDouble());
        break;
      case QMetaType::UnknownType:
        break;
      default: {
        const QByteArray text = value.toString().toUtf8();
        sqlite3_bind_text(statement, i + 1, text.constData(), int(text.size()), SQLITE_TRANSIENT);
      }
    }
  }
  return statement;
}

bool Database::Step(sqlite3_stmt* statement) {
  const int step = sqlite3_step(statement);
  if (step != SQLITE_ROW && step != SQLITE_DONE) Fail(sqlite3_sql(statement));
  return step == SQLITE_ROW;
}

Json Database::Rows(const char* sql, const QVariantList& values) {
  sqlite3_stmt* statement = Prepare(sql, values);
  const StatementReset reset{statement};
  Json rows = Json::array();
  while (Step(statement)) {
    Json row = Json::object();
    for (int i = 0; i < sqlite3_column_count(statement); ++i) {
      if (sqlite3_column_type(statement, i) == SQLITE_NULL) continue;
      std::string name = sqlite3_column_name(statement, i);
      if (name.ends_with("?")) {
        name.pop_back();
        row[name] = sqlite3_column_int64(statement, i) != 0;
      } else if (name.ends_with("[]")) {
        name.resize(name.size() - 2);
        row[name] = Json::parse(reinterpret_cast<const char*>(sqlite3_column_text(statement, i)));
      } else {
        row[name] = Value(statement, i);
      }
    }
    rows.push_back(std::move(row));
  }
  return rows;
}

Json Database::Rows(const char* sql, const QVariantMap& values) {
  sqlite3_stmt* statement = Prepare(sql, {});
  QVariantList list;
  for (int i = 1; i <= sqlite3_bind_parameter_count(statement); ++i) {
    const char* name = sqlite3_bind_parameter_name(statement, i);
    if (!values.contains(name + 1))
      throw std::runtime_error(std::string("no value for ") + name + " in: " + sql);
    list << values[name + 1];
  }
  return Rows(sql, list);
}

Json Database::Row(const char* sql, const QVariantList& values) {
  Json rows = Rows(sql, values);
  return rows.empty() ? Json() : rows.front();
}

qint64 Database::Number(const char* sql, const QVariantList& values) {
  sqlite3_stmt* statement = Prepare(sql, values);
  const StatementReset reset{statement};
  return Step(statement) ? sqlite3_column_int64(statement, 0) : 0;
}

QString Database::Text(const char* sql, const QVariantList& values) {
  sqlite3_stmt* statement = Prepare(sql, values);
  const StatementReset reset{statement};
  if (!Step(statement)) return {};
  return QString::fromUtf8(reinterpret_cast<const char*>(sqlite3_column_text(statement, 0)));
}

int Database::Run(const char* sql, const QVariantList& values) {
  sqlite3_stmt* statement = Prepare(sql, values);
  const StatementReset reset{statement};
  Step(statement);
  return sqlite3_changes(db.get());
}

qint64 Database::LastId() const { return sqlite3_last_insert_rowid(db.get()); }
qint64 Database::Changes() const { return sqlite3_total_changes64(db.get()); }

Transaction::Transaction(Database& db) : db(db) { db.RunScript("begin immediate"); }

// Only rolls back if the transaction is still open, because SQLite itself rolls back after some errors.
Transaction::~Transaction() {
  if (!sqlite3_get_autocommit(db.db.get())) sqlite3_exec(db.db.get(), "rollback", nullptr, nullptr, nullptr);
}

void Transaction::Commit(bool isDurable) {
  db.RunScript("commit");
  if (!isDurable) return;
  sqlite3_file* log = nullptr;
  sqlite3_file_control(db.db.get(), "main", SQLITE_FCNTL_JOURNAL_POINTER, &log);
  if (log && log->pMethods && log->pMethods->xSync(log, SQLITE_SYNC_NORMAL) != SQLITE_OK)
    throw *ErrorOfFile(db.file, SQLITE_IOERR, "disk I/O error");
}
