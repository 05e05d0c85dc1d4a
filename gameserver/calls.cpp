#include "gameserver/calls.h"

#include <QDateTime>
#include <QFile>
#include <QLoggingCategory>
#include <QUrl>
#include <stdexcept>

Q_DECLARE_LOGGING_CATEGORY(serverLog)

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

void ServerCall::RequireSelf(const Json& named) const {
  const QString name = named.is_string() ? QString::fromStdString(named.get<std::string>())
                                         : QString::fromStdString(named.dump());
  if (name != QString::number(user)) Refuse("You don't have access to this.", 403);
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
  if (found == object.end() || found->is_null()) return {};
  return QString::fromStdString(found->is_string() ? found->get<std::string>() : found->dump());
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
  for (const Json& entry : *found) {
    texts << QString::fromStdString(entry.is_string() ? entry.get<std::string>() : entry.dump());
  }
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

void Calls::RunTimedRules(ServerCall& call) const {
  const auto skipRule = [&](const char* reason) {
    qCWarning(serverLog, "A scheduled task failed: %s", reason);
    call.db.Run("rollback to rule");
  };
  for (const auto& action : timedRules) {
    call.db.Run("savepoint rule");
    try {
      action(call);
    } catch (const FileError&) {
      throw;
    } catch (const Refusal& refusal) {
      skipRule(qPrintable(refusal.message));
    } catch (const std::exception& error) {
      skipRule(error.what());
    }
    call.db.Run("release rule");
  }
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
