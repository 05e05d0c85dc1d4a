#pragma once
#include <QMap>
#include <QRegularExpression>
#include <functional>
#include <vector>

#include "engine/day.h"
#include "gameserver/core/database.h"

// To add a call, write a function like this one in the file of the call's feature, such as trading.cpp, or
// add the call to the function that is already there. The constructor in game_server.cpp calls these
// functions. The URL starts with the name of the configuration field from which the app reads it:
//
//   void AddTrading(Calls& calls) {
//     calls.db.CreateTables("create table if not exists trade (…)");
//     calls.db.ExcludeFromMerge({"trade"});  // when a guest signs in to an existing account
//     calls.Get("{remoteConfigURLForTrade}v5/trade/:id", [](ServerCall& call) -> Reply {
//       return call.db.Row("select … from trade where id = ?", {call.PathParameter("id")});
//     });
//   }
//
// - The returned value becomes "data" in the reply. Reply(data).With("next_page", true) adds keys next to it.
// - Refuse("NOT ENOUGH COINS") ends the call with an error and undoes its changes. Calls run one at a time.
// - call.user is the signed-in user, identified by their session token. A ":me" in the URL must match it. If
//   the body names a user, check that with call.RequireSelf().
// - Stored data contains "{server}" instead of the server's URL, because the port changes with each start.
//   Requests and replies are converted automatically.
// - In SQL, now() is the server's time. database.h explains how rows become JSON.
// - web_socket_server.h sends messages to connected users.
// - In the parent folder, ledger.h changes balances, cards.h moves and locks cards, packs.h fills and opens
//   packs, social.h sends notifications, activities.h counts activities for quests, achievements and levels,
//   and collectors.h lets collectors (simulated users) make calls.

// Thrown by Refuse() to end a call with an error status.
struct Refusal {
  int status;
  QString message;
  Json extraFields;
};
[[noreturn]] void Refuse(const QString& message, int status = 400, Json extraFields = Json::object());

struct Reply {
  Reply() = default;
  Reply(Json data) : data(std::move(data)) {}
  Reply&& With(const char* key, Json value) && {
    return extraFields[key] = std::move(value), std::move(*this);
  }
  Reply&& WithMessage(const QString& text) && { return message = text, std::move(*this); }
  // Creates a reply that isn't JSON, such as a web page. If `content` contains "{server}", it is replaced
  // with the server's URL.
  static Reply File(QByteArray content, QByteArray type) {
    Reply reply;
    reply.file = std::move(content);
    reply.type = std::move(type);
    return reply;
  }
  Json data;
  Json extraFields = Json::object();  // additional keys in the reply, next to "data"
  QString message = "Success";
  QByteArray file, type;
};

// How safe the changes of a call are when the reply is sent.
enum class Durability {
  Normal,    // a power failure can undo them
  OnDisk,    // for example for purchases
  BackedUp,  // also in the latest backup; for changes that can't be repeated, because the app then deletes
             // the guest's key or the receipt of a payment
};

struct ServerCall {
  Database& db;
  qint64 now;  // server time in seconds since 1970
  int user = 0;
  Json body = Json::object();
  QMap<QString, QString> pathParameters = {}, query = {};
  QByteArray authorization = {};
  Durability durability = Durability::Normal;  // can be changed by the call

  QString PathParameter(const QString& name) const { return pathParameters.value(name); }
  QString Query(const QString& name) const { return query.value(name); }
  // The page number and the page size from the query, limited to a sensible range.
  int Page() const { return qBound(0, Query("p").toInt(), 1000000); }
  int Limit(int defaultLimit = 60) const;
  // Returns the object "attributes", in which most requests wrap their values, or the whole body if there is
  // none.
  const Json& Attributes() const;
  void RequireSelf(const QString& id) const;
};

// in seconds; for daily events, use Day::Of(), because not every calendar day has 24 hours
constexpr qint64 kSecondsPerDay = 86400;

// Parses JSON from an untrusted source. Returns null if it is invalid, or nested so deeply that recursive
// code could overflow the stack.
Json ReadJson(const QString& text);

// These functions return a value from a request body, converting numbers and strings to the requested type.
// If the value is missing, they return 0 or an empty value.
QString Text(const Json& object, const char* key);
qint64 Number(const Json& object, const char* key);
QStringList Texts(const Json& object, const char* key);
QString ListText(const Json& object, const char* key);  // as JSON text for json_each(); "[]" if missing

QString ServerUrlToPlaceholder(QString text);
QByteArray PlaceholderToServerUrl(QByteArray text, int port);

// Converts the cursor of a paged list to seconds since 1970. The cursor is either an ISO timestamp or already
// in seconds. Returns 0 for an empty cursor, which requests the first page.
qint64 ParseCursor(const QString& cursor);

// How the sender of a call must authenticate.
enum class Auth {
  User,       // app ID, signature and session token
  Anonymous,  // app ID and signature, for signing in and registering
  App,        // app ID only
  None,
  Ticket,  // for support tickets; same as `User`, but the signature covers {"attributes": body}
};

class Calls {
 public:
  using Action = std::function<Reply(ServerCall&)>;
  using Mail = std::function<void(const QString& address, const QString& password)>;
  Calls(Database& db, const QString& secret, Mail mail);
  Database& db;
  const QString secret;  // signing key, shared with the app
  const Mail mail;       // emails a new password to an address

  void Get(const char* url, Action action, Auth auth = Auth::User) { Add("GET", url, action, auth); }
  void Post(const char* url, Action action, Auth auth = Auth::User) { Add("POST", url, action, auth); }
  void Put(const char* url, Action action, Auth auth = Auth::User) { Add("PUT", url, action, auth); }
  void Delete(const char* url, Action action, Auth auth = Auth::User) { Add("DELETE", url, action, auth); }

  // Adds a scheduled task, such as ending expired auctions. All scheduled tasks run before each call by a
  // signed-in user. If a task fails, its changes are undone and the call continues. Otherwise, one broken
  // task would make every call fail.
  void AddScheduledTask(std::function<void(ServerCall&)> action) {
    scheduledTasks.push_back(std::move(action));
  }
  // Adds a scheduled task that runs `action` for each row in the list returned by `rows`. If it fails for a
  // row, only that row's changes are undone, and the row is retried later.
  void AddScheduledTask(std::function<Json(ServerCall&)> rows,
                        std::function<void(ServerCall&, const Json& row)> action);
  // The same for rows that are read into records.
  template <class T>
  void AddScheduledTask(std::vector<T> (*rows)(ServerCall&), void (*action)(ServerCall&, const T& row)) {
    AddScheduledTask([rows](ServerCall& call) { return AsJson(rows(call)); },
                     [action](ServerCall& call, const Json& row) {
                       T record;
                       FromJson(row, record);
                       action(call, record);
                     });
  }
  void RunScheduledTasks(ServerCall& call) const;

  // Adds a task that ends what a user has in progress, such as trades. All of these tasks run before the
  // user's account is deleted or merged into another one, while the user can still receive cards and coins.
  void AddRemovalTask(std::function<void(ServerCall&, int user)> action) {
    removalTasks.push_back(std::move(action));
  }
  void RunRemovalTasks(ServerCall& call, int user) const {
    for (const auto& action : removalTasks) action(call, user);
  }

  struct Route {
    QByteArray verb;
    QRegularExpression path;
    Action action;
    Auth auth;
  };
  // Returns the route for a request, or nullptr, and stores the named parts of the URL in `pathParameters`.
  const Route* Find(const QByteArray& verb, const QString& path,
                    QMap<QString, QString>& pathParameters) const;

 private:
  void Add(const char* verb, QString url, Action action, Auth auth);
  Json fields;
  std::vector<Route> routes;
  std::vector<std::function<void(ServerCall&)>> scheduledTasks;
  std::vector<std::function<void(ServerCall&, int user)>> removalTasks;
};
