#include "gameserver/chat_line.h"

#include <QTcpSocket>
#include <QThread>
#include <QtWebSockets/QWebSocket>
#include <QtWebSockets/QWebSocketServer>
#include <atomic>
#include <map>

#include "gameserver/account.h"
#include "gameserver/social.h"

// Lives in a thread of its own, and so do all its lines.
class ChatLine::Room : public QObject {
 public:
  explicit Room(League league) : league_(std::move(league)) {
    moveToThread(&thread_);
    thread_.start();
    InRoom([this] {
      door_ = new QWebSocketServer("league", QWebSocketServer::NonSecureMode, this);
      connect(door_, &QWebSocketServer::newConnection, this, [this] {
        while (QWebSocket* line = door_->nextPendingConnection()) Welcome(line);
      });
    });
  }
  ~Room() override {
    InRoom([this] {
      HangUp();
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
      door_->handleConnection(socket);
      // What it has said already is read once it is said again.
      if (socket->bytesAvailable()) emit socket->readyRead();
    };
    QMetaObject::invokeMethod(this, take, Qt::QueuedConnection);
  }

  void HangUp() {
    for (const auto& [line, guest] : std::map(guests_)) line->abort();
  }

  std::atomic<bool> isSilent = false;
  std::atomic<int> silenced = 0;

 private:
  struct Guest {
    int user = 0;
    QSet<QString> channels;
  };

  void Welcome(QWebSocket* line) {
    guests_[line];
    connect(line, &QWebSocket::textMessageReceived, this, [this, line](const QString& text) {
      if (isSilent) {
        silenced += text.isEmpty();
        return;
      }
      try {
        Hear(line, text);
      } catch (const Refusal& refusal) {
        Say(line, {{"refused", refusal.message.toStdString()}});
      }
    });
    connect(line, &QWebSocket::disconnected, this, [this, line] {
      guests_.erase(line);
      line->deleteLater();
    });
  }

  static void Say(QWebSocket* line, const Json& what) {
    line->sendTextMessage(QString::fromStdString(what.dump()));
  }

  void Hear(QWebSocket* line, const QString& text) {
    Guest& guest = guests_[line];
    if (text.isEmpty()) {  // time passes, and whatever anybody said is passed on
      league_(guest.user, [this](ServerCall& call) { PassOn(call); });
      line->sendTextMessage({});
      return;
    }
    const Json wish = Json::parse(text.toStdString(), nullptr, false);
    if (!wish.is_object()) return line->abort();
    if (wish.contains("token")) {
      league_(0, [&](ServerCall& call) {
        guest.user = UserOfToken(call.db, Text(wish, "token").toUtf8());
        if (!lastSent_) lastSent_ = LastMessage(call.db);
      });
      if (!guest.user) return line->abort();
      return Say(line, {{"hello", std::to_string(guest.user)}});
    }
    if (!guest.user) return line->abort();
    for (const QString& channel : Texts(wish, "subscribe")) guest.channels.insert(channel);
    for (const QString& channel : Texts(wish, "unsubscribe")) guest.channels.remove(channel);
    if (!wish.contains("text")) return;
    league_(guest.user, [&](ServerCall& call) {
      const QString said = Text(wish, "text");
      const int recipient = Text(wish, "to").toInt();
      const bool isNotice = CheckMessage(call, recipient, Text(wish, "publish"), said);
      if (isNotice) {
        Deliver(call.user, recipient, {}, said);
      } else {
        KeepMessage(call.db, call.now, call.user, recipient, Text(wish, "publish"), said);
        PassOn(call);
      }
    });
  }

  static qint64 LastMessage(Database& db) { return db.Number("select max(id) from message"); }

  // All that was said since the last time, by whomever.
  void PassOn(ServerCall& call) {
    for (const Json& row : call.db.Rows("select * from message where id > ? order by id", {lastSent_})) {
      Deliver(int(Number(row, "sender")), int(Number(row, "recipient")), Text(row, "channel"),
              Text(row, "text"));
      lastSent_ = Number(row, "id");
    }
  }

  void Deliver(int sender, int recipient, const QString& channel, const QString& text) {
    const Json message = {
        {"channel", channel.toStdString()}, {"sender", std::to_string(sender)}, {"text", text.toStdString()}};
    for (const auto& [line, guest] : guests_) {
      const bool isFor = channel.isEmpty() ? guest.user == recipient || guest.user == sender
                                           : guest.channels.contains(channel);
      if (guest.user && isFor) Say(line, message);
    }
  }

  const League league_;
  QThread thread_;
  QWebSocketServer* door_ = nullptr;
  std::map<QWebSocket*, Guest> guests_;
  qint64 lastSent_ = 0;  // what was said before the first one came is history
};

ChatLine::ChatLine(League league) : room_(std::make_unique<Room>(std::move(league))) {}
ChatLine::~ChatLine() = default;
void ChatLine::Take(qintptr socket) { room_->Take(socket); }
void ChatLine::HangUp() {
  room_->InRoom([this] { room_->HangUp(); });
}
void ChatLine::SetSilent(bool silent) {
  room_->isSilent = silent;
  if (!silent) room_->silenced = 0;
}
int ChatLine::Silenced() const { return room_->silenced; }
