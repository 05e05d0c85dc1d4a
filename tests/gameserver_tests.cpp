#include <gtest/gtest.h>
#include <sqlite3.h>

#include <QDir>
#include <QElapsedTimer>
#include <QRegularExpression>
#include <QTemporaryDir>
#include <map>
#include <set>
#include <thread>

#include "engine/clock.h"
#include "engine/day.h"
#include "gameserver/cards.h"
#include "gameserver/database.h"
#include "gameserver/packs.h"
#include "tests/collector.h"
#include "tests/test_server.h"
#include "tests/time_zone.h"

TEST(GameServer, RejectsUnauthenticatedRequests) {
  GameServer server(InMemory());
  Player honest{server};
  honest.PlayAsGuest();
  ASSERT_EQ(honest.Ask("GET", "/user/v4/user")["status"], 200);

  const struct {
    const char* what;
    std::function<void(Player&)> change;
    int status;
  } cases[] = {
      {"another app id", [](Player& p) { p.appId = "other"; }, 403},
      {"another secret key", [](Player& p) { p.secret = "guess"; }, 403},
      {"no nonce", [](Player& p) { p.nonce = ""; }, 403},
      {"part of the body moved into the nonce", [](Player& p) { p.nonce = Nonce() + R"({"a":1})"; }, 403},
      {"a wrong signature", [](Player& p) { p.signature = "00"; }, 403},
      {"no token", [](Player& p) { p.token = ""; }, 401},
      {"an unknown token", [](Player& p) { p.token = "abc"; }, 401},
  };
  for (const auto& [what, change, status] : cases) {
    Player player = honest;
    change(player);
    EXPECT_EQ(player.Ask("GET", "/user/v4/user")["status"], status) << what;
  }
  EXPECT_EQ(honest.Ask("GET", "/nowhere")["status"], 404);
}

// If the app gets no reply, it sends the same request again.
TEST(GameServer, RetriedRequestsTakeEffectOnlyOnce) {
  QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  std::optional<GameServer> server(std::in_place, options);
  Player player{*server};
  player.PlayAsGuest();
  const int coins = player.Coins();
  const auto buy = [&](const QByteArray& nonce) {
    player.nonce = Nonce(nonce);
    player.BuyRookiePack();
    const Json answer = Json::parse(player.text);
    player.nonce = {};
    return answer;
  };
  const Json first = buy("one");
  const int price = coins - player.Coins();
  ASSERT_GT(price, 0);
  const auto isFirst = [&](const Json& answer) {
    return answer["status"] == 200 && answer["data"]["pack_ids"] == first["data"]["pack_ids"];
  };
  EXPECT_TRUE(isFirst(buy("one")));
  EXPECT_FALSE(isFirst(buy("two"))) << "a new nonce makes a new purchase";
  EXPECT_EQ(player.Coins(), coins - 2 * price);

  server.emplace(options);
  EXPECT_TRUE(isFirst(buy("one"))) << "after a restart";
  server->WithDatabase([](Database& db) { db.Run("delete from session"); });
  EXPECT_TRUE(isFirst(buy("one"))) << "even though the session has ended";
  EXPECT_EQ(buy("three")["status"], 401);
  player.PlayAsGuest();
  EXPECT_EQ(player.Coins(), coins - 2 * price);

  // If a read-only request is repeated, the server returns the current data, not the stored reply. It rejects
  // requests that reuse the nonce for another URL.
  player.nonce = Nonce("look");
  EXPECT_EQ(player.Coins(), coins - 2 * price);
  player.nonce = {};
  buy("four");
  player.nonce = Nonce("look");
  EXPECT_EQ(player.Coins(), coins - 3 * price);
  EXPECT_EQ(player.Ask("GET", "/user/v2/users")["status"], 403);

  // A repeated request gets the stored reply for up to a day. After that, the server refuses it.
  server->Advance(25 * 3600 * 1000);
  player.nonce = {};
  player.Me();
  EXPECT_EQ(buy("four")["status"], 403);
  EXPECT_EQ(player.Coins(), coins - 3 * price);
}

TEST(GameServer, SupportsFaultInjection) {
  TestServer server(InMemory());
  Player player{server};
  player.PlayAsGuest();
  const auto ask = [&] { return player.Ask("GET", "/user/v4/user"); };

  server.BreakOnce("/user/v4", Fault::Refuse, 426);
  const Json update = ask();
  EXPECT_EQ(update["status"], 426);
  EXPECT_FALSE(update["data"][0]["url"].get<std::string>().empty());
  EXPECT_EQ(ask()["status"], 200) << "only the first call fails";

  server.BreakOnce("GET /user", Fault::HtmlError);
  ask();
  EXPECT_TRUE(player.text.starts_with("<html>"));
  server.BreakOnce("/user", Fault::Empty);
  ask();
  EXPECT_EQ(player.text, "");
  EXPECT_EQ(player.outcome, CURLE_OK);
  server.BreakOnce("/user", Fault::Disconnect);
  ask();
  EXPECT_EQ(player.outcome, CURLE_GOT_NOTHING);

  server.BreakOnce("PUT /user", Fault::DropReply);
  player.Tell({{"first_name", "Ada"}});
  EXPECT_EQ(player.outcome, CURLE_GOT_NOTHING);
  EXPECT_EQ(player.Me()["first_name"], "Ada") << "processed without a reply";

  server.Break("/user", Fault::Hang);
  std::thread waiting([&] { EXPECT_EQ(ask()["status"], 200); });
  while (!server.CountHanging()) std::this_thread::yield();
  server.EndFaults();
  waiting.join();
}

TEST(GameServer, SetsTheCorrectContentType) {
  GameServer server(InMemory());
  Player browser{server};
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
    waiting = std::thread([&] { Player{server}.Ask("GET", "/server-time"); });
    while (!server.CountHanging()) std::this_thread::yield();
    timer.start();
  }
  EXPECT_LT(timer.elapsed(), 1000);
  waiting.join();
}

TEST(GameServer, AuthenticatesUsersByPassword) {
  GameServer server(InMemory());
  Player player{server};
  const Json guest = player.PlayAsGuest().Me();
  EXPECT_FALSE(guest["nick_name"].get<std::string>().empty());
  EXPECT_GT(guest["score"]["coins"], 0);

  const Json coins = guest["score"]["coins"];
  player.Tell({{"team_id", 3}, {"device_token", "push"}, {"score", {{"coins", 999999}}}});
  EXPECT_EQ(player.Me()["team_id"], "3");
  EXPECT_EQ(player.Me()["device"]["device_token"], "push");
  EXPECT_EQ(player.Me()["score"]["coins"], coins) << "the app can't change the balance";

  Player stranger{server};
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
  Player player{*server};
  const std::string guest = player.PlayAsGuest().Me()["user_id"];
  const int coins = player.Coins();
  const auto ask = [&](const char* path, const Json& body, const QByteArray& nonce = {}) {
    return Player{.server = *server, .nonce = nonce}.Ask("POST", path, body);
  };
  const auto signUp = [&](const char* email, const QByteArray& nonce = {}) {
    return ask("/sign-in/register", {{"email", email}, {"password", "x"}, {"guestId", "guest-1"}}, nonce);
  };
  const auto signIn = [&](const char* email) {
    Player member{*server};
    const Json reply = member.Ask("POST", "/sign-in/login",
                                  {{"loginType", "byUserName"}, {"username", email}, {"password", "x"}});
    if (reply["status"] != 200) return std::string();
    member.token = reply["data"]["token"];
    return member.Me()["user_id"].get<std::string>();
  };
  EXPECT_EQ(signUp("mistyped@example.com", Nonce("lost"))["status"], 200);
  EXPECT_EQ(signUp("mistyped@example.com", Nonce("lost"))["status"], 200) << "a retry after a lost reply";
  server.emplace(options);
  EXPECT_EQ(player.PlayAsGuest().Me()["user_id"], guest);
  EXPECT_EQ(signUp("demo@example.com")["status"], 400) << "someone else's address";
  EXPECT_EQ(signUp("right@example.com")["status"], 200);
  EXPECT_EQ(player.Coins(), coins + 1000) << "only one bonus";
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
    return Player{server}.Ask("POST", "/sign-in/login",
                              {{"loginType", "byUserName"},
                               {"username", "demo@example.com"},
                               {"password", password.toStdString()}})["status"] == 200;
  };
  const auto requestPassword = [&] { Player{server}.Ask("GET", "/sign-in/forgot-pwd?q=Demo@example.com"); };
  Player demo{server};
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
    Player player{server};
    player.PlayAsGuest().BuyRookiePack();
    before = player.Me()["score"];
    token = player.token;
  }
  GameServer server(options);
  EXPECT_EQ(Player({server, token}).Me()["score"], before);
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
    Player player{server};
    player.PlayAsGuest();
    int days = 0;
    for (const char* visit : visits) {
      AdvanceTo(visit, server);
      EXPECT_EQ(player.Ask("POST", "/user/v3/reward-pack")["status"], 200);
      server.WithDatabase([&](Database& db) {
        EXPECT_EQ(db.Number("select streak from user where id = (select max(id) from user)"), ++days)
            << visit;
      });
      const qint64 midnight = Day::Of(At(visit)).ends;
      const Json quest = player.Data("GET", "/quests")[0];
      EXPECT_EQ(quest["u_activity_count"], 1) << visit;
      EXPECT_EQ(quest["e_date"], midnight * 1000) << visit;
      EXPECT_EQ(player.Data("GET", "/store-deals?deal_type=2")[0]["expAt"], midnight) << visit;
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
  Player player{server};
  player.PlayAsGuest();
  for (const auto& [zone, time, completedDaysAgo, claims] : visits) {
    const TimeZone device(zone);
    AdvanceTo(time, server);
    server.WithDatabase([&](Database& db) {
      db.Run("insert or replace into done select max(id), 'pack', ?, 3 from user",
             {Day::Of(At(time)).number - completedDaysAgo});
    });
    int claimed = 0;
    const auto claim = [&] {
      const Json quest = player.Data("GET", "/quests")[0];
      return player.Ask("GET", "/quests/" + Id(quest["quest_id"]) + "/claim")["status"] == 200;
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
    const std::string token = Player{*server}.PlayAsGuest().token;
    server->WithDatabase([](Database& db) {
      db.Run("update user set streak = 3, streak_day = now() / 86400");
      db.Run("insert or replace into claimed select id, 'streak/3', now() from user");
      db.Run("insert into claimed select id, 'fresh-air-' || (now() / 86400), now() from user");
      db.Run("insert or replace into done select id, 'pack', now() / 86400, 3 from user");
    });
    server.emplace(options);
    Player player{*server, token};
    AdvanceTo(next, *server);
    int daysReached = 0;
    for (const Json& streakDay : player.Data("GET", "/streaks"))
      daysReached += streakDay["enabled"].get<bool>();
    SCOPED_TRACE(std::string(zone) + " " + last + " " + next);
    EXPECT_EQ(daysReached, days);
    const bool isSameDay = days == 3;
    const Json quest = player.Data("GET", "/quests")[0];
    EXPECT_EQ(quest["claimed"], isSameDay);
    EXPECT_TRUE(isSameDay || quest["u_activity_count"] == 0) << quest;
  }
}

TEST(GameServer, RestoresACorruptDatabaseFromTheLatestBackup) {
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  const QString file = folder.filePath("league.db"), backupFile = file + ".copy";
  std::string token;
  {
    GameServer server(options);
    token = Player{server}.PlayAsGuest().token;
  }
  ASSERT_FALSE(QFile::exists(backupFile)) << "no backup without users";
  GameServer(options).WithDatabase(
      [](Database& db) { db.Run("update user set coins = 77 where nick_name <> ''"); });
  const auto read = [](const QString& name) {
    QFile file(name);
    return file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
  };
  const QByteArray intact = read(file), backup = read(backupFile);
  ASSERT_FALSE(backup.isEmpty());
  GameServer(options).WithDatabase([](Database&) {});
  EXPECT_EQ(read(backupFile), backup) << "the backup is still recent";

  const auto startWith = [&](const QByteArray& content) {
    QFile database(file);
    ASSERT_TRUE(database.open(QFile::WriteOnly | QFile::Truncate));
    database.write(content);
    database.close();
    GameServer server(options);
    const bool isRestored = !server.DamagedFilePath().isEmpty();
    EXPECT_EQ(isRestored, server.RestoredBackupTime().isValid());
    if (isRestored) {
      EXPECT_EQ(read(server.DamagedFilePath()), content) << "the damaged file is kept";
    }
    EXPECT_EQ(Player({server, token}).Coins(), isRestored ? 2500 : 77);
  };
  startWith({});
  const QString empty = folder.filePath("empty");
  Database(empty, nullptr);
  startWith(read(empty));
  startWith(QByteArray(50'000, 'x'));
  for (int i = 0; i < 20; ++i) {
    QByteArray content = intact;
    const qsizetype offset = i ? intact.size() * i / 20 + i : 47;
    content[offset] = char(~content[offset]);
    startWith(content);
    if (HasFailure()) FAIL() << "byte " << offset;
  }

  // If the latest backup is damaged, the previous one is used.
  ASSERT_TRUE(QFile::copy(backupFile, backupFile + ".old"));
  QFile(backupFile).resize(1000);
  startWith({});

  for (const QString& backup : Database::Backups(file)) QFile::remove(backup);
  QFile(file).resize(0);
  // SQLite leaves an empty file and its journal behind if it is interrupted while creating a database.
  ASSERT_TRUE(QFile::copy(file, file + "-journal"));
  EXPECT_EQ(GameServer(options).DamagedFilePath(), "");
  QFile(file).resize(0);
  GameServer server(options);
  EXPECT_FALSE(server.DamagedFilePath().isEmpty());
  EXPECT_FALSE(server.RestoredBackupTime().isValid()) << "without a backup, there is a new database";
  EXPECT_EQ(Player{server}.PlayAsDemo().Ask("GET", "/user/v4/user")["status"], 200);
}

// Returns the coins of the latest user in a backup, or 0 if the file isn't an intact backup.
static qint64 CoinsIn(const QString& backup) {
  if (!QFile::exists(backup)) return 0;
  try {
    return Database(backup, {}, true).Number("select coins from user order by id desc limit 1");
  } catch (const FileError&) {
    return 0;
  }
}

TEST(GameServer, KeepsAnHourlyADailyAndAWeeklyBackup) {
  Clock::Simulate(QDateTime::currentMSecsSinceEpoch());  // Database::Restore() uses the real time, too
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  std::optional<GameServer> server(std::in_place, options);
  Player player{*server};
  player.PlayAsGuest();
  const QString file = folder.filePath("league.db"), hourly = file + ".copy", daily = hourly + ".old",
                weekly = hourly + ".weekly";
  // Saves the number of hours played as the user's coins.
  int hours = 0;
  const auto playFor = [&](int count, int step = 1) {
    for (const int end = hours + count; hours < end;) {
      hours += step;
      server->WithDatabase([&](Database& db) { db.Run("update user set coins = ?", {hours}); });
      server->Advance(step * 3'600'000LL);
      player.Me();
    }
  };
  playFor(1);
  EXPECT_EQ(QFileInfo(file + "-wal").size(), 0) << "the file is complete";
  server->Advance(1'800'000);
  server->WithDatabase([](Database& db) { db.Run("update user set coins = 7"); });
  player.Me();
  EXPECT_EQ(CoinsIn(hourly), 1) << "the backup is still recent";
  playFor(24 * 16, 6);
  const qint64 dayOld = CoinsIn(daily), weekOld = CoinsIn(weekly);
  EXPECT_EQ(CoinsIn(hourly), hours);
  EXPECT_TRUE(dayOld < hours && dayOld >= hours - 36) << dayOld;
  EXPECT_TRUE(weekOld < dayOld && weekOld >= hours - 24 * 10) << weekOld;

  // New accounts are saved at once, but don't replace older backups.
  for (const char* email : {"ann@example.com", "bob@example.com", "cy@example.com"})
    Player{*server}.Ask("POST", "/sign-in/register", {{"email", email}, {"password", "secret"}});
  EXPECT_EQ(Database(hourly, {}).Number("select count(*) from login where name = 'cy@example.com'"), 1);
  EXPECT_EQ(CoinsIn(daily), dayOld);

  // Damaged backups don't replace older ones.
  QFile(hourly).resize(5000);
  playFor(48, 48);
  EXPECT_EQ(CoinsIn(daily), dayOld);
  QFile(daily).resize(5000);
  playFor(24 * 9, 24 * 9);
  EXPECT_EQ(CoinsIn(weekly), weekOld);

  // A restore overwrites neither the older backups nor the one that was restored.
  const qint64 latest = CoinsIn(hourly), earlier = CoinsIn(daily);
  server.reset();
  QFile(file).resize(5000);
  server.emplace(options);
  ASSERT_TRUE(server->RestoredBackupTime().isValid());
  EXPECT_EQ(CoinsIn(daily), earlier);
  EXPECT_EQ(CoinsIn(weekly), weekOld);
  playFor(2);
  const auto kept = [&](const char* kind) { return QDir(folder.path()).entryList({kind}); };
  ASSERT_EQ(kept("league.db.copy.restored-*").size(), 1);
  EXPECT_EQ(CoinsIn(folder.filePath(kept("league.db.copy.restored-*")[0])), latest);
  playFor(24 * 28, 24 * 28);
  EXPECT_EQ(kept("league.db.damaged-*").size(), 1);
  playFor(24 * 3, 24 * 3);
  EXPECT_EQ(kept("*-*"), QStringList({"league.db-shm", "league.db-wal"})) << "deleted after a month";

  // Backups that can't be opened don't keep new ones from being saved.
  for (const QString& backup : {hourly, daily})
    ASSERT_TRUE(QFile::remove(backup) && QFile::link(folder.path(), backup));
  playFor(24, 24);
  EXPECT_EQ(CoinsIn(hourly), hours);
  playFor(24 * 8, 24 * 8);
  EXPECT_EQ(CoinsIn(hourly), hours);
  EXPECT_EQ(CoinsIn(daily), hours - 24 * 8);
}

TEST(GameServer, ReportsIfADayOfPlayIsntBackedUp) {
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  std::optional<GameServer> server(std::in_place, options);
  const auto restartAfter = [&](int days, bool isPlaying) {
    server->Advance(days * 86'400'000LL);
    if (isPlaying) Player{*server}.PlayAsGuest().Tell({{"first_name", std::to_string(days)}});
    server.emplace(options);
    return server->BackupError();
  };
  const QString obstacle = folder.filePath("league.db.copy.new");  // keeps the server from making backups
  ASSERT_TRUE(QDir().mkdir(obstacle));
  EXPECT_EQ(restartAfter(0, true), "") << "a new user";
  EXPECT_NE(restartAfter(1, true).indexOf(obstacle), -1);
  ASSERT_TRUE(QDir().rmdir(obstacle));
  EXPECT_EQ(restartAfter(1, true), "") << "the backup at the start succeeds";
  ASSERT_TRUE(QDir().mkdir(obstacle));
  EXPECT_EQ(restartAfter(7, false), "") << "nothing has changed since the last backup";
  EXPECT_NE(restartAfter(0, true), "");
}

// Another program, such as a backup tool, may have opened the game's files.
TEST(GameServer, LeavesLockedFilesAlone) {
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  const QString file = folder.filePath("league.db");
  for (int i = 0; i < 2; ++i) GameServer(options).WithDatabase([](Database&) {});
  const auto files = [&] {
    QMap<QString, qint64> sizes;
    for (const QFileInfo& info : QDir(folder.path()).entryInfoList(QDir::Files))
      sizes[info.fileName()] = info.size();
    return sizes;
  };
  for (const QString& locked : {file, file + ".copy"}) {
    if (locked != file) QFile::remove(file);
    std::optional<Database> other(std::in_place, locked, nullptr);
    other->RunScript("pragma locking_mode = exclusive; begin exclusive; pragma user_version = 1; commit");
    const QMap<QString, qint64> before = files();
    try {
      GameServer server(options);
      ADD_FAILURE() << "the server started";
    } catch (const std::exception& error) {
      EXPECT_NE(QString(error.what()).indexOf("Another program"), -1) << error.what();
    }
    EXPECT_EQ(files(), before);
    other.reset();
    GameServer server(options);
    EXPECT_EQ(server.RestoredBackupTime().isValid(), locked != file);
    EXPECT_FALSE(Player{server}.PlayAsDemo().token.empty());
  }
}

namespace {

// Counts how many times SQLite syncs a file to disk, and can simulate a full disk or a network drive.
struct Disk {
  Disk() {
    sqlite3_vfs* system = sqlite3_vfs_find(nullptr);
    static const auto open = system->xOpen;
    system->xOpen = [](sqlite3_vfs* vfs, const char* name, sqlite3_file* file, int flags, int* given) {
      const int result = open(vfs, name, file, flags, given);
      if (!file->pMethods) return result;
      static std::map<const sqlite3_io_methods*, sqlite3_io_methods> replaced;
      static const auto sync = file->pMethods->xSync;
      static const auto write = file->pMethods->xWrite;
      static const auto read = file->pMethods->xRead;
      static const auto mapShared = file->pMethods->xShmMap;
      sqlite3_io_methods& methods = replaced[file->pMethods] = *file->pMethods;
      methods.xSync = [](sqlite3_file* file, int flags) { return ++waits, sync(file, flags); };
      methods.xWrite = [](sqlite3_file* file, const void* data, int size, sqlite3_int64 offset) {
        return isFull ? SQLITE_FULL : write(file, data, size, offset);
      };
      methods.xRead = [](sqlite3_file* file, void* data, int size, sqlite3_int64 offset) {
        return --readsUntilFailure ? read(file, data, size, offset) : SQLITE_IOERR;
      };
      methods.xShmMap = [](sqlite3_file* file, int region, int size, int isWriting, void volatile** memory) {
        return hasSharedMemory ? mapShared(file, region, size, isWriting, memory) : SQLITE_IOERR_SHMMAP;
      };
      file->pMethods = &methods;
      return result;
    };
  }
  static inline int waits = 0, readsUntilFailure = 0;
  static inline bool isFull = false, hasSharedMemory = true;
};

}  // namespace

TEST(GameServer, WritesPurchasesAndLoginsToDiskBeforeReplying) {
  const Disk disk;
  const QTemporaryDir folder;
  GameServer server(OnDisk(folder));
  Player player{server};
  player.PlayAsGuest();
  const auto waitsFor = [&](const std::function<void()>& call) {
    const int before = disk.waits;
    call();
    return disk.waits - before;
  };
  EXPECT_GT(waitsFor([&] { player.BuyRookiePack(); }), 0);
  EXPECT_EQ(waitsFor([&] { player.Tell({{"first_name", "Ada"}}); }), 0) << "it would slow everything down";
  Player owner{server};
  EXPECT_GT(waitsFor([&] { owner.PlayAsDemo(); }), 0);
  EXPECT_GT(waitsFor([&] { owner.Tell({{"kcolco6", player.token}}); }), 0) << "merging a guest";
  const Json account = {{"email", "ada@example.com"}, {"password", "secret"}};
  EXPECT_GT(waitsFor([&] { Player{server}.Ask("POST", "/sign-in/register", account); }), 0);
}

TEST(GameServer, ShowsCardsEvenIfTheDiskIsFull) {
  const Disk disk;
  const QTemporaryDir folder;
  GameServer server(OnDisk(folder));
  Player player{server};
  player.PlayAsDemo();
  const int coins = player.Coins();
  disk.isFull = true;
  server.Advance(3 * 3'600'000);
  EXPECT_FALSE(player.Data("POST", "/user-cards?p=0&l=60", Json::object()).empty());
  EXPECT_NE(player.Buy("5001")["message"].get<std::string>().find("disk is full"), std::string::npos);
  EXPECT_EQ(player.Coins(), coins);
  disk.isFull = false;
  EXPECT_EQ(player.Buy("5001")["status"], 200);
}

TEST(GameServer, WorksOnNetworkDrives) {
  const Disk disk;
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  disk.hasSharedMemory = false;
  std::optional<GameServer> server(std::in_place, options);
  const std::string token = Player{*server}.PlayAsGuest().token;
  server.emplace(options);
  server.reset();
  disk.readsUntilFailure = 100;  // fails while the server checks whether the file is intact
  server.emplace(options);
  EXPECT_LE(disk.readsUntilFailure, 0);
  EXPECT_EQ(server->DamagedFilePath(), "") << "a failed read isn't damage";
  server.reset();
  QFile(folder.filePath("league.db")).resize(5000);
  server.emplace(options);
  EXPECT_TRUE(server->RestoredBackupTime().isValid());
  Player player{*server, token};
  EXPECT_EQ(player.Coins(), 2500);
  EXPECT_EQ(player.Ask("DELETE", "/auth-host/api/auth/delete-user-account")["status"], 200);
}

TEST(GameServer, ErasesDeletedAccountsFromBackups) {
  const QTemporaryDir folder;
  GameServer server(OnDisk(folder));
  Player guest{server}, owner{server};
  guest.PlayAsGuest().Tell({{"nick_name", "Secret Ada"}});
  server.WithDatabase([](Database& db) {
    db.RunScript(R"(
      insert into message (sender, recipient, channel, text) select max(id), 0, 'tolmGroup', 'Secret' from user;
      insert into flag select 'tolmGroup', 1, json_object('report_uid', max(id), 'message', 'Secret') from user;
      insert into flag select 'tolmGroup', max(id), '{"reported_by_uname": "Secret Ada"}' from user)");
  });
  server.Advance(61'000);
  owner.PlayAsDemo().Tell({{"kcolco6", guest.token}});
  const auto secrets = [](Database& db) {
    return db.Number(R"(
      select count(*) from (select nick_name as text from user union all select text from message union all
        select body from flag union all select reply from answer) where text like '%Secret%')");
  };
  const QString file = folder.filePath("league.db"), backup = file + ".copy";
  {
    Database original(backup, nullptr);
    EXPECT_EQ(secrets(original), 5);
    // makes the backup look like one from an earlier build
    original.RunScript("drop table ticket; alter table user drop column referral_code");
  }
  ASSERT_TRUE(QFile::copy(backup, backup + ".weekly"));
  // The game can't erase anything from damaged files, so it deletes them.
  const QString notOurs = file + ".damaged-by-dog";
  for (const QString& name : {backup + ".old", file + ".damaged-1798506537189", notOurs}) {
    ASSERT_TRUE(QFile::copy(backup, name));
    QFile(name).resize(5000);
  }
  EXPECT_EQ(owner.Ask("DELETE", "/auth-host/api/auth/delete-user-account")["status"], 200);
  EXPECT_EQ(QDir(folder.path()).entryList(QDir::Files),
            QStringList({"league.db", "league.db-shm", "league.db-wal", "league.db.copy",
                         "league.db.copy.weekly", "league.db.damaged-by-dog"}));
  for (const QString& name : {backup, backup + ".weekly"}) {
    Database changed(name, nullptr);
    EXPECT_EQ(secrets(changed), 0);
    EXPECT_GT(changed.Number("select count(*) from message"), 0) << "other messages are kept";
  }
  server.WithDatabase([&](Database& db) { EXPECT_EQ(secrets(db), 0); });
}

TEST(GameServer, ReportsWhichDatabaseFileCantBeOpened) {
  const QTemporaryDir folder;
  // If the server can't restore a backup, it must not start with a new database instead.
  for (const char* name : {"league.db.copy", "league.db"}) {
    QDir(folder.path()).mkdir(name);
    try {
      GameServer server(OnDisk(folder));
      ADD_FAILURE() << "the server started";
    } catch (const std::exception& error) {
      EXPECT_NE(QString(error.what()).indexOf(folder.filePath(name)), -1) << error.what();
    }
  }
}

TEST(GameServer, DatabaseErrorsDontEndSessions) {
  GameServer server(InMemory());
  Player player{server};
  player.PlayAsGuest();
  server.WithDatabase([](Database& db) {
    db.RunScript(
        "alter table session rename to kept;"
        "create view session as select token, json_extract('{', '$') as user from kept");
  });
  EXPECT_EQ(player.Ask("GET", "/user/v4/user")["status"], 500);
  server.WithDatabase(
      [](Database& db) { db.RunScript("drop view session; alter table kept rename to session"); });
  EXPECT_EQ(player.Ask("GET", "/user/v4/user")["status"], 200);
}

TEST(GameServer, UpgradesDatabasesFromEarlierBuilds) {
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  std::string token;
  {
    GameServer server(options);
    token = Player{server}.PlayAsGuest().token;
    server.WithDatabase([](Database& db) {
      db.RunScript(
          "alter table user drop column spins; alter table user drop column coins; drop table time;"
          "alter table design drop column is_video; update design set speed = 80, created_date_time = '';"
          "drop view pack_info; create view pack_info as select _id from pack_offer");
    });
  }
  GameServer server(options);
  EXPECT_EQ(Player({server, token}).Coins(), 2500);
  server.WithDatabase([](Database& db) {
    EXPECT_EQ(db.Number("select min(speed) from design where not is_video"), 800);
    EXPECT_GT(db.Number("select max(no_of_cards) from pack_info"), 0) << "views are replaced";
    EXPECT_EQ(db.Number("select count(distinct created_date_time) = count(*) from design"), 1);
  });
}

TEST(GameServer, PacksContainTheAdvertisedRareCards) {
  const QTemporaryDir folder;
  for (const bool isOfEarlierBuild : {false, true}) {
    SCOPED_TRACE(isOfEarlierBuild);
    GameServer server(OnDisk(folder));
    Player player{server};
    player.PlayAsGuest();
    std::set<QString> packs;
    const auto collectRarePacks = [&](const Json& offers) {
      for (const Json& offer : offers)
        if (QString::fromStdString(offer.dump()).contains("rare")) packs.insert(Id(offer["_id"]));
    };
    Json brands, collections;
    server.WithDatabase([&](Database& db) {
      brands = db.Rows("select _id from brand"), collections = db.Rows("select _id from collection");
      // No copies of the limited cards are left.
      db.Run(R"(update design set card_limit = (select count(*) from copy c
                  where c.card_meta_id = design.card_meta_id) || '' where kind = 'limited')");
    });
    const QString list = "/brand-packs/unLockedPacks?type=dynamic,onboarding_pack&";
    for (const Json& brand : brands) {
      for (const char* vip : {"true", "false"})
        collectRarePacks(player.Data("POST", list + "vip=" + vip + "&brandId=" + Id(brand["_id"])));
      collectRarePacks(player.Data("GET", "/catalogue/v2/box?brandId=" + Id(brand["_id"])));
    }
    for (const Json& collection : collections)
      collectRarePacks(player.Data("POST", list + "col_id=" + Id(collection["_id"])));
    EXPECT_GE(packs.size(), 18u);
    server.WithDatabase([&](Database& db) {
      ServerCall call{.db = db, .now = 0};
      for (const QString& item : packs) {
        const Json offer = db.Row(R"(select _id, no_of_cards from pack_offer
                                     where _id in (?1, (select pack from box_offer where _id = ?1)))",
                                  {item});
        // With a "luck" of 100 percent, all cards in a pack are rare, not just the guaranteed ones.
        db.Run("update pack_offer set luck = 100 where _id = ?", {Id(offer["_id"])});
        for (int i = 0; i < 3; ++i) {
          const int pack = AddPack(call, 1, Id(offer["_id"]));
          ASSERT_EQ(db.Number("select count(*) from copy join design using (card_meta_id) "
                              "where pack = ? and kind = 'base'",
                              {pack}),
                    0)
              << qPrintable(item);
          ASSERT_EQ(db.Number("select count(distinct card_meta_id) from copy where pack = ?", {pack}),
                    offer["no_of_cards"])
              << "all cards are different";
        }
      }
    });
    if (isOfEarlierBuild) {
      const Json wish = {{"attributes", {{"item_id", "5800"}, {"type", "pack"}, {"quantity", 1}}}};
      EXPECT_EQ(player.Ask("POST", "/inventory/v3/buy/with/coin", wish)["status"], 404);
      break;
    }
    // Adds a rare pack and a rare box for the album that has only base cards, as earlier builds did.
    server.WithDatabase([](Database& db) {
      db.RunScript(R"(
        create temp table p as select * from pack_offer where pack_name = 'Rim Royalty' limit 1;
        update p set _id = '5800', brand_id = 'prime-time-3',
          collection_ids = (select coll_ids from brand where _id = 'prime-time-3');
        insert into pack_offer select * from p;
        create temp table b as select * from box_offer where _id = '7101';
        update b set _id = '7103', brand_id = 'prime-time-3', pack = '5800';
        insert or replace into box_offer select * from b)");
    });
  }
}

// Older versions had different names for some collections and packs.
TEST(GameServer, UpdatesOldCollectionAndPackNames) {
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  const char* packCount = "select count(*) from pack_offer";
  qint64 packs = 0;
  {
    GameServer server(options);
    server.WithDatabase([&](Database& db) {
      packs = db.Number(packCount);
      db.RunScript(R"(
        update collection set collection_name = replace(collection_name, 'Rim Royalty', 'Old Name');
        update pack_offer set pack_name = replace(pack_name, 'Rim Royalty', 'Old Name');
        update pack_offer set pack_name = 'Daily Pack' where pack_name = 'Free Pack';
        update rule set pack = 'Old Name' where pack <> '')");
    });
  }
  GameServer server(options);
  server.WithDatabase([&](Database& db) {
    EXPECT_EQ(db.Number("select count(*) from collection where collection_name = 'Rim Royalty'"), 2);
    EXPECT_EQ(db.Number("select count(*) from pack_offer where pack_name = 'Rim Royalty'"), 2);
    EXPECT_EQ(db.Number("select count(*) from rule where pack = 'Old Name'"), 0);
    EXPECT_EQ(db.Number(packCount), packs) << "no pack was added a second time";
  });
}

// For example, a user who needs a base card must not be offered a pack of only rare cards.
TEST(GameServer, OffersOnlyPacksThatCanContainAMissingCard) {
  GameServer server(InMemory());
  Player player{server};
  player.PlayAsGuest();
  Json groups;
  server.WithDatabase([&](Database& db) {
    groups = db.Rows(R"(select collection_id, group_id, min(kind) as kind from design where album_id = '1'
                        group by collection_id, group_id)");
    db.Run("update pack_offer set luck = 0");
  });
  size_t most = 0, fewest = 100;
  for (const Json& group : groups) {
    const Json offers =
        player.Data("POST", "/brand-packs/unLockedPacks?type=dynamic&col_id=" + Id(group["collection_id"]),
                    {{"attributes", {{"group_id", group["group_id"]}}}});
    most = std::max(most, offers.size()), fewest = std::min(fewest, offers.size());
    if (group["kind"] != "base") continue;
    server.WithDatabase([&](Database& db) {
      ServerCall call{.db = db, .now = 0};
      for (const Json& offer : offers)
        EXPECT_GT(db.Number("select count(*) from copy join design using (card_meta_id) "
                            "where pack = ? and kind = 'base'",
                            {AddPack(call, 1, Id(offer["_id"]))}),
                  0)
            << offer["pack_name"];
    });
  }
  EXPECT_GT(fewest, 0u);
  EXPECT_GT(most, fewest) << "users who need a rare card have more choice";
}

TEST(GameServer, UsersCanEditTheirVaultShowcaseAndWishlist) {
  GameServer server(InMemory());
  Player player{server};
  player.PlayAsDemo();
  const auto cards = [&](const QString& query, const Json& filter = Json::object()) {
    return player.Ask("POST", "/user-cards?p=0&l=60" + query, {{"attributes", filter}});
  };
  const Json all = cards("");
  EXPECT_EQ(all["data"].size(), 60u);
  EXPECT_TRUE(all["next_page"]);
  // The last one, because the best cards are already in the showcase.
  const Json duplicate = cards("", {{"sortBy", 4}, {"sortOrder", 2}, {"filterBy", 1}})["data"].back();
  EXPECT_GE(duplicate["card_ids"].size(), 2u);
  const Json filtered = cards("", {{"teams", {"3"}}, {"albumNames", {"2025-26"}}})["data"];
  for (const Json& card : filtered) {
    EXPECT_EQ(card["team_id"], 3);
    EXPECT_EQ(card["album_name"], "2025-26");
  }

  const Json copies = player.Data("POST", "/inventory/v7/user/cards?u_id=&l=60",
                                  {{"attributes", {{"card_meta_id", duplicate["card_meta_id"]}}}});
  EXPECT_EQ(copies.size(), duplicate["card_ids"].size()) << "an empty u_id means the calling user";

  const QString copy = Id(duplicate["card_ids"][0]);
  for (const char* list : {"keepsafe", "showcase"}) {
    const QString filter = QString(list) == "keepsafe" ? "&keep_safe=true" : "&show_case=true";
    const QString address = "/inventory/user-inventory/" + QString(list) + "/cards/" + copy;
    const size_t before = cards(filter)["data"].size();
    EXPECT_EQ(player.Ask("PUT", address)["status"], 200);
    EXPECT_EQ(cards(filter)["data"].size(), before + 1);
    EXPECT_EQ(player.Ask("DELETE", address)["status"], 200);
    EXPECT_EQ(cards(filter)["data"].size(), before);
  }
  Player stranger{server};
  stranger.PlayAsGuest();
  for (const char* list : {"keepsafe", "showcase"})
    for (const char* verb : {"PUT", "DELETE"})
      EXPECT_EQ(
          stranger.Ask(verb, QString("/inventory/user-inventory/%1/cards/%2").arg(list, copy))["status"],
          400);
  server.WithDatabase(
      [&](Database& db) { db.Run("update copy set locked_under = 'trade' where id = ?", {copy}); });
  EXPECT_EQ(player.Ask("PUT", "/inventory/user-inventory/keepsafe/cards/" + copy)["status"], 400)
      << "the card is locked by a trade";

  const Json missing = player.Data("POST", "/catalogue/v3/fetchCardMetas?t=0&l=60&p=0", Json::object());
  const auto wishes = [&](Player& user, const QString& path) {
    QStringList names;
    for (const Json& card : user.Data("GET", "/inventory/" + path)) names << Id(card["card_meta_id"]);
    return names;
  };
  const QStringList before = wishes(player, "user/wishlist?t=&l=60&p=1");
  QStringList added;
  for (int i = 0; i < 3; ++i) {
    added.prepend(Id(missing["userNeedCards"][size_t(i)]["card_meta_id"]));
    EXPECT_EQ(player.Ask("POST", "/inventory/user/wishlist/" + added[0])["status"], 200);
    server.Advance(1000);
  }
  EXPECT_EQ(wishes(player, "user/wishlist?t=&l=60&p=1"), added + before) << "newest first";
  EXPECT_EQ(wishes(player, "user/wishlist?t=&l=2&p=1"), added.mid(0, 2));
  EXPECT_EQ(wishes(player, "user/wishlist?t=&l=2&p=2"), (added + before).mid(2, 2));
  const QString wishlist = "wishlist/" + Id(player.Me()["user_id"]) + "?t=0&l=60";
  EXPECT_EQ(wishes(stranger, wishlist), added + before);
  const QString strangerId = Id(stranger.Me()["user_id"]);
  server.WithDatabase([&](Database& db) {
    db.Run("update copy set user = ? + 0, card_meta_id = ? where id = ?", {strangerId, added[1], copy});
  });
  for (size_t i = 0; i < 3; ++i)
    EXPECT_EQ(stranger.Data("GET", "/inventory/" + wishlist)[i]["haveIt"], i == 1)
        << "depends on who is reading";
  EXPECT_EQ(player.Ask("DELETE", "/inventory/user/wishlist/" + added[1])["status"], 200);
  added.removeAt(1);
  EXPECT_EQ(wishes(player, "user/wishlist?t=&l=60&p=1"), added + before);
}

TEST(GameServer, FiltersAndSortsCards) {
  GameServer server(InMemory());
  Player player{server};
  player.PlayAsDemo();
  const auto owned = [&](const Json& filter) {
    return player.Data("POST", "/user-cards?p=0&l=300", {{"attributes", filter}});
  };
  const auto needed = [&](const Json& filter) {
    return player.Data("POST", "/catalogue/v3/fetchCardMetas?t=0&l=300&p=0",
                       {{"attributes", filter}})["userNeedCards"];
  };
  const auto ids = [](const Json& cards, const std::function<bool(const Json&)>& isWanted = {}) {
    std::set<Json> found;
    for (const Json& card : cards)
      if (!isWanted || isWanted(card)) found.insert(card["card_meta_id"]);
    return found;
  };
  const auto is = [](const char* key, const Json& value) {
    return [=](const Json& card) { return card[key] == value; };
  };
  const auto isHeron = [](const Json& card) {
    return Id(card["team_name"]).contains("Herons") || Id(card["card_name"]).contains("Herons");
  };
  const Json all = owned(Json::object());
  Json others = Json::array();
  for (int page = 0; page < 10; ++page) {
    const Json reply =
        player.Data("POST", "/catalogue/v3/fetchCardMetas?l=100&p=" + QString::number(page), Json::object());
    for (const Json& card : reply["userNeedCards"]) others.push_back(card);
  }
  server.WithDatabase([&](Database& db) {
    EXPECT_EQ(int(all.size() + others.size()), db.Number("select count(*) from design"));
  });
  const struct {
    Json filter;
    std::function<bool(const Json&)> isWanted;
    bool isForNeeded = true;
  } filters[] = {
      {{{"teams", {"3"}}}, is("team_id", 3)},
      {{{"groups", {"1002"}}}, is("group_id", "1002")},
      {{{"positions", {"PG"}}}, is("player_position", "PG")},
      {{{"keyword", " hERONS "}}, isHeron},
      {{{"albumNames", {"2025-26"}}}, is("album_name", "2025-26"), false},
      {{{"collections", "102"}}, is("collection_id", "102"), false},
      {{{"collectionIds", {"101"}}}, is("collection_id", "101"), false},
      {{{"filterBy", 1}}, [](const Json& card) { return card["card_count"] > 1; }, false},
      {{{"exclude_card_ids", all[0]["card_ids"]}},
       [&](const Json& card) { return card["card_meta_id"] != all[0]["card_meta_id"]; },
       false},
  };
  for (const auto& [filter, isWanted, isForNeeded] : filters) {
    SCOPED_TRACE(filter);
    EXPECT_FALSE(ids(all, isWanted).empty());
    EXPECT_EQ(ids(owned(filter)), ids(all, isWanted));
    if (isForNeeded) {
      EXPECT_EQ(ids(needed(filter)), ids(others, isWanted));
    }
  }

  // Cards in the vault, in an auction or in a contest can't be given away.
  Json lockedFilter = {{"lock_type", {"trade", "auction", "contest", "bid"}}};
  const size_t lockedBefore = owned(lockedFilter).size();
  std::set<Json> remaining = ids(all);
  size_t next = 0;
  for (const char* change : {"vault = 1", "locked_under = 'auction'", "locked_under = 'contest'"}) {
    const Json& card = all[next++];
    remaining.erase(card["card_meta_id"]);
    server.WithDatabase([&](Database& db) {
      for (const Json& copy : card["card_ids"])
        db.Run((std::string("update copy set ") + change + " where id = ?").c_str(), {Id(copy)});
    });
  }
  server.WithDatabase([&](Database& db) {
    db.Run("update copy set locked_under = 'trade' where id = ?", {Id(all[next]["card_ids"][0])});
  });
  EXPECT_EQ(owned(lockedFilter).size(), lockedBefore + 3);
  lockedFilter["from_trade"] = true;
  EXPECT_EQ(ids(owned(lockedFilter)), remaining);

  for (const auto& [sortBy, key] :
       {std::pair(1, "created_date_time"), std::pair(2, "multiplier"), std::pair(4, "card_count")})
    for (const int order : {1, 2}) {
      const Json sorted = owned({{"sortBy", sortBy}, {"sortOrder", order}});
      EXPECT_EQ(ids(sorted), ids(all));
      EXPECT_NE(sorted.front()[key], sorted.back()[key]);
      EXPECT_TRUE(std::ranges::is_sorted(
          sorted,
          [&](const Json& a, const Json& b) { return order == 1 ? a[key] < b[key] : a[key] > b[key]; }))
          << key << ' ' << order;
    }
}

// The app reloads the user's cards only if the server says that they have changed.
TEST(GameServer, ReportsWhenAUsersCardsLastChanged) {
  GameServer server(InMemory());
  Collector ann(server, "ann"), bob(server, "bob");
  const Json annsCards = ann.Cards(), bobsCards = bob.Cards();
  const auto changedBy = [&](const std::function<int()>& act) {
    server.Advance(60'000);
    EXPECT_EQ(act(), 200);
    std::string changed;
    for (Collector* user : {&ann, &bob})
      if (user->Me()["inv_cards_updated"] >= server.Now() / 1000) changed += user == &ann ? "ann " : "bob ";
    return changed;
  };
  const QString vault = "/inventory/user-inventory/keepsafe/cards/" + Id(annsCards[0]);
  QString sale, trade;
  Json direct;
  const struct {
    const char *what, *user;
    std::function<int()> act;
  } changes[] = {
      {"nothing", "", [&] { return ann.Status("GET", "/user/v4/user"); }},
      {"put into the vault", "ann ", [&] { return ann.Status("PUT", vault); }},
      {"taken out of the vault", "ann ",
       [&] {
         EXPECT_TRUE(ann.Sell(annsCards[0], 500, 1000).is_null()) << "cards in the vault can't be sold";
         return ann.Status("DELETE", vault);
       }},
      {"an auction holds a card", "ann ",
       [&] {
         sale = "/auctions/" + Id(ann.Sell(annsCards[0], 500, 1000)["_id"]);
         return 200;
       }},
      {"the card is sold", "ann bob ",
       [&] {
         return bob.Status("POST", sale + "/buyNow", {{"buy_now_price", 1000}});
       }},
      {"a trade holds a card", "ann ",
       [&] {
         trade = "/trades/v5/trade/" + Id(ann.Offer("open", {annsCards[1]}, {"1"})["_id"]) + "/delete";
         return 200;
       }},
      {"the trade is deleted", "ann ", [&] { return ann.Status("DELETE", trade); }},
      {"a direct trade", "ann ",
       [&] {
         ann.Status("PUT", "/inventory/user-inventory/showcase/cards/" + Id(annsCards[1]));
         direct = ann.Offer("direct", {annsCards[1]}, {bobsCards[1]}, {{"friend_id", bob.id}});
         return 200;
       }},
      {"the trade is accepted", "ann bob ",
       [&] {
         bob.Trades("new_trade?t=0&l=30&type=alert");
         return bob.Status(
             "PUT", "/trades/v5/new_trade/" + Id(direct["_id"]) + "/bid/" + Id(direct["bid_id"]) + "/accept");
       }},
      {"an opened pack", "bob ", [&] { return bob.Status("POST", "/user/v3/reward-pack"); }},
  };
  for (const auto& [what, user, act] : changes) EXPECT_EQ(changedBy(act), user) << what;
  EXPECT_TRUE(bob.Has(annsCards[1]));
  EXPECT_TRUE(bob.Data("POST", "/user-cards?p=0&l=60&show_case=true", Json::object()).empty())
      << "the new owner's showcase doesn't have the card";
}

TEST(GameServer, AssignsSerialNumbersUpToThePrintRun) {
  GameServer server(InMemory());
  server.WithDatabase([](Database& db) {
    ServerCall call{.db = db, .now = 0};
    db.Run("delete from copy where card_meta_id = '1'");
    db.Run("update design set card_limit = '2' where card_meta_id = '1'");
    for (const int serial : {1, 2, 0})
      EXPECT_EQ(db.Number("select serial from copy where id = ?", {PrintCard(call, "1", 0)}), serial);
  });
}

TEST(GameServer, PaginatedListsHaveNoGapsOrDuplicates) {
  GameServer server(InMemory());
  Player player{server};
  player.PlayAsDemo();
  QString group;
  int size = 0;
  server.WithDatabase([&](Database& db) {
    const Json largest = db.Row("select * from grp order by group_cards_count desc");
    group = Id(largest["_id"]), size = largest["group_cards_count"];
  });
  ASSERT_GT(size, 120);
  const Json wanted = {{"attributes", {{"groups", {group.toStdString()}}, {"sortBy", 2}, {"sortOrder", 1}}}};
  std::set<Json> needed;
  int received = 0;
  for (QString after = "0"; !after.isEmpty();) {
    const Json page = player.Ask("POST", "/catalogue/v3/fetchCardMetas?l=60&p=0&t=" + after, wanted);
    for (const Json& card : page["data"]["userNeedCards"]) needed.insert(card["card_meta_id"]), ++received;
    after = page["next_page"] ? Id(page["data"]["userNeedCards"].back()["created_date_time"]) : "";
  }
  EXPECT_EQ(received, needed.size()) << "no card is listed twice";
  const Json owned = player.Data("POST", "/user-cards?p=0&l=200", wanted);
  EXPECT_EQ(needed.size() + owned.size(), size);

  std::vector<Json> packs;
  for (int i = 0; i < 3; ++i) {
    packs.insert(packs.begin(), player.Buy("5001")["data"]["pack_ids"][0]);
    server.Advance(1000);
  }
  const auto unopened = [&](const Json& after) {
    return player.Data("GET", "/inventory/v2/user/packs?l=2&t=" + Id(after));
  };
  const Json latest = unopened("0");
  EXPECT_EQ(latest[0]["pack_id"], packs[0]);
  EXPECT_EQ(latest[1]["pack_id"], packs[1]);
  EXPECT_EQ(unopened(latest[1]["created_date_time"])[0]["pack_id"], packs[2]);

  const Json newest = player.Data("POST", "/user-cards?p=0&l=60", {{"attributes", {{"sortOrder", 2}}}});
  EXPECT_GT(newest.front()["created_date_time"], newest.back()["created_date_time"]);
}

TEST(GameServer, CompletingASubCollectionEarnsAReward) {
  GameServer server(InMemory());
  Player player{server};
  player.PlayAsGuest();
  Json locked;
  const Json tree = player.Data("GET", "/catalogue/v5/getAllCollections?album_id=all");
  for (const Json& group : tree["groups"]) {
    if (group["is_lcked"] == 1 && locked.is_null()) locked = group;
  }
  const QString required = Id(locked["unlck_grps"][0]);
  const QString claim = "/catalogue/group/" + required + "/rule/complete-" + required + "/claim";
  const Json unlock = {{"attributes", {{"groups", {locked["_id"]}}}}};
  const auto counter = [&] {
    const Json counters = player.Data("GET", "/inventory/v5/user/collection/sub/stats");
    for (const Json& one : counters["group_counters"])
      if (Id(one["_id"]) == required) return one;
    return Json();
  };
  EXPECT_EQ(player.Ask("PUT", "/catalogue/v3/updateGroups", unlock)["status"], 400);
  EXPECT_EQ(player.Ask("GET", claim)["status"], 400);
  EXPECT_EQ(counter()["cnt"], 0);
  EXPECT_EQ(counter()["is_enabled"], 0);
  // Returns the card counts that different requests report for the sub-collection. They must all be equal.
  const auto shownCounts = [&] {
    std::set<Json> counts;
    const Json all = player.Data("GET", "/catalogue/v5/getAllCollections?album_id=all");
    const QString collection = Id(locked["collection_id"]);
    const Json groups = player.Data("GET", "/catalogue/collections/" + collection);
    for (const Json& list : {all["groups"], groups["groups"]})
      for (const Json& group : list)
        if (Id(group["_id"]) == required) counts.insert(group["user_group_count"]);
    for (const Json& one : all["collections"])
      if (Id(one["_id"]) == collection) counts.insert(one["collection_count"]);
    for (const Json& one : player.Data("GET", "/catalogue/albums/1/collections"))
      if (Id(one["collection_id"]) == collection) counts.insert(one["collection_count"]);
    return counts;
  };
  // The sub-collection has eight cards. With half of them, the user can unlock the next sub-collection.
  for (int cards = 1; cards <= 8; ++cards) {
    server.WithDatabase([&](Database& db) {
      for (const char* copy : {"not in", "in"})  // adds a new card and a duplicate, which must not be counted
        db.Run((std::string("insert into copy (card_meta_id, user) select card_meta_id, u from design join "
                            "(select max(id) as u from user) where group_id = ? and card_meta_id ") +
                copy + " (select card_meta_id from holding where user = u) limit 1")
                   .c_str(),
               {required});
    });
    EXPECT_EQ(shownCounts(), std::set<Json>{cards});
    EXPECT_EQ(player.Ask("PUT", "/catalogue/v3/updateGroups", unlock)["status"], cards < 4 ? 400 : 200);
    EXPECT_EQ(counter()["cnt"], cards);
    EXPECT_EQ(counter()["is_enabled"], int(cards == 8));
    if (cards < 8) {
      EXPECT_EQ(player.Ask("GET", claim)["status"], 400);
    }
  }
  EXPECT_EQ(player.Ask("GET", claim)["status"], 200);
  EXPECT_EQ(player.Ask("GET", claim)["status"], 400);
  EXPECT_EQ(counter()["is_enabled"], 0);
  EXPECT_EQ(counter()["is_claimed"], 1);
  EXPECT_EQ(player.Ask("GET", "/inventory/v2/user/packs?t=0&l=100")["count"], 2);
}

TEST(GameServer, EnforcesTimeLimitsOnCompletionRewards) {
  GameServer server(InMemory());
  Player player{server};
  player.PlayAsGuest();
  server.WithDatabase([](Database& db) {
    db.Run(
        "insert into copy (card_meta_id, user) select card_meta_id, (select max(id) from user) from design");
    // Sorts the dates like the list, because the test waits for one after the other.
    db.Run(
        "update rule set expires_at = now() + 36000 * (select ord from grp where _id = rule.grp) where "
        "expires_at");
  });
  const Json tree = player.Data("GET", "/catalogue/v5/getAllCollections?album_id=1");
  const auto ownSince = [&](qint64 time) {
    server.WithDatabase([=](Database& db) {
      db.Run("update copy set updated = ? where user = (select max(id) from user)", {time});
    });
  };
  const auto claim = [&](const Json& group, const Json& rule) {
    return player.Ask(
        "GET", "/catalogue/group/" + Id(group["_id"]) + "/rule/" + Id(rule["rule_id"]) + "/claim")["status"];
  };
  const auto canClaim = [&](const Json& group, const Json& rule) {
    const Json counters = player.Data("GET", "/inventory/v5/user/collection/sub/stats");
    for (const Json& counter : counters["group_counters"])
      if (counter["_id"] == group["_id"])
        for (const Json& id : counter["rule_ids"])
          if (id == rule["rule_id"]) return true;
    return false;
  };
  std::set<Json> kinds;
  int datedRules = 0;
  for (const Json& group : tree["groups"]) {
    for (const Json& rule : group["rules"]) {
      if (rule["is_expires"] == 0) {
        const Json& reward = rule["rewards"][0];
        if (kinds.insert(reward["type"]).second) {
          auto expected = player.Belongings();
          expected[reward["type"]] += reward["count"].get<int>();
          EXPECT_EQ(claim(group, rule), 200) << rule;
          EXPECT_EQ(player.Belongings(), expected);
        }
        continue;
      }
      const qint64 secondsLeft = rule["expires_at"].get<qint64>() - server.Now() / 1000;
      if (secondsLeft < 0 || ++datedRules > 4) continue;
      const bool startsAtDate = rule["reward_on_end_date"] == 1;
      EXPECT_EQ(canClaim(group, rule), !startsAtDate) << rule;
      if (startsAtDate) {
        EXPECT_EQ(claim(group, rule), 400) << rule;
      }
      server.Advance((secondsLeft - 1) * 1000);
      EXPECT_EQ(canClaim(group, rule), !startsAtDate) << "one second early";
      server.Advance(1000);
      if (!startsAtDate) {
        ownSince(rule["expires_at"]);
        EXPECT_FALSE(canClaim(group, rule)) << rule;
        EXPECT_EQ(claim(group, rule), 400) << "completed too late";
        ownSince(rule["expires_at"].get<qint64>() - 1);
      }
      EXPECT_TRUE(canClaim(group, rule)) << rule;
      EXPECT_EQ(claim(group, rule), 200) << rule;
    }
  }
  EXPECT_GE(datedRules, 2);
  EXPECT_GE(kinds.size(), 4u);
}

TEST(GameServer, SubCollectionsAreBelievable) {
  const struct {
    const char *fault, *rows;
  } cases[] = {
      {"the wrong number of cards",
       "grp where group_cards_count <> (select count(*) from design where group_id = _id)"},
      {"a player twice in a sub-collection",
       "(select 1 from design group by group_id, player_global_id having count(*) > 1)"},
      {"a card from before the player's first season",
       R"(design rookie join design d using (player_global_id)
          where rookie.group_name = 'Rookies' and d.album_name < rookie.album_name)"},
      {"a guard who protects the rim",
       "design where group_name = 'Rim Protectors' and player_position in ('PG', 'SG', 'G', 'G-F')"},
      {"a big man who passes or shoots",
       R"(design where group_name in ('Playmakers', 'Sharpshooters')
            and player_position in ('PF', 'C', 'F', 'F-C'))"},
      {"too little time to complete a team",
       "rule where rule_desc = 'EARLY BIRD' and expires_at < now() + 5 * 86400"},
  };
  GameServer server(InMemory());
  server.WithDatabase([&](Database& db) {
    for (const auto& [fault, rows] : cases)
      EXPECT_EQ(db.Number((std::string("select count(*) from ") + rows).c_str()), 0) << fault;
  });
}

TEST(GameServer, UsersCanFollowAndBlockEachOther) {
  GameServer server(InMemory());
  Player ann{server}, bob{server};
  const QString annId = Id(ann.PlayAsGuest("ann").Me()["user_id"]),
                bobId = Id(bob.PlayAsGuest("bob").Me()["user_id"]);
  const auto relation = [&](Player& user, const QString& to) {
    return user.Ask("GET", "/user/v2/user/details?id=" + to)["data"][0]["relation"];
  };
  const auto count = [](Player& user, const QString& list) {
    return user.Ask("GET", "/user/v2/user/" + list + "?p=0&l=300")["data"]["count"];
  };

  const auto counts = [](Player& user) {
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
  Player player{server};
  player.PlayAsDemo();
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
    collectPictures(player.Ask("GET", address)["data"]);
  }
  collectPictures(
      player.Ask("POST", "/brand-packs/unLockedPacks?t=0&l=1&vip=false&brandId=tip-off-1", none)["data"]);
  collectPictures(player.Ask("POST", "/user-cards?p=0&l=1", none)["data"]);
  const Json videoCards = {{"attributes", {{"groups", {"1059"}}}}};
  collectPictures(player.Ask("POST", "/catalogue/v3/fetchCardMetas?t=0&l=1&p=0", videoCards)["data"]);
  collectPictures(player.Ask("PUT", "/brands/store/latestBrands?t=0&l=100",
                             {{"attributes", {{"album_name", "2026-27"}}}})["data"]["brands"][0]);
  EXPECT_GT(pictures.size(), 40u);
  std::set<QString> kinds;  // kinds of pictures already checked; one of each is enough
  for (const std::string& address : pictures) {
    if (!kinds.insert(QString::fromStdString(address).remove(QRegularExpression("[0-9]+"))).second) continue;
    player.Send("GET", QString::fromStdString(address).section('/', 3).prepend('/'), "");
    const char* start = address.ends_with(".zip") ? "PK" : address.ends_with(".avi") ? "RIFF" : "\x89PNG";
    EXPECT_TRUE(player.text.starts_with(start)) << address;
  }
}

TEST(GameServer, MergingAGuestAccountDoesNotDuplicateGifts) {
  GameServer server(InMemory());
  Player owner{server};
  owner.PlayAsDemo();
  const int before = owner.Coins();
  constexpr int start = 2500, daily = 250, code = 500;
  const auto claimGifts = [](Player& player) {
    player.Ask("POST", "/inventory/v6/user/rewards");
    player.Ask("POST", "/promo-code", {{"promo_code", "TIPOFF"}});
  };
  const auto mergeIdleGuest = [&](const char* name) {
    Player idle{server};
    idle.PlayAsGuest(name);
    owner.Tell({{"kcolco6", idle.token}});
  };
  mergeIdleGuest("0");
  EXPECT_EQ(owner.Data("GET", "/inventory/v6/user/rewards")["multiplier"], 1) << "neither is a VIP";
  int coins = before + start;
  int guests = 0;
  for (const int gifts : {daily + code, 0, 0}) {
    Player guest{server};
    guest.PlayAsGuest(std::to_string(++guests).c_str());
    claimGifts(guest);
    EXPECT_EQ(guest.Coins(), start + daily + code);
    owner.Tell({{"kcolco6", guest.token}});
    EXPECT_EQ(owner.Coins(), coins += start + gifts);
  }
  claimGifts(owner);
  EXPECT_EQ(owner.Coins(), coins);
  mergeIdleGuest("00");
  EXPECT_EQ(owner.Coins(), coins + start) << "this guest had no gifts";
}

// If this test fails, add the new table to IncludeInMerge() or ExcludeFromMerge(). See gameserver/calls.h.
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
