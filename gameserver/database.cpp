#include "gameserver/database.h"

#include <sqlite3.h>

#include <QDateTime>
#include <QDir>
#include <QFileInfo>
#include <stdexcept>

namespace {

// Leaves a statement ready for its next use, whatever happened during this one.
struct Use {
  sqlite3_stmt* statement;
  ~Use() { sqlite3_reset(statement); }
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
  const QDateTime time = QDateTime::fromSecsSinceEpoch(sqlite3_value_int64(values[0]), Qt::UTC);
  const QByteArray text = time.toString(Qt::ISODate).toLatin1();
  sqlite3_result_text(context, text.constData(), int(text.size()), SQLITE_TRANSIENT);
}

}  // namespace

Database::Database(const QString& file, std::function<qint64()> clock) : clock(std::move(clock)) {
  if (!file.isEmpty()) QFileInfo(file).dir().mkpath(".");
  if (sqlite3_open(file.isEmpty() ? ":memory:" : file.toUtf8().constData(), &db) != SQLITE_OK) {
    throw std::runtime_error(sqlite3_errmsg(db));
  }
  sqlite3_create_function(db, "now", 0, SQLITE_UTF8, &this->clock, Now, nullptr, nullptr);
  sqlite3_create_function(db, "iso", 1, SQLITE_UTF8 | SQLITE_DETERMINISTIC, nullptr, Iso, nullptr, nullptr);
  Script("pragma journal_mode = wal; pragma synchronous = normal; pragma busy_timeout = 2000");
}

Database::~Database() {
  for (auto& [sql, statement] : statements) sqlite3_finalize(statement);
  sqlite3_close(db);
}

void Database::Script(const char* sql) {
  if (sqlite3_exec(db, sql, nullptr, nullptr, nullptr) != SQLITE_OK)
    throw std::runtime_error(sqlite3_errmsg(db));
}

sqlite3_stmt* Database::Prepare(const char* sql, const QVariantList& values) {
  sqlite3_stmt*& statement = statements[sql];
  if (!statement && sqlite3_prepare_v2(db, sql, -1, &statement, nullptr) != SQLITE_OK) {
    throw std::runtime_error(std::string(sqlite3_errmsg(db)) + " in: " + sql);
  }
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

Json Database::Rows(const char* sql, const QVariantList& values) {
  sqlite3_stmt* statement = Prepare(sql, values);
  const Use use{statement};
  Json rows = Json::array();
  int step;
  while ((step = sqlite3_step(statement)) == SQLITE_ROW) {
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
  if (step != SQLITE_DONE) throw std::runtime_error(std::string(sqlite3_errmsg(db)) + " in: " + sql);
  return rows;
}

Json Database::Row(const char* sql, const QVariantList& values) {
  Json rows = Rows(sql, values);
  return rows.empty() ? Json() : rows.front();
}

qint64 Database::Number(const char* sql, const QVariantList& values) {
  sqlite3_stmt* statement = Prepare(sql, values);
  const Use use{statement};
  return sqlite3_step(statement) == SQLITE_ROW ? sqlite3_column_int64(statement, 0) : 0;
}

QString Database::Text(const char* sql, const QVariantList& values) {
  sqlite3_stmt* statement = Prepare(sql, values);
  const Use use{statement};
  if (sqlite3_step(statement) != SQLITE_ROW) return {};
  return QString::fromUtf8(reinterpret_cast<const char*>(sqlite3_column_text(statement, 0)));
}

int Database::Run(const char* sql, const QVariantList& values) {
  sqlite3_stmt* statement = Prepare(sql, values);
  const Use use{statement};
  const int step = sqlite3_step(statement);
  if (step != SQLITE_DONE && step != SQLITE_ROW) {
    throw std::runtime_error(std::string(sqlite3_errmsg(db)) + " in: " + sql);
  }
  return sqlite3_changes(db);
}

qint64 Database::LastId() const { return sqlite3_last_insert_rowid(db); }
