#include "gameserver/chat_line.h"

#include <QLoggingCategory>
#include <QTcpSocket>
#include <QThread>
#include <QtWebSockets/QWebSocket>
#include <QtWebSockets/QWebSocketServer>
#include <atomic>
#include <map>

#include "gameserver/account.h"
#include "gameserver/social.h"

static Q_LOGGING_CATEGORY(chatLog, "gameserver.chat", QtWarningMsg);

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
      if (isShut) return delete socket;
      door_->handleConnection(socket);
      // What it has said already is read once it is said again.
      if (socket->bytesAvailable()) emit socket->readyRead();
    };
    QMetaObject::invokeMethod(this, take, Qt::QueuedConnection);
  }

  void HangUp() {
    for (const auto& [line, guest] : std::map(guests_)) line->abort();
  }

  // What is said meanwhile is heard afterwards.
  void SetSilent(bool silent) {
    isSilent_ = silent;
    if (silent) return;
    silenced = 0;
    for (const auto& [line, guest] : std::map(guests_)) {
      for (const QString& text : guest.unheard) Hear(line, text);
      if (guests_.contains(line)) guests_[line].unheard.clear();
    }
  }

  bool isShut = false;  // nobody is let in
  std::atomic<int> silenced = 0;

 private:
  struct Guest {
    int user = 0;
    QSet<QString> channels;
    QStringList unheard;
  };

  void Welcome(QWebSocket* line) {
    guests_[line];
    connect(line, &QWebSocket::textMessageReceived, this, [this, line](const QString& text) {
      if (!isSilent_) return Hear(line, text);
      guests_[line].unheard << text;
      CountSilenced();
    });
    connect(line, &QWebSocket::disconnected, this, [this, line] {
      guests_.erase(line);
      CountSilenced();
      line->deleteLater();
    });
  }

  // Those that somebody waits for.
  void CountSilenced() {
    int count = 0;
    for (const auto& [line, guest] : guests_)
      for (const QString& text : guest.unheard) count += text.isEmpty() || text.contains("\"text\"");
    silenced = count;
  }

  static void Say(QWebSocket* line, const Json& what) {
    line->sendTextMessage(WithAddress(QByteArray::fromStdString(what.dump()), line->localPort()));
  }

  void Hear(QWebSocket* line, const QString& text) {
    try {
      Answer(line, WithoutAddress(text));
    } catch (const Refusal& refusal) {
      Say(line, {{"refused", refusal.message.toStdString()}});
    } catch (const std::exception& error) {
      qCWarning(chatLog, "%s", error.what());
      line->abort();
    }
  }

  void Answer(QWebSocket* line, const QString& text) {
    const int user = guests_[line].user;
    if (text.isEmpty()) {
      Act(user, [](ServerCall&) {});
      line->sendTextMessage({});
      return;
    }
    const Json wish = Json::parse(text.toStdString(), nullptr, false);
    if (!wish.is_object() || (!user && !wish.contains("token"))) return line->abort();
    if (wish.contains("token")) {
      int newcomer = 0;
      Act(0, [&](ServerCall& call) { newcomer = UserOfToken(call.db, Text(wish, "token").toUtf8()); });
      if (!newcomer) return line->abort();
      guests_[line].user = newcomer;
    }
    for (const QString& channel : Texts(wish, "subscribe")) guests_[line].channels.insert(channel);
    for (const QString& channel : Texts(wish, "unsubscribe")) guests_[line].channels.remove(channel);
    if (wish.contains("token")) return Say(line, {{"hello", std::to_string(guests_[line].user)}});
    if (!wish.contains("text")) return;
    bool isKept = true;
    Act(user, [&](ServerCall& call) {
      call.body = wish;
      isKept = TakeMessage(call);
    });
    if (!isKept) Deliver(user, Text(wish, "to").toInt(), {}, Text(wish, "text"));
    Say(line, {{"taken", true}});
  }

  // Does something, and passes on all that anybody has said since the last time, once it is sure to last.
  void Act(int user, const std::function<void(ServerCall&)>& what) {
    Json said;
    league_(user, [&](ServerCall& call) {
      what(call);
      said = call.db.Rows("select * from message where id > ? order by id", {lastSent_});
    });
    for (const Json& message : said) {
      lastSent_ = Number(message, "id");
      Deliver(int(Number(message, "sender")), int(Number(message, "recipient")), Text(message, "channel"),
              Text(message, "text"));
    }
  }

  void Deliver(int sender, int recipient, const QString& channel, const QString& text) {
    Json message = {{"sender", std::to_string(sender)}, {"text", text.toStdString()}};
    if (channel.isEmpty())
      message["to"] = std::to_string(recipient);
    else
      message["channel"] = channel.toStdString();
    for (const auto& [line, guest] : std::map(guests_)) {
      const bool isFor = channel.isEmpty() ? guest.user == recipient || guest.user == sender
                                           : guest.channels.contains(channel);
      if (guest.user && isFor) Say(line, message);
    }
  }

  const League league_;
  QThread thread_;
  QWebSocketServer* door_ = nullptr;
  std::map<QWebSocket*, Guest> guests_;
  qint64 lastSent_ = 0;
  bool isSilent_ = false;
};

ChatLine::ChatLine(League league) : room_(std::make_unique<Room>(std::move(league))) {}
ChatLine::~ChatLine() = default;
void ChatLine::Take(qintptr socket) { room_->Take(socket); }
void ChatLine::HangUp(bool forGood) {
  room_->InRoom([=, this] {
    room_->isShut = forGood;
    room_->HangUp();
  });
}
void ChatLine::FallSilent() {
  room_->InRoom([this] { room_->SetSilent(true); });
}
void ChatLine::Mend() {
  room_->InRoom([this] {
    room_->isShut = false;
    room_->SetSilent(false);
  });
}
int ChatLine::Silenced() const { return room_->silenced; }
