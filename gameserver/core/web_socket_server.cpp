#include "gameserver/core/web_socket_server.h"

#include <QElapsedTimer>
#include <QLoggingCategory>
#include <QTcpSocket>
#include <QThread>
#include <QTimer>
#include <QtWebSockets/QWebSocket>
#include <QtWebSockets/QWebSocketCorsAuthenticator>
#include <QtWebSockets/QWebSocketServer>
#include <deque>
#include <map>
#include <set>

static Q_LOGGING_CATEGORY(webSocketLog, "gameserver.lines", QtWarningMsg);

namespace {

constexpr int kMaxQueuedCharacters = 1 << 23;  // clients with more unprocessed input are disconnected
constexpr int kMaxUnsentBytes = 1 << 24;       // clients with more unsent data are disconnected
constexpr int kMaxBurst = 10;  // messages that a user may send at once before the rate limit applies

}  // namespace

// Handles all connections on its own thread.
class WebSocketServer::Impl : public QObject {
 public:
  Impl(UserFinder findUser, CallRunner runCall)
      : findUser_(std::move(findUser)), runCall_(std::move(runCall)) {
    clock_.start();
    moveToThread(&thread_);
    thread_.start();
    RunOnThread([this] {
      webSocketServer_ = new QWebSocketServer("league", QWebSocketServer::NonSecureMode, this);
      // Rejects connections from web pages, since any page in a browser could try to reach this port.
      // Browsers send an Origin header; the app doesn't.
      connect(webSocketServer_, &QWebSocketServer::originAuthenticationRequired, this,
              [](QWebSocketCorsAuthenticator* page) { page->setAllowed(page->origin().isEmpty()); });
      connect(webSocketServer_, &QWebSocketServer::newConnection, this, [this] {
        while (QWebSocket* socket = webSocketServer_->nextPendingConnection()) OnConnected(socket);
      });
    });
  }
  ~Impl() override {
    RunOnThread([this] {
      for (WebSocketClient* client : std::set(clients_)) client->socket->abort();
      delete webSocketServer_;
      moveToThread(nullptr);
    });
    thread_.quit();
    thread_.wait();
  }

  void RunOnThread(const std::function<void()>& action) {
    QMetaObject::invokeMethod(this, action, Qt::BlockingQueuedConnection);
  }

  void Take(qintptr handle) {
    const auto take = [this, handle] {
      auto* socket = new QTcpSocket(this);
      socket->setSocketDescriptor(handle);
      if (filter_(0) == Action::Disconnect) return delete socket;
      webSocketServer_->handleConnection(socket);
      // Data may have arrived before the WebSocket server took over the socket. The socket doesn't emit
      // readyRead() again for that data, so emit it here.
      if (socket->bytesAvailable()) emit socket->readyRead();
    };
    QMetaObject::invokeMethod(this, take, Qt::QueuedConnection);
  }

  void SetFilter(const Filter& filter) {
    filter_ = filter;
    for (WebSocketClient* client : std::set(clients_)) ProcessMessages(client);
  }

  QStringList DelayedMessages() const {
    QStringList messages;
    for (const WebSocketClient* client : clients_)
      if (filter_(client->user) == Action::Delay)
        for (const QString& text : client->queue) messages << text;
    return messages;
  }

  std::map<QString, std::unique_ptr<WebSocketService>> services;

 private:
  // A connected client. It is deleted together with its socket, but only after the service has been notified
  // of the disconnect.
  class WebSocketClient : public QObject, public WebSocketPeer {
   public:
    WebSocketClient(QWebSocket* socket, const WebSocketServer::CallRunner& runCall, WebSocketService* service)
        : QObject(socket),
          socket(socket),
          service(service),
          limits(service->GetLimits()),
          runCall_(runCall) {}
    void Send(const Json& message) override {
      socket->sendTextMessage(PlaceholderToServerUrl(JsonText(message), socket->localPort()));
      if (socket->bytesToWrite() > kMaxUnsentBytes) socket->abort();
    }
    void RunInTransaction(const std::function<void(ServerCall&)>& action) override { runCall_(user, action); }

    QWebSocket* const socket;
    WebSocketService* const service;
    const WebSocketService::Limits limits;
    QByteArray token;
    std::deque<QString> queue;
    qsizetype queuedCharacters = 0;  // total length of the messages in `queue`, in characters
    bool isProcessingScheduled = false;

   private:
    const WebSocketServer::CallRunner& runCall_;
  };

  void OnConnected(QWebSocket* socket) {
    const auto service = services.find(socket->requestUrl().path());
    if (service == services.end()) return socket->deleteLater();
    auto* client = new WebSocketClient(socket, runCall_, service->second.get());
    socket->setMaxAllowedIncomingFrameSize(quint64(client->limits.text));
    socket->setMaxAllowedIncomingMessageSize(quint64(client->limits.text));
    clients_.insert(client);
    connect(socket, &QWebSocket::textMessageReceived, this, [this, client](const QString& text) {
      // A packet can contain several messages, and an earlier one may have caused the client to be
      // disconnected.
      if (!clients_.contains(client)) return;
      if (!client->user && !Authenticate(client, text)) return client->socket->abort();
      client->queue.push_back(text);
      client->queuedCharacters += text.size();
      if (client->queuedCharacters > kMaxQueuedCharacters ||
          client->queue.size() > client->limits.queuedMessages)
        return client->socket->abort();
      ProcessMessages(client);
    });
    connect(socket, &QWebSocket::disconnected, this, [this, client] {
      clients_.erase(client);
      client->service->OnDisconnect(*client);
      client->socket->deleteLater();
    });
  }

  bool Authenticate(WebSocketClient* client, const QString& text) {
    const Json greeting = ReadJson(text);
    if (!greeting.is_object()) return false;
    client->token = Text(greeting, "token").toUtf8();
    client->user = UserOf(client->token);
    return client->user;
  }

  int UserOf(const QByteArray& token) {
    int user = 0;
    try {
      runCall_(0, [&](ServerCall& call) { user = findUser_(call.db, token); });
    } catch (const std::exception& error) {
      qCWarning(webSocketLog, "%s", error.what());
    }
    return user;
  }

  void ProcessMessages(WebSocketClient* client) {
    const Action action = filter_(client->user);
    if (action == Action::Disconnect) return client->socket->abort();
    while (action == Action::Process && clients_.contains(client) && !client->queue.empty()) {
      if (!IsWithinRateLimit(*client)) return ProcessLater(client);
      const QString text = client->queue.front();
      client->queue.pop_front();
      client->queuedCharacters -= text.size();
      Answer(client, text);
    }
  }

  void ProcessLater(WebSocketClient* client) {
    if (std::exchange(client->isProcessingScheduled, true)) return;
    QTimer::singleShot(client->limits.messageInterval, client, [this, client] {
      client->isProcessingScheduled = false;
      ProcessMessages(client);
    });
  }

  // Returns whether the user's next message may be processed now, and if so, counts it toward the limit. Uses
  // real time instead of the server's adjustable clock, because the limit protects the machine from overload.
  bool IsWithinRateLimit(const WebSocketClient& client) {
    const qint64 now = clock_.elapsed(), interval = client.limits.messageInterval;
    qint64& next = nextMessageTimes_[client.user];
    if (next > now) return false;
    next = qMax(next, now - (kMaxBurst - 1) * interval) + interval;
    return true;
  }

  void Answer(WebSocketClient* client, const QString& text) {
    try {
      if (UserOf(client->token) != client->user) return client->socket->abort();
      if (text.isEmpty()) {
        client->service->OnHeartbeat(*client);
        client->socket->sendTextMessage({});
        return;
      }
      const Json message = ReadJson(ServerUrlToPlaceholder(text));
      if (!message.is_object()) return client->socket->abort();
      client->service->OnMessage(*client, message);
      if (message.contains("token")) client->Send({{"hello", std::to_string(client->user)}});
    } catch (const Refusal& refusal) {
      client->Send({{"refused", refusal.message}});
    } catch (const std::exception& error) {
      qCWarning(webSocketLog, "%s", error.what());
      client->socket->abort();
    }
  }

  const UserFinder findUser_;
  const CallRunner runCall_;
  QThread thread_;
  QWebSocketServer* webSocketServer_ = nullptr;
  std::set<WebSocketClient*> clients_;
  Filter filter_ = ProcessAll;
  QElapsedTimer clock_;
  // The earliest time at which each user's next message may be processed, in milliseconds on `clock_`. Keyed
  // by user ID.
  std::map<int, qint64> nextMessageTimes_;
};

WebSocketServer::WebSocketServer(UserFinder findUser, CallRunner runCall)
    : impl_(std::make_unique<Impl>(std::move(findUser), std::move(runCall))) {}
WebSocketServer::~WebSocketServer() = default;
void WebSocketServer::Add(const QString& path, std::unique_ptr<WebSocketService> service) {
  impl_->services[path] = std::move(service);
}
QStringList WebSocketServer::Paths() const {
  QStringList paths;
  for (const auto& [path, service] : impl_->services) paths << path;
  return paths;
}
void WebSocketServer::Take(qintptr socket) { impl_->Take(socket); }
void WebSocketServer::SetFilter(const Filter& filter) {
  impl_->RunOnThread([&] { impl_->SetFilter(filter); });
}
QStringList WebSocketServer::DelayedMessages() const {
  QStringList messages;
  impl_->RunOnThread([&] { messages = impl_->DelayedMessages(); });
  return messages;
}
