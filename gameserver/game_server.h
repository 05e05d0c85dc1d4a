#pragma once
#include <QDateTime>
#include <QString>
#include <functional>
#include <memory>

class Database;

// The ways in which tests can make calls fail.
enum class Fault {
  Refuse,      // replies with the given status; 426 includes the URL of an app update
  HtmlError,   // replies with HTTP 500 and an HTML page, like a proxy
  Nonsense,    // replies with invalid JSON
  Empty,       // sends an empty reply
  Disconnect,  // disconnects without processing the request
  DropReply,   // processes the request, then disconnects without a reply
  Hang,        // doesn't reply until EndFaults() is called
};

// The game server, with the accounts, cards, rules and pictures of a made-up league. It runs in the app's own
// process and listens on a loopback port. It enforces all rules itself and trusts no client: users are
// identified only by their session token.
//
// To add a call, see calls.h.
class GameServer {
 public:
  struct Options {
    QString folder = {};                 // where the database is stored; empty: in memory
    QString appSecret = {}, appId = {};  // shared with the app
    QString pictures = {};               // where drawn pictures are cached; empty: in memory
    // Emails a new password to an address. Called on one of the server's own threads.
    std::function<void(const QString& address, const QString& password)> mail = [](auto&, auto&) {};
  };
  // Throws a std::exception if the database can't be read or written. Its message can be shown to the user.
  explicit GameServer(const Options& options);
  ~GameServer();

  // If the database was damaged, DamagedFilePath() is the file to which it was moved; otherwise it is empty.
  // RestoredBackupTime() is the time of the backup that replaced it, or invalid if there was none and the
  // server started with a new database.
  QString DamagedFilePath() const;
  QDateTime RestoredBackupTime() const;

  int Port() const;
  QString Address() const { return QStringLiteral("http://127.0.0.1:%1").arg(Port()); }

  // Server time in milliseconds since 1970. It follows the device's clock, but never goes back and never
  // jumps ahead by more than two years, because then the device's clock is probably wrong.
  qint64 Now() const;
  void Advance(qint64 milliseconds);

  // Make matching calls fail, for tests. The path can be just the start of a URL path, and can follow a
  // method: "POST /inventory".
  void Break(const QString& path, Fault fault, int status = 500);
  void BreakOnce(const QString& path, Fault fault, int status = 500);
  // Makes the WebSocket connections of one user, or of all users (0), fail. The fault can be Disconnect,
  // Refuse (which also prevents new connections) or Hang.
  void BreakConnections(Fault fault, int user = 0);
  void EndFaults();          // ends all faults, and answers the requests that hang
  int CountHanging() const;  // the number of requests that hang

  struct Request {
    QString verb, path, body;  // the path with its query, and the first 16 kB of the body
  };
  QList<Request> Requests() const;  // the last 1000 requests
  void ForgetRequests();

  // Lets a test read or change the database between two calls.
  void WithDatabase(const std::function<void(Database&)>& look);

 private:
  struct State;
  std::unique_ptr<State> state;
};
