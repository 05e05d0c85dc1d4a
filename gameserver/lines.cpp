#include "gameserver/lines.h"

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
class Lines::Room : public QObject {
 public:
  explicit Room(League league) : league_(std::move(league)) {
    clock_.start();
    moveToThread(&thread_);
    thread_.start();
    InRoom([this] {
      door_ = new QWebSocketServer("league", QWebSocketServer::NonSecureMode, this);
      // Rejects connections from web pages, since any page in a browser could try to reach this port.
      // Browsers send an Origin header, the app doesn't.
      connect(door_, &QWebSocketServer::originAuthenticationRequired, this,
              [](QWebSocketCorsAuthenticator* page) { page->setAllowed(page->origin().isEmpty()); });
      connect(door_, &QWebSocketServer::newConnection, this, [this] {
        while (QWebSocket* line = door_->nextPendingConnection()) Welcome(line);
      });
    });
  }
  ~Room() override {
    InRoom([this] {
      HangUp(0);
      delete door_;
      moveToThread(nullptr);
    });
    thread_.quit();
    thread_.wait();
  }

  void InRoom(const std::function<void()>& what) {
    QMetaObject::invokeMethod(this, what, Qt::BlockingQueuedConnection);
  }

  void Take(qintptr handle) {
    const auto take = [this, handle] {
      auto* socket = new QTcpSocket(this);
      socket->setSocketDescriptor(handle);
      if (Has(Fault::Refuse, 0)) return delete socket;
      door_->handleConnection(socket);
      // Data that has already arrived doesn't trigger this signal again.
      if (socket->bytesAvailable()) emit socket->readyRead();
    };
    QMetaObject::invokeMethod(this, take, Qt::QueuedConnection);
  }

  void Break(Fault fault, int user) {
    if (fault != Fault::Cut) faults_[user] = fault;
    if (fault != Fault::Hang) HangUp(user);
  }

  void Mend() {
    faults_.clear();
    for (Guest* guest : std::set(guests_)) Hear(guest);
  }

  std::map<QString, std::unique_ptr<LineService>> services;
  std::atomic<int> silenced = 0;

 private:
  // A connected client. Its socket owns it, and is deleted only after the service has been told about the
  // disconnect.
  class Guest : public QObject, public LineCaller {
   public:
    Guest(QWebSocket* line, const Lines::League& league, LineService* service)
        : QObject(line), line(line), service(service), limits(service->GetLimits()), league_(league) {}
    void Say(const Json& what) override {
      line->sendTextMessage(WithAddress(QByteArray::fromStdString(what.dump()), line->localPort()));
      if (line->bytesToWrite() > kMostUnread) line->abort();
    }
    void Act(const std::function<void(ServerCall&)>& what) override { league_(user, what); }

    QWebSocket* const line;
    LineService* const service;
    const LineService::Limits limits;
    QByteArray token;
    std::deque<QString> unheard;
    qsizetype waiting = 0;  // total length of the messages in `unheard`, in characters
    bool isHeardLater = false;

   private:
    const Lines::League& league_;
  };

  void Welcome(QWebSocket* line) {
    const auto service = services.find(line->requestUrl().path());
    if (service == services.end()) return line->deleteLater();
    auto* guest = new Guest(line, league_, service->second.get());
    line->setMaxAllowedIncomingFrameSize(quint64(guest->limits.text));
    line->setMaxAllowedIncomingMessageSize(quint64(guest->limits.text));
    guests_.insert(guest);
    connect(line, &QWebSocket::textMessageReceived, this, [this, guest](const QString& text) {
      if (!guests_.contains(guest)) return;  // disconnected, but the last packet contained more messages
      if (!guest->user && !Introduce(guest, text)) return guest->line->abort();
      guest->unheard.push_back(text);
      guest->waiting += text.size();
      if (guest->waiting > kMostWaiting || guest->unheard.size() > guest->limits.waiting)
        return guest->line->abort();
      Hear(guest);
    });
    connect(line, &QWebSocket::disconnected, this, [this, guest] {
      guests_.erase(guest);
      guest->service->Lose(*guest);
      CountSilenced();
      guest->line->deleteLater();
    });
  }

  bool Introduce(Guest* guest, const QString& text) {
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

  void HangUp(int user) {
    for (Guest* guest : std::set(guests_))
      if (!user || guest->user == user) guest->line->abort();
  }

  bool Has(Fault fault, int user) const {
    for (const int broken : {0, user})
      if (const auto found = faults_.find(broken); found != faults_.end() && found->second == fault)
        return true;
    return false;
  }

  void Hear(Guest* guest) {
    while (guests_.contains(guest) && !guest->unheard.empty() && !Has(Fault::Hang, guest->user)) {
      if (!IsHisTurn(*guest)) return HearLater(guest);
      const QString text = guest->unheard.front();
      guest->unheard.pop_front();
      guest->waiting -= text.size();
      Answer(guest, text);
    }
    CountSilenced();
  }

  void HearLater(Guest* guest) {
    if (std::exchange(guest->isHeardLater, true)) return;
    QTimer::singleShot(guest->limits.turn, guest, [this, guest] {
      guest->isHeardLater = false;
      Hear(guest);
    });
  }

  // Returns whether the user's next message may be processed now. Uses real time instead of the server's
  // adjustable clock, because this limits the load on the machine.
  bool IsHisTurn(const Guest& guest) {
    const qint64 now = clock_.elapsed(), turn = guest.limits.turn;
    qint64& next = turns_[guest.user];
    if (next > now) return false;
    next = qMax(next, now - (kTurnsAtOnce - 1) * turn) + turn;
    return true;
  }

  void Answer(Guest* guest, const QString& text) {
    try {
      if (UserOf(guest->token) != guest->user) return guest->line->abort();
      if (text.isEmpty()) {
        guest->service->Beat(*guest);
        guest->line->sendTextMessage({});
        return;
      }
      const Json what = ReadJson(WithoutAddress(text));
      if (!what.is_object()) return guest->line->abort();
      guest->service->Hear(*guest, what);
      if (what.contains("token")) guest->Say({{"hello", std::to_string(guest->user)}});
    } catch (const Refusal& refusal) {
      guest->Say({{"refused", refusal.message.toStdString()}});
    } catch (const std::exception& error) {
      qCWarning(linesLog, "%s", error.what());
      guest->line->abort();
    }
  }

  // Counts the delayed messages to which a client expects a reply.
  void CountSilenced() {
    int count = 0;
    for (const Guest* guest : guests_)
      if (Has(Fault::Hang, guest->user))
        for (const QString& text : guest->unheard) count += text.isEmpty() || text.contains("\"text\"");
    silenced = count;
  }

  const League league_;
  QThread thread_;
  QWebSocketServer* door_ = nullptr;
  std::set<Guest*> guests_;
  std::map<int, Fault> faults_;  // by user id; 0 applies to all users
  QElapsedTimer clock_;
  std::map<int, qint64> turns_;  // by user id: when the next message may be processed, in milliseconds
};

Lines::Lines(League league) : room_(std::make_unique<Room>(std::move(league))) {}
Lines::~Lines() = default;
void Lines::Add(const QString& path, std::unique_ptr<LineService> service) {
  room_->services[path] = std::move(service);
}
QStringList Lines::Paths() const {
  QStringList paths;
  for (const auto& [path, service] : room_->services) paths << path;
  return paths;
}
void Lines::Take(qintptr socket) { room_->Take(socket); }
void Lines::Break(Fault fault, int user) {
  room_->InRoom([=, this] { room_->Break(fault, user); });
}
void Lines::Mend() {
  room_->InRoom([this] { room_->Mend(); });
}
int Lines::Silenced() const { return room_->silenced; }
