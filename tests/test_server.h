#pragma once
#include <atomic>
#include <mutex>

#include "api/json.h"
#include "gameserver/core/web_socket_server.h"
#include "gameserver/game_server.h"

// Ways to make calls fail.
enum class Fault {
  Refuse,      // replies with the given status; 426 includes the URL of an app update
  HtmlError,   // replies with HTTP 500 and an HTML page, as a proxy might
  Nonsense,    // replies with invalid JSON
  Empty,       // sends an empty reply
  Disconnect,  // disconnects without processing the request
  DropReply,   // processes the request, then disconnects without a reply
  Hang,        // doesn't reply until EndFaults() is called
};

// The data of a TestServer. Declared as a base class, so that it outlives the server's threads.
struct TestServerData {
  struct Request {
    QString verb, path, body;  // `path` includes the query
  };
  struct SimulatedFault {
    QString path;
    Fault type;
    int status;
    bool once;
  };
  HttpServer::Answer answer;  // the server's own function for answering requests
  std::mutex mutex;
  QList<Request> requests;
  QList<SimulatedFault> faults;
  int hangingCount = 0;
  bool areConnectionsHanging = false;
  std::atomic<int> faultsEndedCount = 0;
  std::atomic<bool> isClosing = false;
};

// A game server that records all HTTP requests and can simulate faults.
class TestServer : private TestServerData, public GameServer {
 public:
  using TestServerData::Request;

  explicit TestServer(const Options& options)
      : GameServer(options, [this](const HttpServer::Answer& original) {
          answer = original;
          return [this](const HttpRequest& request) { return Answer(request); };
        }) {}
  ~TestServer() {
    isClosing = true;
    EndHttpFaults();
  }

  // These functions make calls fail if their URL path starts with `path`. To match only one HTTP method, put
  // it in front of the path, as in "POST /inventory".
  void Break(const QString& path, Fault fault, int status = 500, bool once = false) {
    std::lock_guard lock(mutex);
    faults.prepend({path, fault, status, once});
  }
  void BreakOnce(const QString& path, Fault fault, int status = 500) { Break(path, fault, status, true); }
  // Breaks the WebSocket connections of one user, or of all users if `user` is 0. The fault can be
  // Disconnect, Refuse (which also prevents new connections) or Hang.
  void BreakConnections(Fault fault, int user = 0) {
    using Action = WebSocketServer::Action;
    areConnectionsHanging = fault == Fault::Hang;
    const Action action = fault == Fault::Hang ? Action::Delay : Action::Disconnect;
    WebSockets().SetFilter([=](int id) { return !user || id == user ? action : Action::Process; });
    if (fault == Fault::Disconnect) WebSockets().SetFilter(WebSocketServer::ProcessAll);
  }
  // Stops simulating faults, and answers the requests delayed by Fault::Hang.
  void EndFaults() {
    EndHttpFaults();
    areConnectionsHanging = false;
    WebSockets().SetFilter(WebSocketServer::ProcessAll);
  }
  // Returns the number of requests delayed by Fault::Hang.
  int CountHanging() {
    std::lock_guard lock(mutex);
    if (!areConnectionsHanging) return hangingCount;
    // Counts only heartbeats and chat messages, because the app waits for their replies.
    return hangingCount + int(std::ranges::count_if(WebSockets().DelayedMessages(), [](const QString& text) {
             return text.isEmpty() || text.contains("\"text\"");
           }));
  }

  QList<Request> Requests() {
    std::lock_guard lock(mutex);
    return requests;
  }
  void ForgetRequests() {
    std::lock_guard lock(mutex);
    requests.clear();
  }

 private:
  void EndHttpFaults() {
    std::lock_guard lock(mutex);
    faults.clear();
    hangingCount = 0;
    ++faultsEndedCount;
    faultsEndedCount.notify_all();
  }

  HttpReply Answer(const HttpRequest& request) {
    std::unique_lock lock(mutex);
    requests << Request{request.verb, request.target,
                        request.isForm ? request.form.value("attributes") : QString::fromUtf8(request.body)};
    const QString name = request.verb + ' ' + request.path;
    const auto found = std::ranges::find_if(faults, [&](const SimulatedFault& fault) {
      return request.path.startsWith(fault.path) || name.startsWith(fault.path);
    });
    if (found == faults.end()) return lock.unlock(), answer(request);
    const SimulatedFault fault = *found;
    if (fault.once) faults.erase(found);
    if (fault.type == Fault::Hang) ++hangingCount;
    const int endedBefore = faultsEndedCount;
    lock.unlock();

    switch (fault.type) {
      case Fault::Refuse: {
        Json reply = {
            {"status", fault.status}, {"message", "The server says no."}, {"timestamp", Now() / 1000}};
        if (fault.status == 426)
          reply["data"] = {{{"version", Json::array()}, {"url", "https://example.com/update"}}};
        return {.status = fault.status, .body = JsonText(reply)};
      }
      case Fault::HtmlError:
        return {500, "text/html", "<html><body><h1>Bad gateway</h1></body></html>"};
      case Fault::Nonsense:
        return {.body = "{\"status\": 2oo, ]"};
      case Fault::Empty:
        return {};
      case Fault::DropReply:
        answer(request);
        return {.closeWithoutReply = true};
      case Fault::Disconnect:
        return {.closeWithoutReply = true};
      case Fault::Hang:
        faultsEndedCount.wait(endedBefore);
        if (isClosing) return {.closeWithoutReply = true};
    }
    return answer(request);
  }
};
