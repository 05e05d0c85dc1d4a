#pragma once
#include <QMap>
#include <QRegularExpression>
#include <functional>
#include <vector>

#include "engine/day.h"
#include "gameserver/database.h"

// How a call is added. Its address names the configuration field that the app reads it from:
//
//   void AddTrading(Calls& calls) {
//     calls.db.Tables("create table if not exists trade (…)");
//     calls.db.StayBehind({"trade"});  // when a guest joins an account
//     calls.Get("{remoteConfigURLForTrade}v5/trade/:id", [](ServerCall& call) -> Reply {
//       return call.db.Row("select … from trade where id = ?", {call.Part("id")});
//     });
//   }
//
// - What the function returns becomes the reply's "data". Reply(data).With("next_page", true) adds keys
//   beside it.
// - Refuse("NOT ENOUGH COINS") ends the call; what it changed so far is undone. Calls run one at a time.
// - call.user is who asks, told by his token. The address part ":me" is checked against it. A user named in
//   the body goes through call.MustBeMe().
// - "{server}" stands for the server's address in all that is kept, for it may be another one at the next
//   start: replies are completed with it, and what comes in is relieved of it.
// - ledger.h pays and rewards, cards.h moves and locks cards, packs.h fills and opens packs, social.h
//   notifies, home.h counts for quests, badges and levels.
// - In SQL, now() is the server's time. database.h tells how rows become records.
// - lines.h speaks to whoever is connected, without being asked.
// - people.h lets the league's own collectors make calls.

// Ends a call with another status than 200.
struct Refusal {
  int status;
  QString message;
  Json beside;
};
[[noreturn]] void Refuse(const QString& message, int status = 400, Json beside = Json::object());

struct Reply {
  Reply() = default;
  Reply(Json data) : data(std::move(data)) {}
  Reply&& With(const char* key, Json value) && { return beside[key] = std::move(value), std::move(*this); }
  Reply&& Saying(const QString& text) && { return message = text, std::move(*this); }
  // Something else than JSON: a page. It may name "{server}", too.
  static Reply File(QByteArray content, QByteArray type) {
    Reply reply;
    reply.file = std::move(content);
    reply.type = std::move(type);
    return reply;
  }
  Json data;
  Json beside = Json::object();  // further keys of the envelope
  QString message = "Success";
  QByteArray file, type;
};

struct ServerCall {
  Database& db;
  qint64 now;  // server time, seconds
  int user = 0;
  Json body = Json::object();
  QMap<QString, QString> parts = {}, query = {};
  QByteArray authorization = {};  // as sent

  QString Part(const QString& name) const { return parts.value(name); }
  QString Query(const QString& name) const { return query.value(name); }
  // Whole numbers from the query, kept within sensible bounds.
  int Page() const { return qBound(0, Query("p").toInt(), 1000000); }
  int Limit(int usual = 60) const;
  // Most bodies wrap their values in "attributes".
  const Json& Attributes() const;
  void MustBeMe(const Json& named) const;
};

constexpr qint64 day = 86400;  // 24 hours; what ends at midnight asks Day::Of

// What comes from outside, and what is kept of it: none when it is no JSON, or goes deeper than anything that
// the app says. Whatever looks through a value goes as deep as it does.
Json ReadJson(const QString& text);

// Values of a body. Numbers and texts convert into each other; what is missing is 0 and "".
QString Text(const Json& object, const char* key);
qint64 Number(const Json& object, const char* key);
QStringList Texts(const Json& object, const char* key);
QString ListText(const Json& object, const char* key);  // as JSON, for json_each; "[]" when it is missing

QString WithoutAddress(QString text);
QByteArray WithAddress(QByteArray text, int port);

// The cursors of paged lists: a date-time text as it stands in the records, or Unix seconds; 0 for the first
// page.
qint64 SecondsOf(const QString& cursor);

// What a call must prove before it is heard.
enum class Door {
  User,      // app id, signature, and a signed-in user
  Stranger,  // app id and signature: sign-in and registration
  App,       // app id only
  Open,      // nothing
  Ticket,    // as User, but the signature covers the body wrapped in "attributes"
};

class Calls {
 public:
  using Action = std::function<Reply(ServerCall&)>;
  using Mail = std::function<void(const QString& address, const QString& password)>;
  Calls(Database& db, const QString& secret, Mail mail);
  Database& db;
  const QString secret;  // shared with the app
  const Mail mail;       // sends somebody a new password

  void Get(const char* address, Action action, Door door = Door::User) { Add("GET", address, action, door); }
  void Post(const char* address, Action action, Door door = Door::User) {
    Add("POST", address, action, door);
  }
  void Put(const char* address, Action action, Door door = Door::User) { Add("PUT", address, action, door); }
  void Delete(const char* address, Action action, Door door = Door::User) {
    Add("DELETE", address, action, door);
  }

  // A call that the user pays with. Its changes are on disk before it is answered.
  void Purchase(const char* verb, const char* address, Action action) {
    Add(verb, address, std::move(action), Door::User);
    routes.back().isPurchase = true;
  }

  // What time brings by itself, such as the end of an auction: looked after before every call of a user. A
  // rule that fails is undone and passed over, for it would end the calls of everybody.
  void Always(std::function<void(ServerCall&)> action) { always.push_back(std::move(action)); }
  void LetTimePass(ServerCall& call) const;

  struct Route {
    QByteArray verb;
    QRegularExpression path;
    Action action;
    Door door;
    bool isPurchase = false;
  };
  // The route for a request, with the named parts of its address; or none.
  const Route* Find(const QByteArray& verb, const QString& path, QMap<QString, QString>& parts) const;

 private:
  void Add(const char* verb, QString address, Action action, Door door);
  Json fields;
  std::vector<Route> routes;
  std::vector<std::function<void(ServerCall&)>> always;
};
