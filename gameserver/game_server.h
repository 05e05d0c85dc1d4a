#pragma once
#include <QDateTime>
#include <QString>
#include <functional>
#include <memory>
#include <mutex>

#include "gameserver/core/http_server.h"

class Database;
class WebSocketServer;

// The game server, with the accounts, cards, rules and pictures of a made-up league. It runs in the app's own
// process and listens on a loopback port. It enforces all rules itself and trusts no client: users are
// identified only by their session token.
//
// To add a call, see core/calls.h.
class GameServer {
 public:
  struct Options {
    QString folder = {};                 // where the database is stored; if empty, in memory
    QString appSecret = {}, appId = {};  // must match the app's own secret and ID
    QString pictures = {};               // folder for caching rendered images; if empty, uses memory
    // Emails a new password to an address. Called on one of the server's own threads.
    std::function<void(const QString& address, const QString& password)> mail = [](auto&, auto&) {};
  };
  // Wraps the function that answers HTTP requests. Tests use this to record requests and simulate faults.
  using Middleware = std::function<HttpServer::Answer(HttpServer::Answer)>;
  // Throws a std::exception if the database can't be read or written. Its message can be shown to the user.
  explicit GameServer(const Options& options, const Middleware& middleware = std::identity());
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

  // The server time in milliseconds since 1970. See core/server_time.h.
  qint64 Now() const;
  void Advance(qint64 milliseconds);

  // Lets a test read or change the database between two calls. Returns the function's result.
  auto WithDatabase(const auto& function) {
    const std::unique_lock lock = LockDatabase();
    return function(GetDatabase());
  }
  // Lets a test simulate faults in WebSocket connections.
  WebSocketServer& WebSockets();

 private:
  std::unique_lock<std::mutex> LockDatabase();
  Database& GetDatabase();

  struct State;
  std::unique_ptr<State> state;
};
