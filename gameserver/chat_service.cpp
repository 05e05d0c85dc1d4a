#include "gameserver/chat_service.h"

#include <map>

#include "gameserver/social.h"

namespace {

class ChatService : public WebSocketService {
 public:
  void OnMessage(WebSocketPeer& peer, const Json& request) override {
    const bool hasText = request.contains("text");
    QString blockNotice;
    // Send new messages before adding subscriptions. Otherwise, new subscribers could receive a message
    // twice, because they also load the chat history.
    RunAndDeliver(peer, [&](ServerCall& call) {
      if (!hasText) return;
      call.body = request;
      blockNotice = AcceptChatMessage(call);
    });
    QSet<QString>& channels = channels_[&peer];
    for (const QString& channel : Texts(request, "subscribe")) channels.insert(channel);
    for (const QString& channel : Texts(request, "unsubscribe")) channels.remove(channel);
    if (!blockNotice.isEmpty()) Deliver(peer.user, Text(request, "to").toInt(), {}, blockNotice);
    if (hasText) peer.Send({{"taken", true}});
  }

  void OnHeartbeat(WebSocketPeer& peer) override {
    RunAndDeliver(peer, [](ServerCall&) {});
  }

  void OnDisconnect(WebSocketPeer& peer) override { channels_.erase(&peer); }

 private:
  // Runs a callback in a transaction. After the commit, delivers all new chat messages, including those saved
  // by other parts of the server.
  void RunAndDeliver(WebSocketPeer& peer, const std::function<void(ServerCall&)>& callback) {
    Json newMessages;
    peer.RunInTransaction([&](ServerCall& call) {
      callback(call);
      newMessages = call.db.Rows("select * from message where id > ? order by id", {lastSent_});
    });
    for (const Json& message : newMessages) {
      lastSent_ = Number(message, "id");
      Deliver(int(Number(message, "sender")), int(Number(message, "recipient")), Text(message, "channel"),
              Text(message, "text"));
    }
  }

  void Deliver(int sender, int recipient, const QString& channel, const QString& text) {
    Json message = {{"sender", std::to_string(sender)}, {"text", text}};
    if (channel.isEmpty())
      message["to"] = std::to_string(recipient);
    else
      message["channel"] = channel;
    for (const auto& [peer, channels] : std::map(channels_)) {
      const bool isReceiver =
          channel.isEmpty() ? peer->user == recipient || peer->user == sender : channels.contains(channel);
      if (isReceiver) peer->Send(message);
    }
  }

  std::map<WebSocketPeer*, QSet<QString>> channels_;  // subscribed channels, by connection
  qint64 lastSent_ = 0;
};

}  // namespace

void AddChatService(WebSocketServer& server) { server.Add("/chat-line", std::make_unique<ChatService>()); }
