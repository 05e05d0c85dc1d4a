#include "gameserver/chat_service.h"

#include <map>

#include "gameserver/social.h"

namespace {

class ChatService : public WebSocketService {
 public:
  void OnMessage(WebSocketPeer& caller, const Json& wish) override {
    const bool says = wish.contains("text");
    QString notice;
    // This comes before subscribing, so that new subscribers don't receive earlier messages. Those are in the
    // history.
    Act(caller, [&](ServerCall& call) {
      if (!says) return;
      call.body = wish;
      notice = AcceptChatMessage(call);
    });
    QSet<QString>& channels = channels_[&caller];
    for (const QString& channel : Texts(wish, "subscribe")) channels.insert(channel);
    for (const QString& channel : Texts(wish, "unsubscribe")) channels.remove(channel);
    if (!notice.isEmpty()) Deliver(caller.user, Text(wish, "to").toInt(), {}, notice);
    if (says) caller.Send({{"taken", true}});
  }

  void OnHeartbeat(WebSocketPeer& caller) override {
    Act(caller, [](ServerCall&) {});
  }

  void OnDisconnect(WebSocketPeer& caller) override { channels_.erase(&caller); }

 private:
  // Runs a callback in a transaction. After it is committed, sends all messages that are new since the last
  // time, no matter who wrote them.
  void Act(WebSocketPeer& caller, const std::function<void(ServerCall&)>& what) {
    Json said;
    caller.RunInTransaction([&](ServerCall& call) {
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
    for (const auto& [caller, channels] : std::map(channels_)) {
      const bool isFor = channel.isEmpty() ? caller->user == recipient || caller->user == sender
                                           : channels.contains(channel);
      if (isFor) caller->Send(message);
    }
  }

  std::map<WebSocketPeer*, QSet<QString>> channels_;  // subscribed channels, by connection
  qint64 lastSent_ = 0;
};

}  // namespace

void AddChatService(WebSocketServer& lines) { lines.Add("/chat-line", std::make_unique<ChatService>()); }
