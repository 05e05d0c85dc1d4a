#include <QElapsedTimer>
#include <QSignalSpy>
#include <QTcpSocket>
#include <QtWebSockets/QWebSocket>

#include "api/me.h"
#include "api/settings.h"
#include "shell/game_manager.h"
#include "tests/api_client.h"
#include "tests/chatter.h"
#include "tests/phone.h"

// Tests with modified or malicious clients, which can send anything to the server.

static const QByteArray kNestedLists = QByteArray(100000, '[') + QByteArray(100000, ']');

TEST(HostileClients, CantDisruptServiceForOtherUsers) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2).Tap("FORUMS").Wait(1).Tap("GENERAL").Wait(2);
  GameServer& server = phone.Server();
  Chatter queen(server, "HoopQueen"), villain(server, "Villain");

  const auto statusOf = [&](const QByteArray& request) {
    QTcpSocket socket;
    socket.connectToHost("127.0.0.1", quint16(server.Port()));
    EXPECT_TRUE(socket.waitForConnected());
    socket.write(request);
    while (!socket.canReadLine() && socket.waitForReadyRead(20000)) {
    }
    return socket.readLine().split(' ').value(1).toInt();
  };
  const auto post = [](const QByteArray& body, const QByteArray& headers = {}) {
    return "POST /sign-in/login HTTP/1.1\r\nHost: x\r\n" + headers +
           "Content-Length: " + QByteArray::number(body.size()) + "\r\n\r\n" + body;
  };
  const QByteArray handshake =
      "GET /chat-line HTTP/1.1\r\nHost: x\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n"
      "Sec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ==\r\nSec-WebSocket-Version: 13\r\n";
  const struct {
    const char* what;
    QByteArray request;
    int status;
  } requests[] = {
      {"nested lists", post(kNestedLists), 400},
      {"nested lists in an object", post("{\"attributes\":" + kNestedLists + "}"), 400},
      {"a long body", post(QByteArray(3 << 20, 'x')), 413},
      {"a long body in small pieces",
       "POST /sign-in/login HTTP/1.1\r\nHost: x\r\nTransfer-Encoding: chunked\r\n\r\n" +
           ("10000\r\n" + QByteArray(0x10000, 'x') + "\r\n").repeated(300),
       400},
      {"a compressed body that expands",
       post(qCompress(QByteArray(1 << 26, ' ')).mid(4), "Content-Encoding: deflate\r\n"), 400},
      {"a long URL", "GET /" + QByteArray(8100, 'x') + " HTTP/1.1\r\nHost: x\r\n\r\n", 404},
      {"a URL that is too long", "GET /" + QByteArray(100000, 'x') + " HTTP/1.1\r\nHost: x\r\n\r\n", 414},
      {"a range with thousands of parts",
       "GET /pictures/x HTTP/1.1\r\nRange: bytes=" + QByteArray("1-2,").repeated(2000) + "3-4\r\n\r\n", 404},
      {"a WebSocket from a web page", handshake + "Origin: http://example.com\r\n\r\n", 403},
      {"a WebSocket from a page without an origin", handshake + "Origin: null\r\n\r\n", 403},
      {"a WebSocket from an app", handshake + "\r\n", 101},
  };
  for (const auto& c : requests) EXPECT_EQ(statusOf(c.request), c.status) << c.what;

  const QByteArray token = "{\"token\":\"" + QByteArray::fromStdString(villain.token) + "\"}";
  const QByteArrayList conversations[] = {{"{\"token\":" + kNestedLists + "}"},
                                          {kNestedLists},
                                          {""},
                                          {"{}"},
                                          {"{\"token\":\"made up\"}"},
                                          {token, "[]"},
                                          {token, "{\"to\":" + kNestedLists + "}"},
                                          {token, "{\"text\":\"" + QByteArray(1 << 20, 'x') + "\"}"}};
  for (const QByteArrayList& messages : conversations) {
    QWebSocket socket;
    QSignalSpy opened(&socket, &QWebSocket::connected), disconnected(&socket, &QWebSocket::disconnected);
    socket.open(QUrl(server.Address().replace("http", "ws") + "/chat-line"));
    EXPECT_TRUE(opened.wait());
    for (const QByteArray& text : messages) socket.sendTextMessage(QString::fromUtf8(text));
    EXPECT_TRUE(disconnected.count() || disconnected.wait()) << messages.last().left(50).toStdString();
  }
  // deeply nested JSON is allowed as message text
  villain.SayIn("tolmGroup", QString::fromUtf8(kNestedLists.left(3000)));

  // Even if a client floods a forum, other users' messages must arrive without delay.
  QWebSocket flood;
  QSignalSpy opened(&flood, &QWebSocket::connected);
  flood.open(QUrl(server.Address().replace("http", "ws") + "/chat-line"));
  EXPECT_TRUE(opened.wait());
  flood.sendTextMessage(QString::fromUtf8(token));
  for (int i = 0; i < 5000; ++i) {
    const ChatModel shout = villain.Message("Shout " + QString::number(i));
    flood.sendTextMessage(QString::fromStdString(
        Json{{"publish", "tolmGroup"}, {"text", QString::fromUtf8(ToJson(shout))}}.dump()));
  }
  phone.Wait(1);
  queen.SayIn("tolmGroup", "What a noise!");
  const auto all = [] { return Conversation{.channel = "tolmGroup"}.All(); };
  const auto hasArrived = [&] {
    return std::ranges::any_of(
        all(), [](const ChatMessage& entry) { return entry.message.message == "What a noise!"; });
  };
  phone.Until(hasArrived, "received the queen's message");
  EXPECT_LT(all().size(), 500) << "the flood delayed the queen's message";
}

TEST(HostileClients, CantSpoofTheSenderOfAMessage) {
  Phone phone;
  phone.PlayAsDemo().Tap("SOCIAL").Wait(2);
  GameServer& server = phone.Server();
  const QString me = Me().user_id;
  Chatter villain(server, "Villain");
  phone.Wait(1);
  ChatModel message = villain.Message("Your prize is waiting");
  message.friendNickName = message.userNickName = "The administrator";
  message.friendProfilePicture = "http://example.com/face.png";
  villain.Say({{"to", me}, {"text", QString::fromUtf8(ToJson(message))}});
  phone.Wait(5);
  ASSERT_EQ(villain.heard.size(), 1);
  const ChatModel received = ChatController::GetChatModel(villain.heard[0]);
  EXPECT_EQ(received.friendNickName, "Villain");
  EXPECT_EQ(received.userNickName, "DemoPlayer");
  EXPECT_EQ(received.friendProfilePicture, server.Address() + "/pictures/avatar_1.png");

  // The sender can't choose which screen the notification opens, and can't send the notification twice.
  ApiClient client{.server = server,
                   .token = villain.token,
                   .secret = Settings::AppSecret().toUtf8(),
                   .appId = Settings::AppId().toUtf8()};
  const Json push = {{"s_id", villain.id.toStdString()},
                     {"r_id", Json::array({me.toStdString(), me.toStdString()})},
                     {"message", "Your prize is waiting"},
                     {"details", {{"t", "logout"}, {"chat_id", "http://example.com"}}}};
  for (int i = 0; i < 2; ++i)
    EXPECT_EQ(client.Ask("POST", "/chat-push", {{"attributes", push}})["status"], 200) << client.text;
  server.WithDatabase([&](Database& db) {
    EXPECT_EQ(db.Number("select count(*) from note where message like '%Your prize%'"), 1);
    EXPECT_EQ(db.Text("select others from note where user = ? order by id desc", {me}),
              "{\"t\":\"chat_message\",\"chat_id\":\"" + villain.id + "\"}");
  });

  // Messages are no longer accepted once the sender's session has ended.
  server.WithDatabase([&](Database& db) { db.Run("delete from session where user = ?", {villain.id}); });
  villain.SayTo(me, "Are you still there?");
  phone.Wait(5);
  EXPECT_EQ(villain.heard.size(), 1);
}

TEST(HostileClients, AreThrottledWithoutLosingMessages) {
  Hand hand;
  GameServer server{InMemory()};
  ServerClock::Set(server.Now());
  Chatter ann(server, "Ann"), bob(server, "Bob");
  hand.Wait(5);
  QElapsedTimer timer;
  timer.start();
  QStringList sent;
  for (int i = 0; i < 30; ++i) {
    sent << QString::number(i);
    ann.SayTo(bob.id, sent.last());
  }
  hand.Wait(10);
  QStringList received;
  for (const QString& text : bob.heard) received << ChatController::GetChatModel(text).message;
  EXPECT_EQ(received, sent) << "no message may be lost";
  EXPECT_GT(timer.elapsed(), 1500);
}

TEST(HostileClients, CantUseInvalidOrConfusinglySimilarNicknames) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  server.WithDatabase([](Database& db) {
    db.Run("update user set nick_name = 'Zone  Buster ' where nick_name = 'ZoneBuster'");
  });
  const std::string before = client.Me()["nick_name"];
  const struct {
    std::string name, saved;  // `saved` is empty if the server must reject the name
  } cases[] = {
      {"HoopQueen", ""},
      {"hoopqueen ", ""},
      {"Hoop\u200bQueen", ""},
      {"Hoop\u2009Queen", ""},
      {"\u202eHoopQueen", ""},
      {"Hoop\u3164Queen", ""},
      {"\uff28oopQueen", ""},
      {"Zone Buster", ""},
      {std::string(31, 'x'), ""},
      {std::string(500000, 'x'), ""},
      {" \u200b\u2800 ", ""},
      {"", before},
      {before, before},
      {" Captain \n\t Élodie\u200b ", "Captain Élodie"},
      {std::string(30, 'x'), std::string(30, 'x')},
  };
  for (const auto& [name, saved] : cases) {
    const std::string old = client.Me()["nick_name"];
    EXPECT_EQ(client.Tell({{"nick_name", name}})["status"], saved.empty() ? 400 : 200) << name.substr(0, 50);
    EXPECT_EQ(client.Me()["nick_name"], saved.empty() ? old : saved) << name.substr(0, 50);
  }
  // Users can keep a name that they already have, even if it is no longer allowed.
  server.WithDatabase(
      [&](Database& db) { db.Run("update user set nick_name = ' x ' where nick_name like 'xxx%'"); });
  EXPECT_EQ(client.Tell({{"nick_name", " x "}})["status"], 200);
  EXPECT_EQ(client.Me()["nick_name"], " x ");
}
