#pragma once
#include "api/json.h"
#include "api/server_clock.h"
#include "engine/web_socket_connection.h"
#include "gameserver/account.h"
#include "shell/chat/chat_controller.h"
#include "tests/player.h"

// Another user on the chat. This is a small client that runs beside the app and shares its clock.
class Chatter {
 public:
  // `nickname` can be that of a collector (a user whom the server simulates). Otherwise, a new user is
  // created.
  Chatter(GameServer& server, const QString& nickname) : name(nickname) {
    server.WithDatabase([&](Database& db) {
      if (!db.Number("select count(*) from user where nick_name = ?", {nickname}))
        db.Run("insert into user (created, nick_name, source, on_boarding_v2) values (now(), ?, 'Email', 1)",
               {nickname});
      id = db.Text("select id from user where nick_name = ?", {nickname});
      // Without a login, the server would simulate this user if it is a collector.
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
