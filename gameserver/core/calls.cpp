#include "gameserver/core/calls.h"

#include <QDateTime>
#include <QFile>
#include <QLoggingCategory>
#include <QUrl>
#include <map>
#include <stdexcept>

Q_LOGGING_CATEGORY(serverLog, "gameserver", QtWarningMsg)

void Refuse(const QString& message, int status, Json extraFields) {
  throw Refusal{status, message, std::move(extraFields)};
}

int ServerCall::Limit(int defaultLimit) const {
  return query.contains("l") ? qBound(1, Query("l").toInt(), 300) : defaultLimit;
}

const Json& ServerCall::Attributes() const {
  const auto found = body.find("attributes");
  return found != body.end() && found->is_object() ? *found : body;
}

void ServerCall::RequireSelf(const QString& id) const {
  if (id != QString::number(user)) Refuse("You don't have access to this.", 403);
}

Json ReadJson(const QString& text) {
  constexpr int kMaxDepth = 50;
  int depth = 0;
  bool isQuoted = false;
  for (qsizetype i = 0; i < text.size(); ++i) {
    const QChar character = text[i];
    if (isQuoted && character == '\\') ++i;
    if (character == '"') isQuoted = !isQuoted;
    if (isQuoted) continue;
    if (character == ']' || character == '}') --depth;
    if ((character == '[' || character == '{') && ++depth > kMaxDepth) return {};
  }
  Json parsed = Json::parse(text.toStdString(), nullptr, false);
  return parsed.is_discarded() ? Json() : parsed;
}

QString Text(const Json& object, const char* key) {
  const auto found = object.find(key);
  return found == object.end() ? QString() : found->get<QString>();
}

qint64 Number(const Json& object, const char* key) {
  const auto found = object.find(key);
  if (found == object.end()) return 0;
  if (found->is_boolean()) return found->get<bool>();
  if (found->is_number()) return found->get<qint64>();
  return Text(object, key).toLongLong();
}

QStringList Texts(const Json& object, const char* key) {
  QStringList texts;
  const auto found = object.find(key);
  if (found == object.end() || !found->is_array()) return texts;
  for (const Json& entry : *found) texts << entry.get<QString>();
  return texts;
}

QString ListText(const Json& object, const char* key) {
  const auto found = object.find(key);
  return QString::fromStdString(found != object.end() && found->is_array() ? found->dump() : "[]");
}

QString ServerUrlToPlaceholder(QString text) {
  static const QRegularExpression serverUrl("http://127\\.0\\.0\\.1:\\d+/");
  return text.replace(serverUrl, "{server}/");
}

QByteArray PlaceholderToServerUrl(QByteArray text, int port) {
  return text.replace("{server}", "http://127.0.0.1:" + QByteArray::number(port));
}

qint64 ParseCursor(const QString& cursor) {
  const QDateTime time = QDateTime::fromString(cursor, Qt::ISODate);
  return time.isValid() ? time.toSecsSinceEpoch() : cursor.toLongLong();
}

Calls::Calls(Database& db, const QString& secret, Mail mail) : db(db), secret(secret), mail(std::move(mail)) {
  QFile file(":/gameserver/AppConfig_ZKL_Production_V2.json");
  if (!file.open(QFile::ReadOnly)) throw std::runtime_error("the configuration is missing");
  fields = Json::parse(file.readAll().toStdString());
}

// Runs a scheduled task, or its action for a single row. If it fails, undoes its changes, logs the reason,
// and returns false. `subject` describes the row in the log.
static bool TryTask(Database& db, const std::string& subject, const std::function<void()>& action) {
  bool success = true;
  const auto skipTask = [&](const char* reason) {
    qCWarning(serverLog, "A scheduled task failed%s: %s", subject.c_str(), reason);
    db.Run("rollback to task");
    success = false;
  };
  db.Run("savepoint task");
  try {
    action();
  } catch (const FileError&) {
    throw;
  } catch (const Refusal& refusal) {
    skipTask(qPrintable(refusal.message));
  } catch (const std::exception& error) {
    skipTask(error.what());
  }
  db.Run("release task");
  return success;
}

void Calls::AddScheduledTask(std::function<Json(ServerCall&)> rows,
                             std::function<void(ServerCall&, const Json&)> action) {
  // If a row fails, it is retried with the next call, and then after longer and longer pauses, in seconds.
  struct Failure {
    qint64 retryAt = 0, pause = 0;
  };
  AddScheduledTask([rows = std::move(rows), action = std::move(action),
                    failures = std::map<std::string, Failure>()](ServerCall& call) mutable {
    for (const Json& row : rows(call)) {
      const std::string text = row.dump(-1, ' ', false, Json::error_handler_t::replace);
      const auto last = failures.find(text);
      if (last != failures.end() && call.now < last->second.retryAt) continue;
      // The first column identifies the row. The others may be confidential, so they aren't logged.
      const std::string& column = row.begin().key();
      const std::string subject = " for " + column + ' ' + Text(row, column.c_str()).toStdString();
      if (TryTask(call.db, subject, [&] { action(call, row); })) {
        failures.erase(text);
        continue;
      }
      Failure& failure = failures[text];
      failure.retryAt = call.now + failure.pause;
      failure.pause = qMin(2 * failure.pause + 60, kSecondsPerDay);
    }
  });
}

void Calls::RunScheduledTasks(ServerCall& call) const {
  for (const auto& action : scheduledTasks) TryTask(call.db, {}, [&] { action(call); });
}

void Calls::Add(const char* verb, QString url, Action action, Auth auth) {
  if (url.startsWith('{')) {
    const qsizetype end = url.indexOf('}');
    const QString field = Text(fields, url.mid(1, end - 1).toUtf8());
    if (field.isEmpty()) throw std::runtime_error("unknown configuration field in " + url.toStdString());
    url = field.section('?', 0, 0).remove("{server}") + url.mid(end + 1);
  }
  QString pattern;
  const QStringList pieces = url.split('/');
  for (qsizetype i = 1; i < pieces.size(); ++i) {
    const QString& piece = pieces[i];
    pattern +=
        '/' + (piece.startsWith(':') ? "(?<" + piece.mid(1) + ">[^/]+)" : QRegularExpression::escape(piece));
  }
  routes.push_back(
      {verb, QRegularExpression(QRegularExpression::anchoredPattern(pattern)), std::move(action), auth});
}

const Calls::Route* Calls::Find(const QByteArray& verb, const QString& path,
                                QMap<QString, QString>& pathParameters) const {
  for (const Route& route : routes) {
    if (route.verb != verb) continue;
    const QRegularExpressionMatch match = route.path.match(path);
    if (!match.hasMatch()) continue;
    for (const QString& name : route.path.namedCaptureGroups()) {
      // Decode parameters only after matching the URL, so that an escaped "/" in an ID isn't treated as a
      // separator.
      if (!name.isEmpty()) pathParameters[name] = QUrl::fromPercentEncoding(match.captured(name).toUtf8());
    }
    return &route;
  }
  return nullptr;
}
