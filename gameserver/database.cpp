#include "gameserver/database.h"

#include <sqlite3.h>

#include <QDateTime>
#include <QDir>
#include <QFileInfo>
#include <cstdio>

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
  const auto& clock = *static_cast<std::function<qint64()>*>(sqlite3_user_data(context));
  sqlite3_result_int64(context, clock());
}

void Iso(sqlite3_context* context, int, sqlite3_value** values) {
  const QDateTime time = QDateTime::fromSecsSinceEpoch(sqlite3_value_int64(values[0])).toUTC();
  const QByteArray text = time.toString(Qt::ISODate).toLatin1();
  sqlite3_result_text(context, text.constData(), int(text.size()), SQLITE_TRANSIENT);
}

}  // namespace

void Database::Closer::operator()(sqlite3* db) const { sqlite3_close_v2(db); }
void Database::Closer::operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }

Database::Database(const QString& file, std::function<qint64()> clock) : file(file), clock(std::move(clock)) {
  if (!file.isEmpty()) QFileInfo(file).dir().mkpath(".");
  sqlite3* opened = nullptr;
  const int result = sqlite3_open(file.isEmpty() ? ":memory:" : file.toUtf8().constData(), &opened);
  db.reset(opened);
  if (result != SQLITE_OK) Fail("open");
  sqlite3_create_function(opened, "now", 0, SQLITE_UTF8, &this->clock, Now, nullptr, nullptr);
  sqlite3_create_function(opened, "iso", 1, SQLITE_UTF8 | SQLITE_DETERMINISTIC, nullptr, Iso, nullptr,
                          nullptr);
  RunScript("pragma journal_mode = wal; pragma synchronous = normal; pragma busy_timeout = 2000");
  if (const QString found = Text("pragma integrity_check(1)"); found != "ok")
    throw FileError(file + " is damaged: " + found, true);
  isNew = !Number("select count(*) from sqlite_master");
}

void Database::Fail(const std::string& sql) {
  const QString reason = sqlite3_errmsg(db.get());
  switch (sqlite3_errcode(db.get())) {
    case SQLITE_CORRUPT:
    case SQLITE_NOTADB:
      throw FileError(file + " is damaged: " + reason, true);
    case SQLITE_CANTOPEN:
    case SQLITE_FULL:
    case SQLITE_IOERR:
    case SQLITE_PERM:
    case SQLITE_READONLY:
      throw FileError("Couldn't save the game to " + file + ": " + reason, false);
    default:
      throw std::runtime_error(reason.toStdString() + " in: " + sql);
  }
}

void Database::RunScript(const char* sql) {
  if (sqlite3_exec(db.get(), sql, nullptr, nullptr, nullptr) != SQLITE_OK) Fail(sql);
}

// Replaces a database file with another one. Deletes any log left over from a power failure, because SQLite
// would apply it to the new file.
static bool Replace(const QByteArray& target, const QByteArray& file) {
  for (const char* log : {"-wal", "-shm"}) QFile::remove(target + log);
  return std::rename(file.constData(), target.constData()) == 0;
}

void Database::CopyTo(const QString& target) {
  const QByteArray unfinished = target.toUtf8() + ".new";
  QFile::remove(unfinished);
  sqlite3* opened = nullptr;
  int result = sqlite3_open(unfinished.constData(), &opened);
  const std::unique_ptr<sqlite3, Closer> closer(opened);
  if (sqlite3_backup* backup = sqlite3_backup_init(opened, "main", db.get(), "main")) {
    sqlite3_backup_step(backup, -1);
    result = sqlite3_backup_finish(backup);
  }
  if (result != SQLITE_OK || !Replace(target.toUtf8(), unfinished)) {
    QFile::remove(unfinished);  // frees space, in case the disk is full
    throw FileError("Couldn't back up the game to " + target + ": " + sqlite3_errstr(result), false);
  }
}

QStringList Database::Backups(const QString& file) {
  if (file.isEmpty()) return {};  // in-memory databases have no backups
  QStringList backups = {file + ".copy", file + ".copy.old"};
  backups.removeIf([](const QString& name) { return !QFile::exists(name); });
  return backups;
}

void Database::BackUp() {
  const QString latest = file + ".copy", earlier = latest + ".old";
  const auto isOlder = [](const QString& name, qint64 seconds) {
    const QDateTime modified = QFileInfo(name).lastModified();
    return !modified.isValid() || qAbs(modified.secsTo(QDateTime::currentDateTime())) >= seconds;
  };
  if (!isOlder(latest, 3600)) return;
  if (isOlder(earlier, 86400)) Replace(earlier.toUtf8(), latest.toUtf8());
  CopyTo(latest);
}

void Database::ChangeBackups(const std::function<void(Database&)>& change) {
  for (const QString& name : Backups(file)) {
    const QDateTime modified = QFileInfo(name).lastModified();
    try {
      Database backup(name, clock);
      Transaction transaction(backup, true);
      // The backup may be from an earlier build, so add any missing tables and columns.
      backup.CreateTables(schema.c_str());
      change(backup);
      transaction.Commit();
    } catch (const FileError& error) {
      if (!error.isDamaged) throw;
    }
    QFile changed(name);
    if (changed.open(QFile::ReadWrite)) changed.setFileTime(modified, QFile::FileModificationTime);
  }
}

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

Transaction::Transaction(Database& db, bool isDurable) : db(db), isDurable(isDurable) {
  if (isDurable) db.RunScript("pragma synchronous = full");
  db.RunScript("begin immediate");
}

// Only rolls back if the transaction is still open, because SQLite itself rolls back after some errors.
Transaction::~Transaction() {
  const auto run = [this](const char* sql) { sqlite3_exec(db.db.get(), sql, nullptr, nullptr, nullptr); };
  if (!sqlite3_get_autocommit(db.db.get())) run("rollback");
  if (isDurable) run("pragma synchronous = normal");
}
