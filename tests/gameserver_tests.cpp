#include <curl/curl.h>
#include <gtest/gtest.h>

#include <QCryptographicHash>
#include <QElapsedTimer>
#include <QUuid>
#include <thread>

#include "gameserver/database.h"
#include "gameserver/game_server.h"

namespace {

// A small app: signs in, signs its requests, reads the replies.
struct Player {
  GameServer& server;
  std::string token = {};
  QByteArray secret = "secret", appId = "app", nonce = {}, signature = {};
  std::string text = {};  // the last reply as it came
  CURLcode outcome = CURLE_OK;

  Json Ask(const char* verb, const QString& path, const Json& body = {}) {
    return Send(verb, path, body.is_null() ? QByteArray() : QByteArray::fromStdString(body.dump()));
  }

  Json Send(const char* verb, const QString& path, const QByteArray& body, QByteArray signedText = {},
            const QByteArray& type = "application/json") {
    if (signedText.isNull()) signedText = body;
    const QByteArray authorization = token.empty() ? "" : "Bearer " + QByteArray::fromStdString(token);
    const QByteArray once = nonce.isNull() ? QUuid::createUuid().toByteArray() : nonce;
    const QByteArray seal =
        signature.isNull()
            ? QCryptographicHash::hash(authorization + secret + once + signedText, QCryptographicHash::Md5)
                  .toHex()
            : signature;
    curl_slist* headers = nullptr;
    for (const QByteArray& line : {"Authorization: " + authorization, "nonce: " + once, "signature: " + seal,
                                   "appid: " + appId, "Content-Type: " + type}) {
      headers = curl_slist_append(headers, line.constData());
    }
    CURL* curl = curl_easy_init();
    const QByteArray address = (server.Address() + path).toUtf8();
    text.clear();
    curl_easy_setopt(curl, CURLOPT_URL, address.constData());
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers);
    curl_easy_setopt(curl, CURLOPT_CUSTOMREQUEST, verb);
    if (strcmp(verb, "GET") != 0) {
      curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE, long(body.size()));
      curl_easy_setopt(curl, CURLOPT_POSTFIELDS, body.constData());
    }
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, &text);
    curl_easy_setopt(
        curl, CURLOPT_WRITEFUNCTION, +[](char* data, size_t size, size_t count, void* to) {
          static_cast<std::string*>(to)->append(data, size * count);
          return size * count;
        });
    outcome = curl_easy_perform(curl);
    curl_easy_cleanup(curl);
    curl_slist_free_all(headers);
    return Json::parse(text, nullptr, false);
  }

  // The profile form, as the app sends it.
  Json Tell(const Json& attributes) {
    const std::string value = attributes.dump();
    const QByteArray form = "--xx\r\nContent-Disposition: form-data; name=\"attributes\"\r\n\r\n" +
                            QByteArray::fromStdString(value) + "\r\n--xx--";
    return Send("PUT", "/user/v5/user", form, QByteArray::fromStdString(Json{{"attributes", value}}.dump()),
                "multipart/form-data; boundary=xx");
  }

  Player& PlayAsGuest(const char* id = "guest-1") {
    token.clear();
    token =
        Ask("POST", "/sign-in/login", {{"loginType", "guest"}, {"guestId", id}})["data"].value("token", "");
    return *this;
  }
  Json Me() { return Ask("GET", "/user/v4/user")["data"]; }
};

GameServer::Options InMemory() { return {.folder = {}, .appSecret = "secret", .appId = "app"}; }

}  // namespace

TEST(GameServer, LetsOnlyHonestRequestsIn) {
  GameServer server(InMemory());
  Player honest{server};
  honest.PlayAsGuest();
  ASSERT_EQ(honest.Ask("GET", "/user/v4/user")["status"], 200);

  const struct {
    const char* what;
    std::function<void(Player&)> change;
    int status;
  } cases[] = {
      {"another app", [](Player& p) { p.appId = "other"; }, 403},
      {"another secret", [](Player& p) { p.secret = "guess"; }, 403},
      {"no nonce", [](Player& p) { p.nonce = ""; }, 403},
      {"a made-up signature", [](Player& p) { p.signature = "00"; }, 403},
      {"no token", [](Player& p) { p.token = ""; }, 401},
      {"a made-up token", [](Player& p) { p.token = "abc"; }, 401},
  };
  for (const auto& [what, change, status] : cases) {
    Player player = honest;
    change(player);
    EXPECT_EQ(player.Ask("GET", "/user/v4/user")["status"], status) << what;
  }
  Player again = honest;
  again.nonce = "only-once";
  EXPECT_EQ(again.Ask("GET", "/user/v4/user")["status"], 200);
  EXPECT_EQ(again.Ask("GET", "/user/v4/user")["status"], 403);
  EXPECT_EQ(honest.Ask("GET", "/nowhere")["status"], 404);
}

TEST(GameServer, MisbehavesOnDemand) {
  GameServer server(InMemory());
  Player player{server};
  player.PlayAsGuest();
  const auto ask = [&] { return player.Ask("GET", "/user/v4/user"); };

  server.BreakOnce("/user/v4", Fault::Refuse, 426);
  const Json update = ask();
  EXPECT_EQ(update["status"], 426);
  EXPECT_FALSE(update["data"][0]["url"].get<std::string>().empty());
  EXPECT_EQ(ask()["status"], 200) << "once is once";

  server.BreakOnce("GET /user", Fault::Page);
  ask();
  EXPECT_TRUE(player.text.starts_with("<html>"));
  server.BreakOnce("/user", Fault::Empty);
  ask();
  EXPECT_EQ(player.text, "");
  EXPECT_EQ(player.outcome, CURLE_OK);
  server.BreakOnce("/user", Fault::Cut);
  ask();
  EXPECT_EQ(player.outcome, CURLE_GOT_NOTHING);

  server.BreakOnce("PUT /user", Fault::Lost);
  player.Tell({{"first_name", "Ada"}});
  EXPECT_EQ(player.outcome, CURLE_GOT_NOTHING);
  EXPECT_EQ(player.Me()["first_name"], "Ada") << "done, though not answered";

  server.Break("/user", Fault::Hang);
  std::thread waiting([&] { EXPECT_EQ(ask()["status"], 200); });
  while (!server.Hanging()) std::this_thread::yield();
  server.Mend();
  waiting.join();
}

TEST(GameServer, GoesAwayAtOnceWhileACallHangs) {
  QElapsedTimer timer;
  std::thread waiting;
  {
    GameServer server(InMemory());
    server.Break("/server-time", Fault::Hang);
    waiting = std::thread([&] { Player{server}.Ask("GET", "/server-time"); });
    while (!server.Hanging()) std::this_thread::yield();
    timer.start();
  }
  EXPECT_LT(timer.elapsed(), 1000);
  waiting.join();
}

TEST(GameServer, KeepsAnAccount) {
  GameServer server(InMemory());
  Player player{server};
  const Json guest = player.PlayAsGuest().Me();
  EXPECT_FALSE(guest["nick_name"].get<std::string>().empty());
  EXPECT_GT(guest["score"]["coins"], 0);

  const Json coins = guest["score"]["coins"];
  player.Tell({{"team_id", 3}, {"device_token", "push"}, {"score", {{"coins", 999999}}}});
  EXPECT_EQ(player.Me()["team_id"], "3");
  EXPECT_EQ(player.Me()["device"]["device_token"], "push");
  EXPECT_EQ(player.Me()["score"]["coins"], coins) << "the app doesn't set its own balance";

  Player stranger{server};
  stranger.Ask("POST", "/sign-in/register",
               {{"email", "Ada@example.com"}, {"password", "old"}, {"guestId", "guest-1"}});
  const auto signIn = [&](const char* password) {
    stranger.token.clear();
    const Json reply =
        stranger.Ask("POST", "/sign-in/login",
                     {{"loginType", "byUserName"}, {"username", "ada@example.com"}, {"password", password}});
    if (reply["status"] == 200) stranger.token = reply["data"]["token"];
    return reply["status"];
  };
  EXPECT_EQ(signIn("wrong"), 400);
  EXPECT_EQ(signIn("old"), 200);
  EXPECT_EQ(stranger.Me()["user_id"], guest["user_id"]) << "who signs up keeps what he has";

  EXPECT_EQ(stranger.Ask("POST", "/sign-in/updatePassword",
                         {{"oldPassword", "x"}, {"newPassword", "new"}})["status"],
            400);
  EXPECT_EQ(stranger.Ask("POST", "/sign-in/updatePassword",
                         {{"oldPassword", "old"}, {"newPassword", "new"}})["status"],
            200);
  EXPECT_EQ(stranger.Ask("GET", "/user/v4/user")["status"], 401);
  EXPECT_EQ(signIn("old"), 400);
  EXPECT_EQ(signIn("new"), 200);
}
