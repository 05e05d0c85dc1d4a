#pragma once
#include "api/json.h"
#include "api/server_clock.h"
#include "engine/web_socket_connection.h"
#include "shell/chat/chat_controller.h"
#include "tests/test_user.h"

// Another chat user: a small client that runs alongside the app and uses the same clock.
class Chatter : public TestUser {
 public:
  Chatter(GameServer& server, const QString& nickname) : TestUser(server, nickname), name(nickname) {
    line.onOpen.Listen({&line, [this] {
                          Say({{"token", token}});
                          Say({{"subscribe", channels}});
                        }});
    line.onText.Listen({&line, [this](const QString& text) {
                          const Json received = Json::parse(text.toStdString());
                          if (received.contains("refused")) refused = received["refused"].get<QString>();
                          if (!received.contains("text")) return;
                          heard << received["text"].get<QString>();
                        }});
    line.Open(QUrl(QString(server.Address()).replace("http", "ws") + "/chat-line"));
  }

  void Say(const Json& request) { line.Send(QString::fromStdString(request.dump())); }
  void Subscribe(const QString& channel) {
    channels << channel;
    Say({{"subscribe", channels}});
  }
  void SayIn(const QString& channel, const QString& text) {
    Say({{"publish", channel}, {"text", QString::fromUtf8(ToJson(Message(text)))}});
  }
  void SayTo(const QString& user, const QString& text) {
    Say({{"to", user}, {"text", QString::fromUtf8(ToJson(Message(text)))}});
  }
  ChatModel Message(const QString& text) const {
    ChatModel message;
    message.message = text;
    message.friendNickName = name;
    message.otheruserId = id;
    message.Time = ServerClock::Now();
    return message;
  }
  bool Heard(const QString& words) const {
    return std::ranges::any_of(
        heard, [&](const QString& text) { return ChatController::GetChatModel(text).message == words; });
  }

  const QString name;
  QString refused;
  QStringList heard, channels;
  WebSocketConnection line;
};
