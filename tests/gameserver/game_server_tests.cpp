#include <gtest/gtest.h>

#include <QElapsedTimer>
#include <QRegularExpression>
#include <QTemporaryDir>
#include <set>
#include <thread>

#include "engine/clock.h"
#include "engine/day.h"
#include "gameserver/core/database.h"
#include "tests/api_client.h"
#include "tests/test_server.h"
#include "tests/time_zone.h"

TEST(GameServer, RejectsUnauthenticatedRequests) {
  GameServer server(InMemory());
  ApiClient honest{server};
  honest.PlayAsGuest();
  ASSERT_EQ(honest.Ask("GET", "/user/v4/user")["status"], 200);

  const struct {
    const char* what;
    std::function<void(ApiClient&)> change;
    int status;
  } cases[] = {
      {"another app id", [](ApiClient& p) { p.appId = "other"; }, 403},
      {"another secret key", [](ApiClient& p) { p.secret = "guess"; }, 403},
      {"no nonce", [](ApiClient& p) { p.nonce = ""; }, 403},
      {"part of the body moved into the nonce", [](ApiClient& p) { p.nonce = Nonce() + R"({"a":1})"; }, 403},
      {"a wrong signature", [](ApiClient& p) { p.signature = "00"; }, 403},
      {"no token", [](ApiClient& p) { p.token = ""; }, 401},
      {"an unknown token", [](ApiClient& p) { p.token = "abc"; }, 401},
  };
  for (const auto& [what, change, status] : cases) {
    ApiClient client = honest;
    change(client);
    EXPECT_EQ(client.Ask("GET", "/user/v4/user")["status"], status) << what;
  }
  EXPECT_EQ(honest.Ask("GET", "/nowhere")["status"], 404);
}

// If the app gets no reply, it sends the same request again.
TEST(GameServer, RetriedRequestsTakeEffectOnlyOnce) {
  QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  std::optional<GameServer> server(std::in_place, options);
  ApiClient client{*server};
  client.PlayAsGuest();
  const int coins = client.Coins();
  const auto buy = [&](const QByteArray& nonce) {
    client.nonce = Nonce(nonce);
    client.BuyRookiePack();
    const Json answer = Json::parse(client.text);
    client.nonce = {};
    return answer;
  };
  const Json first = buy("one");
  const int price = coins - client.Coins();
  ASSERT_GT(price, 0);
  const auto isFirst = [&](const Json& answer) {
    return answer["status"] == 200 && answer["data"]["pack_ids"] == first["data"]["pack_ids"];
  };
  EXPECT_TRUE(isFirst(buy("one")));
  EXPECT_FALSE(isFirst(buy("two"))) << "a new nonce makes a new purchase";
  EXPECT_EQ(client.Coins(), coins - 2 * price);

  server.emplace(options);
  EXPECT_TRUE(isFirst(buy("one"))) << "after a restart";
  server->WithDatabase([](Database& db) { db.Run("delete from session"); });
  EXPECT_TRUE(isFirst(buy("one"))) << "even though the session has ended";
  EXPECT_EQ(buy("three")["status"], 401);
  client.PlayAsGuest();
  EXPECT_EQ(client.Coins(), coins - 2 * price);

  // If a read-only request is repeated, the server returns the current data, not the stored reply. It rejects
  // requests that reuse the nonce for another URL.
  client.nonce = Nonce("look");
  EXPECT_EQ(client.Coins(), coins - 2 * price);
  client.nonce = {};
  buy("four");
  client.nonce = Nonce("look");
  EXPECT_EQ(client.Coins(), coins - 3 * price);
  EXPECT_EQ(client.Ask("GET", "/user/v2/users")["status"], 403);

  // A repeated request gets the stored reply for up to a day. After that, the server refuses it.
  server->Advance(25 * 3600 * 1000);
  client.nonce = {};
  client.Me();
  EXPECT_EQ(buy("four")["status"], 403);
  EXPECT_EQ(client.Coins(), coins - 3 * price);
}

TEST(GameServer, SupportsFaultInjection) {
  TestServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  const auto ask = [&] { return client.Ask("GET", "/user/v4/user"); };

  server.BreakOnce("/user/v4", Fault::Refuse, 426);
  const Json update = ask();
  EXPECT_EQ(update["status"], 426);
  EXPECT_FALSE(update["data"][0]["url"].get<std::string>().empty());
  EXPECT_EQ(ask()["status"], 200) << "only the first call fails";

  server.BreakOnce("GET /user", Fault::HtmlError);
  ask();
  EXPECT_TRUE(client.text.starts_with("<html>"));
  server.BreakOnce("/user", Fault::Empty);
  ask();
  EXPECT_EQ(client.text, "");
  EXPECT_EQ(client.outcome, CURLE_OK);
  server.BreakOnce("/user", Fault::Disconnect);
  ask();
  EXPECT_EQ(client.outcome, CURLE_GOT_NOTHING);

  server.BreakOnce("PUT /user", Fault::DropReply);
  client.Tell({{"first_name", "Ada"}});
  EXPECT_EQ(client.outcome, CURLE_GOT_NOTHING);
  EXPECT_EQ(client.Me()["first_name"], "Ada") << "processed without a reply";

  server.Break("/user", Fault::Hang);
  std::thread waiting([&] { EXPECT_EQ(ask()["status"], 200); });
  while (!server.CountHanging()) std::this_thread::yield();
  server.EndFaults();
  waiting.join();
}

TEST(GameServer, SetsTheCorrectContentType) {
  GameServer server(InMemory());
  ApiClient browser{server};
  for (const auto& [path, type] : {std::pair{"/privacy-policy", "text/html; charset=utf-8"},
                                   {"/feed", "text/xml; charset=utf-8"},
                                   {"/pictures/avatars.zip", "application/zip"},
                                   {"/news/none", "application/json"}}) {
    browser.Ask("GET", path);
    EXPECT_EQ(browser.contentType, type) << path;
  }
}

TEST(GameServer, ShutsDownPromptlyEvenIfARequestHangs) {
  QElapsedTimer timer;
  std::thread waiting;
  {
    TestServer server(InMemory());
    server.Break("/server-time", Fault::Hang);
    waiting = std::thread([&] { ApiClient{server}.Ask("GET", "/server-time"); });
    while (!server.CountHanging()) std::this_thread::yield();
    timer.start();
  }
  EXPECT_LT(timer.elapsed(), 1000);
  waiting.join();
}

TEST(GameServer, AuthenticatesUsersByPassword) {
  GameServer server(InMemory());
  ApiClient client{server};
  const Json guest = client.PlayAsGuest().Me();
  EXPECT_FALSE(guest["nick_name"].get<std::string>().empty());
  EXPECT_GT(guest["score"]["coins"], 0);

  const Json coins = guest["score"]["coins"];
  client.Tell({{"team_id", 3}, {"device_token", "push"}, {"score", {{"coins", 999999}}}});
  EXPECT_EQ(client.Me()["team_id"], "3");
  EXPECT_EQ(client.Me()["device"]["device_token"], "push");
  EXPECT_EQ(client.Me()["score"]["coins"], coins) << "the app can't change the balance";

  ApiClient stranger{server};
  stranger.Ask("POST", "/sign-in/register",
               {{"email", "Ada@example.com"}, {"password", "old"}, {"guestId", "guest-1"}});
  const auto signIn = [&](const char* password) {
    stranger.token.clear();
    const Json reply =
        stranger.Ask("POST", "/sign-in/login",
                     {{"loginType", "byUserName"}, {"username", "aDA@example.com"}, {"password", password}});
    if (reply["status"] == 200) stranger.token = reply["data"]["token"];
    return reply["status"];
  };
  EXPECT_EQ(signIn("wrong"), 400);
  EXPECT_EQ(signIn("old"), 200);
  EXPECT_EQ(stranger.Me()["user_id"], guest["user_id"]) << "signing up keeps the user";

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

TEST(GameServer, GuestsCanCorrectTheirEmailUntilTheyFirstSignIn) {
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  std::optional<GameServer> server(std::in_place, options);
  ApiClient client{*server};
  const std::string guest = client.PlayAsGuest().Me()["user_id"];
  const int coins = client.Coins();
  const auto ask = [&](const char* path, const Json& body, const QByteArray& nonce = {}) {
    return ApiClient{.server = *server, .nonce = nonce}.Ask("POST", path, body);
  };
  const auto signUp = [&](const char* email, const QByteArray& nonce = {}) {
    return ask("/sign-in/register", {{"email", email}, {"password", "x"}, {"guestId", "guest-1"}}, nonce);
  };
  const auto signIn = [&](const char* email) {
    ApiClient member{*server};
    const Json reply = member.Ask("POST", "/sign-in/login",
                                  {{"loginType", "byUserName"}, {"username", email}, {"password", "x"}});
    if (reply["status"] != 200) return std::string();
    member.token = reply["data"]["token"];
    return member.Me()["user_id"].get<std::string>();
  };
  EXPECT_EQ(signUp("mistyped@example.com", Nonce("lost"))["status"], 200);
  EXPECT_EQ(signUp("mistyped@example.com", Nonce("lost"))["status"], 200) << "a retry after a lost reply";
  server.emplace(options);
  EXPECT_EQ(client.PlayAsGuest().Me()["user_id"], guest);
  EXPECT_EQ(signUp("demo@example.com")["status"], 400) << "someone else's address";
  EXPECT_EQ(signUp("right@example.com")["status"], 200);
  EXPECT_EQ(client.Coins(), coins + 1000) << "only one bonus";
  EXPECT_EQ(signIn("mistyped@example.com"), "");
  EXPECT_EQ(signIn("right@example.com"), guest);
  // The guest has signed in to their new account, so their guest ID no longer works.
  EXPECT_EQ(signUp("third@example.com")["status"], 410);
  EXPECT_EQ(ask("/sign-in/login", {{"loginType", "guest"}, {"guestId", "guest-1"}})["status"], 410);
  EXPECT_EQ(signIn("right@example.com"), guest);
}

TEST(GameServer, TheOldPasswordWorksUntilTheEmailedPasswordIsUsed) {
  GameServer::Options options = InMemory();
  QString mailed;
  options.mail = [&](const QString&, const QString& password) { mailed = password; };
  GameServer server(options);
  const auto canSignIn = [&](const QString& password) {
    return ApiClient{server}.Ask("POST", "/sign-in/login",
                                 {{"loginType", "byUserName"},
                                  {"username", "demo@example.com"},
                                  {"password", password.toStdString()}})["status"] == 200;
  };
  const auto requestPassword = [&] {
    ApiClient{server}.Ask("GET", "/sign-in/forgot-pwd?q=Demo@example.com");
  };
  ApiClient demo{server};
  demo.PlayAsDemo();
  requestPassword();
  const QString firstMailed = mailed;
  requestPassword();
  EXPECT_TRUE(canSignIn("demo"));
  EXPECT_FALSE(canSignIn(firstMailed)) << "only the latest password works";
  EXPECT_TRUE(canSignIn(mailed));
  EXPECT_FALSE(canSignIn("demo")) << "the new password has been used";
  EXPECT_TRUE(canSignIn(mailed));
  // If the user changes their password, an emailed password that they haven't used stops working.
  const std::string current = mailed.toStdString();
  requestPassword();
  EXPECT_EQ(demo.Ask("POST", "/sign-in/updatePassword",
                     {{"oldPassword", current}, {"newPassword", "new"}})["status"],
            200);
  EXPECT_FALSE(canSignIn(mailed));
}

TEST(GameServer, PersistsUsersAcrossRestarts) {
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  std::string token;
  Json before;
  {
    GameServer server(options);
    ApiClient client{server};
    client.PlayAsGuest().BuyRookiePack();
    before = client.Me()["score"];
    token = client.token;
  }
  GameServer server(options);
  EXPECT_EQ(ApiClient({server, token}).Me()["score"], before);
}

TEST(GameServer, RecoversAfterTheDeviceClockWasWrong) {
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  constexpr qint64 minute = 60'000, hour = 60 * minute, day = 24 * hour, year = 365 * day;
  const struct {
    const char* what;
    bool isStart;
    // in milliseconds: the error of the device's clock, how long it lasts, and the error of the server's
    // clock after that time
    qint64 deviceError, passed, serverError;
  } steps[] = {
      {"the clock is six years behind at the first start", true, -6 * year, minute, -6 * year},
      {"it is corrected", false, 0, minute, -6 * year},
      {"the game is restarted the same day", true, 0, hour, -6 * year},
      {"and again the next day", true, 0, day, 0},
      {"the clock is three hours ahead for ten minutes", false, 3 * hour, 10 * minute, 0},
      {"a year ahead", false, year, 10 * minute, 0},
      {"14 years ahead", false, 14 * year, 10 * minute, 0},
      {"two hours behind: the server's clock slows down", false, -2 * hour, 10 * minute, -minute},
      {"the game is closed for half a year", true, 0, year / 2, 0},
      {"the game is started while the clock is three hours ahead", true, 3 * hour, hour, 3 * hour},
      {"it is corrected, and the server's clock slows down", false, 0, 10 * hour, 2 * hour},
      {"the game is closed for an hour", true, 0, hour, hour},
      {"the server's clock slows down until it is right", false, 0, 11 * hour, 0},
      {"the clock is 14 years ahead at startup", true, 14 * year, minute, -minute},
      {"the game is restarted the same day", true, 14 * year, hour, -minute},
      {"the clock is corrected", true, 0, day, 0},
      {"the clock is six years behind at startup", true, -6 * year, minute, -minute},
      {"a day passes on the wrong clock", true, -6 * year, day, -minute},
      {"the clock is corrected", true, 0, day, 0},
      {"the clock is a month behind at startup", true, -30 * day, minute, -minute},
      {"the clock is corrected", true, 0, day, 0},
      {"the user returns after three years", true, 0, 3 * year, -3 * year},
      {"and starts the game again the next day", true, 0, day, 0},
      {"the clock is a year ahead at startup", true, year, hour, year},
      {"it is corrected, but the server's clock can't go back a year", false, 0, day, year},
      {"the clock is a month behind at startup", true, -30 * day, hour, year - hour},
      {"and the next day", true, -30 * day, day, year - hour},
      {"the clock is corrected", true, 0, day, year},
      {"an empty battery resets the clock", true, -6 * year, hour, year - hour},
      {"and again the next day", true, -6 * year - day, day, year - hour - day},
      {"a day passes on the wrong clock", false, -6 * year - day, day, year - hour - day},
      {"the clock is corrected", true, 0, hour, year},
      {"the game is closed for a month", true, 0, 30 * day, year},
  };
  qint64 trueTime = 1'800'000'000'000, last = 0;
  std::optional<GameServer> server;
  for (const auto& [what, isStart, deviceError, passed, serverError] : steps) {
    if (isStart) server.reset();
    // The time passes before a start, but after any other change.
    if (isStart) Clock::Simulate((trueTime += passed) + deviceError);
    if (isStart) server.emplace(options);
    Clock::Simulate(trueTime + deviceError);
    server->WithDatabase([](Database&) {});
    if (!isStart) Clock::Advance(passed), trueTime += passed;
    EXPECT_EQ(server->Now() - trueTime, serverError) << what;
    EXPECT_GE(server->Now(), last) << what;
    last = server->Now();
  }
}

namespace {

// Converts a local time to seconds since 1970.
qint64 At(const char* time) { return QDateTime::fromString(time, Qt::ISODate).toSecsSinceEpoch(); }

void AdvanceTo(const char* time, GameServer& server) { server.Advance(At(time) * 1000 - server.Now()); }

}  // namespace

TEST(GameServer, DaysBeginAtMidnightInTheUsersTimeZone) {
  const struct {
    const char* zone;
    std::vector<const char*> visits;  // local times, each on a different day
  } cases[] = {
      {"UTC", {"2026-12-27T00:01", "2026-12-28T23:59", "2026-12-29T12:00"}},
      {"America/New_York", {"2026-12-27T18:30", "2026-12-28T21:00", "2026-12-29T18:30", "2026-12-30T23:59"}},
      {"Asia/Tokyo", {"2026-12-27T08:30", "2026-12-28T09:30", "2026-12-29T08:30", "2026-12-30T00:01"}},
      // daylight saving time begins
      {"Europe/Berlin", {"2027-03-27T23:30", "2027-03-28T23:30", "2027-03-29T08:00"}},
      // daylight saving time ends
      {"Europe/Berlin", {"2027-10-30T12:00", "2027-10-31T00:30", "2027-11-01T23:30"}},
  };
  for (const auto& [zone, visits] : cases) {
    const TimeZone device(zone);
    SCOPED_TRACE(std::string(zone) + " " + visits[0]);
    Clock::Simulate(At(visits[0]) * 1000);
    GameServer server(InMemory());
    ApiClient client{server};
    client.PlayAsGuest();
    int days = 0;
    for (const char* visit : visits) {
      AdvanceTo(visit, server);
      EXPECT_EQ(client.Ask("POST", "/user/v3/reward-pack")["status"], 200);
      server.WithDatabase([&](Database& db) {
        EXPECT_EQ(db.Number("select streak from user where id = (select max(id) from user)"), ++days)
            << visit;
      });
      const Json quest = client.Data("GET", "/quests")[0];
      EXPECT_EQ(quest["u_activity_count"], 1) << visit;
      EXPECT_EQ(quest["e_date"], Day::Of(At(visit)).ends * 1000) << visit;
    }
  }
}

TEST(GameServer, TravelersCanClaimAQuestOnceADay) {
  const struct {
    const char *zone, *time;
    int completedDaysAgo, claims;
  } visits[] = {
      {"America/Los_Angeles", "2026-12-27T20:00", 0, 1},
      {"Asia/Tokyo", "2026-12-28T13:30", 0, 1},
      {"America/Los_Angeles", "2026-12-27T21:00", 0, 0},
      {"America/Los_Angeles", "2026-12-28T12:00", 0, 0},  // this day's quest was claimed in Tokyo
      {"America/Los_Angeles", "2026-12-30T12:00", 1, 1},
      {"America/New_York", "2026-12-30T16:00", 0, 1},
  };
  Clock::Simulate(1'798'000'000'000);
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  for (const auto& [zone, time, completedDaysAgo, claims] : visits) {
    const TimeZone device(zone);
    AdvanceTo(time, server);
    server.WithDatabase([&](Database& db) {
      db.Run("insert or replace into done select max(id), 'pack', ?, 3 from user",
             {Day::Of(At(time)).number - completedDaysAgo});
    });
    int claimed = 0;
    const auto claim = [&] {
      const Json quest = client.Data("GET", "/quests")[0];
      return client.Ask("GET", "/quests/" + Id(quest["quest_id"]) + "/claim")["status"] == 200;
    };
    while (claim()) ++claimed;
    EXPECT_EQ(claimed, claims) << zone << ' ' << time;
  }
}

TEST(GameServer, MigratesUTCDatesToLocalDates) {
  const struct {
    const char *zone, *last, *next;
    int days;
  } cases[] = {
      {"UTC", "2026-12-27T12:00", "2026-12-27T20:00", 3},
      {"UTC", "2026-12-27T12:00", "2026-12-28T20:00", 4},
      {"UTC", "2026-12-27T12:00", "2026-12-29T08:00", 1},
      {"America/New_York", "2026-12-27T20:00", "2026-12-27T23:00", 3},
      {"America/New_York", "2026-12-27T20:00", "2026-12-28T08:00", 4},
      {"America/New_York", "2026-12-27T12:00", "2026-12-28T20:00", 4},
      {"Asia/Tokyo", "2026-12-27T08:00", "2026-12-27T10:00", 3},
      {"Asia/Tokyo", "2026-12-27T08:00", "2026-12-28T08:00", 4},
      {"Asia/Tokyo", "2026-12-27T12:00", "2026-12-28T08:00", 4},
      {"Asia/Tokyo", "2026-12-27T12:00", "2026-12-29T08:00", 1},
  };
  for (const auto& [zone, last, next, days] : cases) {
    const TimeZone device(zone);
    const QTemporaryDir folder;
    const GameServer::Options options = OnDisk(folder);
    Clock::Simulate(At(last) * 1000);
    std::optional<GameServer> server(std::in_place, options);
    const std::string token = ApiClient{*server}.PlayAsGuest().token;
    server->WithDatabase([](Database& db) {
      db.Run("update user set streak = 3, streak_day = now() / 86400");
      db.Run("insert or replace into claimed select id, 'streak/3', now() from user");
      db.Run("insert into claimed select id, 'fresh-air-' || (now() / 86400), now() from user");
      db.Run("insert or replace into done select id, 'pack', now() / 86400, 3 from user");
      db.Run("drop table upgrade");
    });
    server.emplace(options);
    ApiClient client{*server, token};
    AdvanceTo(next, *server);
    int daysReached = 0;
    for (const Json& streakDay : client.Data("GET", "/streaks"))
      daysReached += streakDay["enabled"].get<bool>();
    SCOPED_TRACE(std::string(zone) + " " + last + " " + next);
    EXPECT_EQ(daysReached, days);
    const bool isSameDay = days == 3;
    const Json quest = client.Data("GET", "/quests")[0];
    EXPECT_EQ(quest["claimed"], isSameDay);
    EXPECT_TRUE(isSameDay || quest["u_activity_count"] == 0) << quest;
  }
}

TEST(GameServer, DatabaseErrorsDontEndSessions) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  server.WithDatabase([](Database& db) {
    db.RunScript(
        "alter table session rename to kept;"
        "create view session as select token, json_extract('{', '$') as user from kept");
  });
  EXPECT_EQ(client.Ask("GET", "/user/v4/user")["status"], 500);
  server.WithDatabase(
      [](Database& db) { db.RunScript("drop view session; alter table kept rename to session"); });
  EXPECT_EQ(client.Ask("GET", "/user/v4/user")["status"], 200);
}

TEST(GameServer, UsersCanFollowAndBlockEachOther) {
  GameServer server(InMemory());
  ApiClient ann{server}, bob{server};
  const QString annId = Id(ann.PlayAsGuest("ann").Me()["user_id"]),
                bobId = Id(bob.PlayAsGuest("bob").Me()["user_id"]);
  const auto relation = [&](ApiClient& user, const QString& to) {
    return user.Ask("GET", "/user/v2/user/details?id=" + to)["data"][0]["relation"];
  };
  const auto count = [](ApiClient& user, const QString& list) {
    return user.Ask("GET", "/user/v2/user/" + list + "?p=0&l=300")["data"]["count"];
  };

  const auto counts = [](ApiClient& user) {
    const Json me = user.Me();
    return std::vector<Json>{me["friends"], me["followers"], me["following"]};
  };

  ann.Ask("POST", "/user/v3/user/" + bobId + "/follow");
  EXPECT_EQ(counts(ann), (std::vector<Json>{0, 0, 1}));
  EXPECT_EQ(counts(bob), (std::vector<Json>{0, 1, 0}));
  EXPECT_EQ(relation(ann, bobId), 3);
  EXPECT_EQ(relation(bob, annId), 2);
  EXPECT_EQ(bob.Ask("GET", "/notifications/vornic/notification/" + bobId + "/count")["data"], 1);
  EXPECT_EQ(ann.Ask("GET", "/notifications/vornic/notification/" + bobId + "/count")["status"], 403)
      << "another user's notifications";
  const Json note =
      bob.Ask("GET", "/notifications/vornic_quarv/notification/" + bobId + "/page/0/limit/49")["data"][0];
  EXPECT_EQ(note["others"]["friend_id"], annId.toStdString());
  bob.Ask("PUT", "/notifications/vornic/notification/update",
          {{"notification_id", note["id"]}, {"user_id", bobId.toStdString()}});
  const auto unread = [&] {
    return bob.Data("GET", "/notifications/vornic/notification/" + bobId + "/count");
  };
  EXPECT_EQ(unread(), 0);

  // Only one notification is unread, but it's too old to be in the list that the app shows, so the count is
  // 0.
  server.WithDatabase([&](Database& db) {
    for (int i = 1; i <= 49; ++i)
      db.Run("insert into note (user, others, sent_time, is_read) values (?, '{}', now() - ?, ?)",
             {bobId, 60 * i, i < 49});
  });
  EXPECT_EQ(
      bob.Data("GET", "/notifications/vornic_quarv/notification/" + bobId + "/page/0/limit/49")[0]["id"],
      note["id"]);
  EXPECT_EQ(unread(), 0);

  bob.Ask("POST", "/user/v3/user/" + annId + "/follow");
  EXPECT_EQ(counts(ann), (std::vector<Json>{1, 1, 1}));
  EXPECT_EQ(relation(ann, bobId), 1);
  EXPECT_EQ(count(ann, "friends"), 1);
  bob.Ask("POST", "/user/v2/user/" + annId + "/block");
  EXPECT_EQ(relation(bob, annId), 4);
  EXPECT_EQ(count(ann, "friends"), 0);
  EXPECT_EQ(ann.Ask("POST", "/user/v3/user/" + bobId + "/follow")["status"], 400);
  EXPECT_EQ(ann.Ask("GET", "/user/v2/users?t=0&l=300&keyword=demoPLAYER")["data"]["count"], 1);
  ann.Ask("DELETE", "/auth-host/api/auth/deactivate-user-account");
  EXPECT_EQ(count(bob, "blocked-list"), 1);
  bob.Ask("DELETE", "/user/v2/user/" + annId + "/unblock");
  EXPECT_EQ(count(bob, "blocked-list"), 0) << "deactivated users can be unblocked, too";
}

TEST(GameServer, ServesEveryPictureThatItLinksTo) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsDemo();
  std::set<std::string> pictures;
  const std::function<void(const Json&)> collectPictures = [&](const Json& json) {
    if (json.is_string() && json.get<std::string>().find("/pictures/") != std::string::npos)
      pictures.insert(json);
    if (json.is_structured())
      for (const Json& inner : json) collectPictures(inner);
  };
  const Json none = Json::object();
  for (const char* address :
       {"/teams/mobile/teams", "/avatars", "/banners?type=ads", "/banners?type=login", "/home-deal",
        "/store-deals?deal_type=2&limit=1", "/catalogue/v2/coinBundle", "/covers-store?p=0&l=1&type=covers",
        "/catalogue/v2/box?t=&brandId=tip-off-1&l=1&vip=False", "/catalogue/albums/1/collections?t=&l=1",
        "/catalogue/collections/101?t=&l=1"}) {
    collectPictures(client.Ask("GET", address)["data"]);
  }
  collectPictures(
      client.Ask("POST", "/brand-packs/unLockedPacks?t=0&l=1&vip=false&brandId=tip-off-1", none)["data"]);
  collectPictures(client.Ask("POST", "/user-cards?p=0&l=1", none)["data"]);
  const Json videoCards = {{"attributes", {{"groups", {"1059"}}}}};
  collectPictures(client.Ask("POST", "/catalogue/v3/fetchCardMetas?t=0&l=1&p=0", videoCards)["data"]);
  collectPictures(client.Ask("PUT", "/brands/store/latestBrands?t=0&l=100",
                             {{"attributes", {{"album_name", "2026-27"}}}})["data"]["brands"][0]);
  EXPECT_GT(pictures.size(), 40u);
  std::set<QString> kinds;  // kinds of pictures already checked; one of each is enough
  for (const std::string& address : pictures) {
    if (!kinds.insert(QString::fromStdString(address).remove(QRegularExpression("[0-9]+"))).second) continue;
    client.Send("GET", QString::fromStdString(address).section('/', 3).prepend('/'), "");
    const char* start = address.ends_with(".zip") ? "PK" : address.ends_with(".avi") ? "RIFF" : "\x89PNG";
    EXPECT_TRUE(client.text.starts_with(start)) << address;
  }
}

TEST(GameServer, MergingAGuestAccountDoesNotDuplicateGifts) {
  GameServer server(InMemory());
  ApiClient owner{server};
  owner.PlayAsDemo();
  const int before = owner.Coins();
  constexpr int start = 2500, daily = 250, code = 500;
  const auto claimGifts = [](ApiClient& client) {
    client.Ask("POST", "/inventory/v6/user/rewards");
    client.Ask("POST", "/promo-code", {{"promo_code", "TIPOFF"}});
  };
  const auto mergeIdleGuest = [&](const char* name) {
    ApiClient idle{server};
    idle.PlayAsGuest(name);
    owner.Tell({{"kcolco6", idle.token}});
  };
  mergeIdleGuest("0");
  EXPECT_EQ(owner.Data("GET", "/inventory/v6/user/rewards")["multiplier"], 1) << "neither is a VIP";
  int coins = before + start;  // only the first guest brings the coins that every new user gets
  int guests = 0;
  for (const int gifts : {daily + code, 0, 0}) {
    ApiClient guest{server};
    guest.PlayAsGuest(std::to_string(++guests).c_str());
    claimGifts(guest);
    EXPECT_EQ(guest.Coins(), start + daily + code);
    owner.Tell({{"kcolco6", guest.token}});
    EXPECT_EQ(owner.Coins(), coins += gifts);
  }
  claimGifts(owner);
  EXPECT_EQ(owner.Coins(), coins);
  mergeIdleGuest("00");
  EXPECT_EQ(owner.Coins(), coins) << "this guest had no gifts";
}

// If this test fails, add the new table to IncludeInMerge() or ExcludeFromMerge(). See core/database.h.
TEST(GameServer, EveryUserTableDefinesHowGuestsAreMerged) {
  GameServer server(InMemory());
  server.WithDatabase([](Database& db) {
    const Json tables = db.Rows(
        "select m.name from sqlite_master m join pragma_table_info(m.name) c on c.name = 'user'"
        " where m.type = 'table'");
    EXPECT_EQ(db.includedInMerge.size() + db.excludedFromMerge.size(), int(tables.size()));
    for (const Json& table : tables)
      EXPECT_EQ((db.includedInMerge + db.excludedFromMerge).count(Id(table["name"])), 1) << table["name"];
  });
}
