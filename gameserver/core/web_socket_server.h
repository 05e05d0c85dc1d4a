#pragma once
#include <functional>
#include <memory>

#include "gameserver/core/calls.h"

// A client connected via WebSocket. The object exists until the client disconnects.
class WebSocketPeer {
 public:
  virtual ~WebSocketPeer() = default;
  int user = 0;
  virtual void Send(const Json& message) = 0;
  // Runs `action` in a database transaction, on behalf of this client's user.
  virtual void RunInTransaction(const std::function<void(ServerCall&)>& action) = 0;
};

// Handles the messages of all clients that connect to one URL path.
class WebSocketService {
 public:
  virtual ~WebSocketService() = default;
  struct Limits {
    // minimum time between messages, in milliseconds; excess messages are delayed, except in short bursts
    int messageInterval = 100;
    // The maximum size of a message in bytes, and the maximum number of unprocessed messages. Clients that
    // exceed these limits are disconnected.
    int text = 1 << 18;
    size_t queuedMessages = 1 << 20;
  };
  virtual Limits GetLimits() const { return {}; }
  // Handles a message, including the first one, which contains the session token. To send the client an error
  // message and keep the connection open, call Refuse().
  virtual void OnMessage(WebSocketPeer& client, const Json& message) = 0;
  // Called before a heartbeat is answered, so that pending messages can be sent first.
  virtual void OnHeartbeat(WebSocketPeer&) {}
  virtual void OnDisconnect(WebSocketPeer&) {}
};

// The server's WebSocket connections, which let it send messages at any time, not only as replies. Both sides
// send JSON objects, and empty messages as heartbeats:
//
//   {"token": "…"}      the app's first message, with its session token
//   {"hello": "12"}     the server's reply, with the user's ID
//   {"refused": "…"}    the server's reply to a failed request, with an error message
//
// All other messages are defined by the services, which run on a separate thread. A connection is closed when
// its session ends.
class WebSocketServer {
 public:
  // Returns the ID of the user to whom a session token belongs, or 0 if the token isn't valid.
  using UserFinder = std::function<int(Database&, const QByteArray& token)>;
  // Runs a function in a database transaction on behalf of `user`, or without a user if `user` is 0.
  using CallRunner = std::function<void(int user, const std::function<void(ServerCall&)>&)>;
  WebSocketServer(UserFinder findUser, CallRunner runCall);
  ~WebSocketServer();

  // All services must be added before the first connection is accepted.
  void Add(const QString& path, std::unique_ptr<WebSocketService> service);
  QStringList Paths() const;

  // Takes over the socket of an HTTP request whose path is one of Paths().
  void Take(qintptr socket);

  // Decides what to do with a user's messages. `user` is 0 for clients that haven't sent a session token yet.
  // Tests use this to simulate faults.
  enum class Action { Process, Delay, Disconnect };
  using Filter = std::function<Action(int user)>;
  static Action ProcessAll(int) { return Action::Process; }  // the default filter
  // Applies the filter at once, even to messages that the previous one delayed.
  void SetFilter(const Filter& filter);
  QStringList DelayedMessages() const;

 private:
  class Impl;
  std::unique_ptr<Impl> impl_;
};
