#pragma once
#include "api/json.h"
#include "api/server_clock.h"
#include "engine/web_socket_connection.h"
#include "gameserver/account.h"
#include "shell/chat/chat_controller.h"
#include "tests/api_client.h"

// Another chat user: a small client that runs alongside the app and uses the same clock.
class Chatter {
 public:
  // Creates a new user, unless `nickname` belongs to an existing user or collector (a user whom the server
  // simulates).
  Chatter(GameServer& server, const QString& nickname) : name(nickname) {
    server.WithDatabase([&](Database& db) {
      if (!db.Number("select count(*) from user where nick_name = ?", {nickname}))
        db.Run("insert into user (created, nick_name, source, on_boarding_v2) values (now(), ?, 'Email', 1)",
               {nickname});
      id = db.Text("select id from user where nick_name = ?", {nickname});
      // The server simulates only users without a login. Adding a login lets the test control a simulated
      // user.
      db.Run("insert or ignore into login (provider, name, user) values ('test', ?1, ?1)", {id});
      token = Id(StartSession(db, id.toInt())["token"]);
    });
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
  QString id, token, refused;
  QStringList heard, channels;
  WebSocketConnection line;
};
