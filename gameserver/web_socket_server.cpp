#include "gameserver/web_socket_server.h"

#include <QElapsedTimer>
#include <QLoggingCategory>
#include <QTcpSocket>
#include <QThread>
#include <QTimer>
#include <QtWebSockets/QWebSocket>
#include <QtWebSockets/QWebSocketCorsAuthenticator>
#include <QtWebSockets/QWebSocketServer>
#include <atomic>
#include <deque>
#include <map>
#include <set>

#include "gameserver/account.h"

static Q_LOGGING_CATEGORY(linesLog, "gameserver.lines", QtWarningMsg);

namespace {

constexpr int kMostWaiting = 1 << 23;  // characters received from a client but not processed yet
constexpr int kMostUnread = 1 << 24;   // bytes buffered for a client that reads too slowly
constexpr int kTurnsAtOnce = 10;       // messages that a user may send in one burst

}  // namespace

// The server's implementation. It lives on its own thread, as do all connections.
class WebSocketServer::Room : public QObject {
 public:
  explicit Room(CallRunner league) : league_(std::move(league)) {
    clock_.start();
    moveToThread(&thread_);
    thread_.start();
    RunOnThread([this] {
      webSocketServer_ = new QWebSocketServer("league", QWebSocketServer::NonSecureMode, this);
      // Rejects connections from web pages, since any page in a browser could try to reach this port.
      // Browsers send an Origin header, the app doesn't.
      connect(webSocketServer_, &QWebSocketServer::originAuthenticationRequired, this,
              [](QWebSocketCorsAuthenticator* page) { page->setAllowed(page->origin().isEmpty()); });
      connect(webSocketServer_, &QWebSocketServer::newConnection, this, [this] {
        while (QWebSocket* line = webSocketServer_->nextPendingConnection()) OnConnected(line);
      });
    });
  }
  ~Room() override {
    RunOnThread([this] {
      DisconnectUser(0);
      delete webSocketServer_;
      moveToThread(nullptr);
    });
    thread_.quit();
    thread_.wait();
  }

  void RunOnThread(const std::function<void()>& what) {
    QMetaObject::invokeMethod(this, what, Qt::BlockingQueuedConnection);
  }

  void Take(qintptr handle) {
    const auto take = [this, handle] {
      auto* socket = new QTcpSocket(this);
      socket->setSocketDescriptor(handle);
      if (Has(Fault::Refuse, 0)) return delete socket;
      webSocketServer_->handleConnection(socket);
      // Data that has already arrived doesn't trigger this signal again.
      if (socket->bytesAvailable()) emit socket->readyRead();
    };
    QMetaObject::invokeMethod(this, take, Qt::QueuedConnection);
  }

  void Break(Fault fault, int user) {
    if (fault != Fault::Disconnect) faults_[user] = fault;
    if (fault != Fault::Hang) DisconnectUser(user);
  }

  void Mend() {
    faults_.clear();
    for (WebSocketClient* guest : std::set(guests_)) ProcessMessages(guest);
  }

  std::map<QString, std::unique_ptr<WebSocketService>> services;
  std::atomic<int> silenced = 0;

 private:
  // A connected client. Its socket owns it, and is deleted only after the service has been told about the
  // disconnect.
  class WebSocketClient : public QObject, public WebSocketPeer {
   public:
    WebSocketClient(QWebSocket* line, const WebSocketServer::CallRunner& league, WebSocketService* service)
        : QObject(line), line(line), service(service), limits(service->GetLimits()), league_(league) {}
    void Send(const Json& what) override {
      line->sendTextMessage(
          PlaceholderToServerUrl(QByteArray::fromStdString(what.dump()), line->localPort()));
      if (line->bytesToWrite() > kMostUnread) line->abort();
    }
    void RunInTransaction(const std::function<void(ServerCall&)>& what) override { league_(user, what); }

    QWebSocket* const line;
    WebSocketService* const service;
    const WebSocketService::Limits limits;
    QByteArray token;
    std::deque<QString> unheard;
    qsizetype waiting = 0;  // total length of the messages in `unheard`, in characters
    bool isHeardLater = false;

   private:
    const WebSocketServer::CallRunner& league_;
  };

  void OnConnected(QWebSocket* line) {
    const auto service = services.find(line->requestUrl().path());
    if (service == services.end()) return line->deleteLater();
    auto* guest = new WebSocketClient(line, league_, service->second.get());
    line->setMaxAllowedIncomingFrameSize(quint64(guest->limits.text));
    line->setMaxAllowedIncomingMessageSize(quint64(guest->limits.text));
    guests_.insert(guest);
    connect(line, &QWebSocket::textMessageReceived, this, [this, guest](const QString& text) {
      if (!guests_.contains(guest)) return;  // disconnected, but the last packet contained more messages
      if (!guest->user && !Authenticate(guest, text)) return guest->line->abort();
      guest->unheard.push_back(text);
      guest->waiting += text.size();
      if (guest->waiting > kMostWaiting || guest->unheard.size() > guest->limits.queuedMessages)
        return guest->line->abort();
      ProcessMessages(guest);
    });
    connect(line, &QWebSocket::disconnected, this, [this, guest] {
      guests_.erase(guest);
      guest->service->OnDisconnect(*guest);
      CountSilenced();
      guest->line->deleteLater();
    });
  }

  bool Authenticate(WebSocketClient* guest, const QString& text) {
    const Json greeting = ReadJson(text);
    if (!greeting.is_object()) return false;
    guest->token = Text(greeting, "token").toUtf8();
    guest->user = UserOf(guest->token);
    return guest->user && !Has(Fault::Refuse, guest->user);
  }

  int UserOf(const QByteArray& token) {
    int user = 0;
    try {
      league_(0, [&](ServerCall& call) { user = UserOfToken(call.db, token); });
    } catch (const std::exception& error) {
      qCWarning(linesLog, "%s", error.what());
    }
    return user;
  }

  void DisconnectUser(int user) {
    for (WebSocketClient* guest : std::set(guests_))
      if (!user || guest->user == user) guest->line->abort();
  }

  bool Has(Fault fault, int user) const {
    for (const int broken : {0, user})
      if (const auto found = faults_.find(broken); found != faults_.end() && found->second == fault)
        return true;
    return false;
  }

  void ProcessMessages(WebSocketClient* guest) {
    while (guests_.contains(guest) && !guest->unheard.empty() && !Has(Fault::Hang, guest->user)) {
      if (!IsWithinRateLimit(*guest)) return ProcessLater(guest);
      const QString text = guest->unheard.front();
      guest->unheard.pop_front();
      guest->waiting -= text.size();
      Answer(guest, text);
    }
    CountSilenced();
  }

  void ProcessLater(WebSocketClient* guest) {
    if (std::exchange(guest->isHeardLater, true)) return;
    QTimer::singleShot(guest->limits.messageInterval, guest, [this, guest] {
      guest->isHeardLater = false;
      ProcessMessages(guest);
    });
  }

  // Returns whether the user's next message may be processed now. Uses real time instead of the server's
  // adjustable clock, because this limits the load on the machine.
  bool IsWithinRateLimit(const WebSocketClient& guest) {
    const qint64 now = clock_.elapsed(), turn = guest.limits.messageInterval;
    qint64& next = turns_[guest.user];
    if (next > now) return false;
    next = qMax(next, now - (kTurnsAtOnce - 1) * turn) + turn;
    return true;
  }

  void Answer(WebSocketClient* guest, const QString& text) {
    try {
      if (UserOf(guest->token) != guest->user) return guest->line->abort();
      if (text.isEmpty()) {
        guest->service->OnHeartbeat(*guest);
        guest->line->sendTextMessage({});
        return;
      }
      const Json what = ReadJson(ServerUrlToPlaceholder(text));
      if (!what.is_object()) return guest->line->abort();
      guest->service->OnMessage(*guest, what);
      if (what.contains("token")) guest->Send({{"hello", std::to_string(guest->user)}});
    } catch (const Refusal& refusal) {
      guest->Send({{"refused", refusal.message.toStdString()}});
    } catch (const std::exception& error) {
      qCWarning(linesLog, "%s", error.what());
      guest->line->abort();
    }
  }

  // Counts the delayed messages to which a client expects a reply.
  void CountSilenced() {
    int count = 0;
    for (const WebSocketClient* guest : guests_)
      if (Has(Fault::Hang, guest->user))
        for (const QString& text : guest->unheard) count += text.isEmpty() || text.contains("\"text\"");
    silenced = count;
  }

  const CallRunner league_;
  QThread thread_;
  QWebSocketServer* webSocketServer_ = nullptr;
  std::set<WebSocketClient*> guests_;
  std::map<int, Fault> faults_;  // by user id; 0 applies to all users
  QElapsedTimer clock_;
  std::map<int, qint64> turns_;  // by user id: when the next message may be processed, in milliseconds
};

WebSocketServer::WebSocketServer(CallRunner league) : room_(std::make_unique<Room>(std::move(league))) {}
WebSocketServer::~WebSocketServer() = default;
void WebSocketServer::Add(const QString& path, std::unique_ptr<WebSocketService> service) {
  room_->services[path] = std::move(service);
}
QStringList WebSocketServer::Paths() const {
  QStringList paths;
  for (const auto& [path, service] : room_->services) paths << path;
  return paths;
}
void WebSocketServer::Take(qintptr socket) { room_->Take(socket); }
void WebSocketServer::Break(Fault fault, int user) {
  room_->RunOnThread([=, this] { room_->Break(fault, user); });
}
void WebSocketServer::Mend() {
  room_->RunOnThread([this] { room_->Mend(); });
}
int WebSocketServer::CountDelayed() const { return room_->silenced; }
