#pragma once
#include <QDateTime>
#include <QString>
#include <functional>
#include <memory>

class Database;

// Ways for tests to make calls fail.
enum class Fault {
  Refuse,      // replies with the given status; 426 includes the URL of an app update
  HtmlError,   // replies with HTTP 500 and an HTML page, as a proxy might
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
    QString folder = {};                 // where the database is stored; if empty, in memory
    QString appSecret = {}, appId = {};  // must match the app's own secret and ID
    QString pictures = {};               // folder for caching rendered images; if empty, uses memory
    // Emails a new password to an address. Called on one of the server's own threads.
    std::function<void(const QString& address, const QString& password)> mail = [](auto&, auto&) {};
  };
  // Throws a std::exception if the database can't be read or written. Its message can be shown to the user.
  explicit GameServer(const Options& options);
  ~GameServer();

  // DamagedFilePath() returns where a damaged database was moved, or an empty string if there was no damage.
  // RestoredBackupTime() returns the time of the backup that replaced it, or an invalid time if no backup was
  // restored.
  QString DamagedFilePath() const;
  QDateTime RestoredBackupTime() const;
  // Returns why the server couldn't make a backup when it started, if the latest one lacks at least a day of
  // play. Otherwise, returns an empty string.
  QString BackupError() const;

  int Port() const;
  QString Address() const { return QStringLiteral("http://127.0.0.1:%1").arg(Port()); }

  // The server time in milliseconds since 1970. See server_time.h.
  qint64 Now() const;
  void Advance(qint64 milliseconds);

  // These functions make calls fail if their URL path starts with `path`. To match only one HTTP method, put
  // it in front of the path, as in "POST /inventory".
  void Break(const QString& path, Fault fault, int status = 500);
  void BreakOnce(const QString& path, Fault fault, int status = 500);
  // Breaks the WebSocket connections of one user, or of all users if `user` is 0. The fault can be
  // Disconnect, Refuse (which also prevents new connections) or Hang.
  void BreakConnections(Fault fault, int user = 0);
  void EndFaults();          // stops simulating faults, and answers the requests delayed by Fault::Hang
  int CountHanging() const;  // number of requests delayed by Fault::Hang

  struct Request {
    QString verb, path, body;  // `path` includes the query; `body` is cut off after 16 kB
  };
  // Starts recording requests for a test. The app never does this, because they contain passwords.
  void RecordRequests();
  QList<Request> Requests() const;  // the last 1000 recorded requests
  void ForgetRequests();

  // Lets a test read or change the database between two calls.
  void WithDatabase(const std::function<void(Database&)>& look);

 private:
  struct State;
  std::unique_ptr<State> state;
};
