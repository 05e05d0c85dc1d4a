#pragma once
#include <QDateTime>
#include <QString>
#include <functional>
#include <memory>

class Database;

// How a call can be made to misbehave.
enum class Fault {
  Refuse,    // a reply with the given status; 426 names a page for the update
  Page,      // HTTP 500 with an HTML page, as a proxy sends it
  Nonsense,  // something that is not JSON
  Empty,     // an empty reply
  Cut,       // hangs up before doing anything
  Lost,      // does what was asked, then hangs up without an answer
  Hang,      // answers only after Mend()
};

// The game's server, in this process and on a loopback port: accounts, cards, rules and pictures of a made-up
// league. It owns the rules and trusts nobody: who asks is told by his token alone.
//
// calls.h shows how a call is added.
class GameServer {
 public:
  struct Options {
    QString folder = {};                 // where the league is kept; empty: in memory
    QString appSecret = {}, appId = {};  // shared with the app
    QString pictures = {};               // where they are kept once they are drawn; empty: in memory
    // Sends a new password to an address; called on a thread of the server's.
    std::function<void(const QString& address, const QString& password)> mail = [](auto&, auto&) {};
  };
  // Throws a std::exception, with a text for people, when the league can't be read or written.
  explicit GameServer(const Options& options);
  ~GameServer();

  // Where a league is now that was found damaged; mostly empty. It goes on from its last copy, which was made
  // then, or, if that is no date, a new one has begun.
  QString SetAside() const;
  QDateTime GoesOnFrom() const;

  int Port() const;
  QString Address() const { return QStringLiteral("http://127.0.0.1:%1").arg(Port()); }

  // Milliseconds since 1970. The league keeps its own time: it follows the device's calendar, but never goes
  // back, and makes no leap of more than two years, for that calendar may only be set wrong.
  qint64 Now() const;
  void Advance(qint64 milliseconds);

  // For tests. The path may be the beginning of one, and may follow a verb: "POST /inventory".
  void Break(const QString& path, Fault fault, int status = 500);
  void BreakOnce(const QString& path, Fault fault, int status = 500);
  // The standing lines, of one user or of everybody: Cut, Refuse (nobody comes back) or Hang.
  void BreakLines(Fault fault, int user = 0);
  void Mend();          // all is well again, and what hangs is answered
  int Hanging() const;  // requests that wait for an answer

  struct Request {
    QString verb, path, body;  // the path with its query, the body's first 16 kB
  };
  QList<Request> Requests() const;  // the last thousand
  void ForgetRequests();

  // Looks into the league, or changes it, between two calls.
  void Visit(const std::function<void(Database&)>& look);

 private:
  struct State;
  std::unique_ptr<State> state;
};
