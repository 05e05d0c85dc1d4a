#include <gtest/gtest.h>

#include <QTemporaryDir>
#include <numeric>
#include <set>

#include "api/receipt.h"
#include "gameserver/league/news.h"
#include "gameserver/small_talk.h"
#include "tests/card_owner.h"

namespace {

constexpr qint64 minute = 60 * 1000, hour = 60 * minute;

// The demo user, who already has enough cards for a team.
struct Coach : CardOwner {
  explicit Coach(GameServer& server) : CardOwner(server, "coach") {
    // Advances the clock to 12:30 p.m. the next day, a few hours before the evening contests begin.
    server.Advance(24 * hour - server.Now() % (24 * hour) + 25 * hour / 2);
    PlayAsDemo();
    id = Me()["user_id"];
  }
  Json All() {
    return Data("GET", "/contests/all-contests?season_meta_id=2026-27&fav_team_id=3")["contest_schedules"];
  }
  Json Contest(const char* kind) {
    for (const Json& contest : All()) {
      if (contest["status"] == "SCHEDULED" && contest["contest_id"].get<std::string>().starts_with(kind))
        return contest;
    }
    return {};
  }
  // Returns a team in which each of the given positions is filled with the first card allowed there.
  Json Team(const Json& contest, const std::vector<const char*>& places) {
    Json team = {{"contest_id", contest["contest_id"]}, {"season_id", contest["season_id"]}};
    std::set<Json> players;
    for (const char* place : places) {
      const Json cards = Data("POST", "/contest-cards",
                              {{"attributes",
                                {{"contest_id", contest["contest_id"]},
                                 {"team_position", place},
                                 {"sortBy", 2},
                                 {"remaining_multiplier", 1}}}});
      for (const Json& card : cards) {
        if (!players.insert(card["player_global_id"]).second) continue;
        team[place] = {{"card_id", card["card_id"]}, {"captain", players.size() == 1}};
        break;
      }
    }
    return team;
  }
  int Enter(const Json& team) { return Ask("POST", "/contests/team", team)["status"]; }
  QString Season(const Json& contest, const char* what) {
    return "/contests/season/" + Id(contest["season_id"]) + '/' + what;
  }
  Json Board(const Json& contest, int from = 1, int to = 200) {
    return Data("GET", QString("/contests/leaderboard/contest/%1?user_id=%2&range_from=%3&range_to=%4")
                           .arg(Id(contest["contest_id"]), QString::fromStdString(id))
                           .arg(from)
                           .arg(to));
  }
  // Advances the clock to `before` milliseconds before the games begin. If the value is negative, the games
  // have already begun.
  void WaitFor(const Json& contest, qint64 before) {
    server.Advance(contest["freez_time"].get<qint64>() - before - server.Now());
  }
  Json Mine(const char* status) {
    return Data("GET", QString("/contests/my-contests?season_meta_id=2026-27&entry_mode=") +
                           status)["contest_schedules"];
  }
};

}  // namespace

TEST(Contests, TeamsScorePointsDuringTheGames) {
  GameServer server(InMemory());
  Coach dana(server);
  EXPECT_EQ(dana.Data("GET", "/contests/season-metas")[0]["status"], "RUNNING");
  const Json contest = dana.Contest("quick");
  const size_t lockedBefore = dana.Held();
  Json team = dana.Team(contest, {"point_guard", "small_forward", "center", "flex1"});
  ASSERT_EQ(dana.Enter(team), 200) << dana.text;
  EXPECT_EQ(dana.Held(), lockedBefore + 4);
  EXPECT_EQ(dana.Mine("SCHEDULED").size(), 1u);

  const QString id = Id(contest["contest_id"]);
  const Json listed = dana.Data("GET", "/contests/contest/" + id + "/teams")["teams"][0];
  EXPECT_EQ(listed["cards_multiplier"], 4);
  for (const char* position : {"PG", "SG", "SF", "PF", "C", "G", "F", "FLEX1", "FLEX2"}) {
    const bool hasCard = QStringList({"PG", "SF", "C", "FLEX1"}).contains(position);
    EXPECT_EQ(listed[position], int(hasCard)) << position;
  }
  const QString mine = Id(listed["team_id"]);
  // Adds one more card to the team before the games begin.
  team = dana.Team(contest, {"point_guard", "small_forward", "center", "flex1", "flex2"});
  team["team_id"] = listed["team_id"];
  EXPECT_EQ(dana.Ask("PUT", "/contests/team", team)["status"], 200) << dana.text;
  EXPECT_EQ(dana.Held(), lockedBefore + 5);

  // Counts the games by status, and checks that each game's score fits its status.
  const auto games = [&] {
    std::map<std::string, int> count;
    for (const Json& game : dana.Data("GET", "/contests/contest/" + id + "/games")) {
      const int home = game["home_team_points"], away = game["away_team_points"];
      const std::string state = game["game_status"];
      EXPECT_TRUE(state == "closed" ? home != away && home > 80 && away > 80
                                    : state == "inprogress" || !(home + away));
      ++count[state];
    }
    return count;
  };
  EXPECT_EQ(games(), (std::map<std::string, int>{{"scheduled", 7}}));
  const auto board = [&] { return dana.Board(contest); };
  const QString cards =
      "/contests/leaderboard/team/" + Id(board()["other_users"][0]["u_team_id"]) + "/cards?user_id=1";
  EXPECT_EQ(dana.Ask("GET", cards)["status"], 403) << "other users' teams are hidden before the games";
  for (const QString& path : {QString("/contests/team/%1"), "/contests/contest/" + id + "/team/%1/rewards"})
    EXPECT_EQ(dana.Ask("GET", path.arg(Id(board()["other_users"][0]["u_team_id"])))["status"], 403);
  const int coins = dana.Coins();
  dana.WaitFor(contest, -10 * minute);
  EXPECT_EQ(dana.Ask("PUT", "/contests/team", team)["status"], 400) << "too late";
  EXPECT_GE(dana.Data("GET", cards)["cards_points"].size(), 4u);
  const double halftimePoints = board()["current_user"][0]["points"];
  EXPECT_GT(halftimePoints, 0);
  EXPECT_EQ(dana.Mine("RUNNING").size(), 1u);
  EXPECT_EQ(dana.Held(), lockedBefore) << "the cards can be entered in the next contest";
  const auto rewards = [&] {
    return dana.Data("GET", "/contests/contest/" + id + "/team/" + mine + "/rewards?user_id=1");
  };
  EXPECT_EQ(rewards()["reward_status"], "PENDING");
  EXPECT_TRUE(rewards()["rewards"].empty());

  server.Advance(10 * minute);
  const Json result = board();
  const Json& standing = result["current_user"][0];
  EXPECT_GT(standing["points"], halftimePoints);
  EXPECT_EQ(games(), (std::map<std::string, int>{{"closed", 7}}));
  EXPECT_EQ(dana.Mine("COMPLETED")[0]["contest_id"], contest["contest_id"]);
  for (const Json& other : result["other_users"]) {
    EXPECT_EQ(other["rank"]<standing["rank"], other["points"]> standing["points"]);
  }
  const auto scores = [&] {
    return dana.Data("GET", "/contests/team/" + mine + "?points_required=true")["points"];
  };
  const Json scored = scores();
  double sum = 0;
  for (const Json& points : scored) sum += points.get<double>();
  EXPECT_NEAR(sum, standing["points"].get<double>(), 0.01);
  std::map<std::string, Json> pointsByPosition;
  const Json shown = dana.Data("GET", "/contests/leaderboard/team/" + mine + "/cards");
  for (const Json& card : shown["cards_points"]) pointsByPosition[card["place"]] = card["points"];
  EXPECT_EQ(pointsByPosition, (std::map<std::string, Json>{{"point_guard", scored["pg_points"]},
                                                           {"small_forward", scored["sf_points"]},
                                                           {"center", scored["c_points"]},
                                                           {"flex1", scored["flex1_points"]},
                                                           {"flex2", scored["flex2_points"]}}));
  const Json prize = rewards();
  EXPECT_EQ(prize["reward_status"], "PROCESSED");
  EXPECT_EQ(prize["rewards"].empty(), standing["rank"] > 3);
  EXPECT_EQ(dana.Coins(), coins + (prize["rewards"].empty() ? 0 : prize["rewards"][0]["count"].get<int>()));

  // The captain's points count double. To check this, score the same games again with the center as captain
  // instead of the point guard.
  server.WithDatabase(
      [&](Database& db) { db.Run("update contest_team set captain = 'center' where id = ?", {mine}); });
  const Json otherCaptain = scores();
  EXPECT_GT(scored["pg_points"], 0);
  EXPECT_NEAR(scored["pg_points"].get<double>(), 2 * otherCaptain["pg_points"].get<double>(), 0.02);
  EXPECT_NEAR(otherCaptain["c_points"].get<double>(), 2 * scored["c_points"].get<double>(), 0.02);
  server.WithDatabase([](Database& db) { db.Run("update design set multiplier = 3 * multiplier"); });
  EXPECT_NEAR(scores()["c_points"].get<double>(), 3 * otherCaptain["c_points"].get<double>(), 0.03);
}

// Four users enter the same team, but each leaves out a different number of cards, which determines their
// ranks.
TEST(Contests, TeamsReceiveThePrizeForTheirRank) {
  GameServer server(InMemory());
  Coach dana(server);
  std::vector<ApiClient> users;
  for (const char* guest : {"a", "b", "c", "d"}) users.push_back(ApiClient{server}.PlayAsGuest(guest));
  const auto packsOf = [&](const Json& user) {
    return server.WithDatabase([&](Database& db) {
      return db.Number(
          R"(select count(*) from pack join pack_offer on _id = offer
               where user = ? and pack_name = 'Rim Royalty')",
          {Id(user)});
    });
  };
  const auto unread = [](ApiClient& user) {
    return user.Data("GET", "/notifications/vornic/notification/" + Id(user.Me()["user_id"]) + "/count")
        .get<int>();
  };
  const int rank[] = {3, 1, 4, 2};
  const struct {
    const char *kind, *name;
    std::array<int, 4> coins;  // prizes for ranks 1 to 4
    int packs;                 // number of packs for the winner; the others get none
  } cases[] = {{"pickup", "Pickup Game", {100, 50, 25, 0}, 0},
               {"pickup", "Pickup Game", {100, 50, 25, 0}, 0},
               {"quick", "Fast Break", {200, 100, 50, 0}, 0},
               {"fans", "Fan Cup", {500, 0, 0, 0}, 1},
               {"clash", "Coin Clash", {800, 400, 200, 0}, 1}};
  for (const auto& [kind, name, coins, packs] : cases) {
    SCOPED_TRACE(kind);
    const Json contest = dana.Contest(kind);
    const QString id = Id(contest["contest_id"]);
    std::vector<int> coinsBefore;
    std::vector<qint64> packsBefore;
    for (size_t i = 0; i < users.size(); ++i) {
      const Json me = users[i].Me();
      coinsBefore.push_back(me["score"]["coins"]);
      packsBefore.push_back(packsOf(me["user_id"]));
      server.WithDatabase([&](Database& db) {
        // Copies the team of a collector (a simulated user), but leaves out some of the cards. The captain is
        // always included.
        const Json rival = db.Row("select * from contest_team where contest = ? order by id limit 1", {id});
        Json cards = Json::parse(rival["cards"].get<std::string>());
        for (int less = 1; less < rank[i]; ++less)
          cards.erase(cards.begin().key() == rival["captain"] ? std::next(cards.begin()) : cards.begin());
        db.Run(R"(insert into contest_team (contest, user, number, cards, captain, multiplier, ends)
                    select contest, ?, 1, ?, captain, multiplier, ends from contest_team where id = ?)",
               {Id(me["user_id"]), QString::fromStdString(cards.dump()), rival["id"].get<int>()});
      });
    }
    server.WithDatabase([&](Database& db) {
      db.Run("delete from contest_team where contest = ? and user in collector", {id});
    });
    const int unreadBefore = unread(users[0]);
    dana.WaitFor(contest, -5 * hour);
    EXPECT_GT(unread(users[0]), unreadBefore) << "otherwise, the app doesn't show the new coins";
    for (size_t i = 0; i < users.size(); ++i) {
      const Json me = users[i].Me();
      const int won = coins[rank[i] - 1];
      QString prize = won ? QString(" You won %1 coins").arg(won) : QString();
      if (won) prize += rank[i] == 1 && packs ? " and a Rim Royalty pack. Check your album!" : ".";
      EXPECT_EQ(me["score"]["coins"], coinsBefore[i] + won) << rank[i];
      server.WithDatabase([&](Database& db) {
        EXPECT_EQ(db.Text("select message from note where user = ? order by id desc", {Id(me["user_id"])}),
                  QString("%1 is over. Your final rank: #%2.%3").arg(name).arg(rank[i]).arg(prize));
        EXPECT_EQ(
            db.Number("select sent_time from note where user = ? order by id desc", {Id(me["user_id"])}),
            db.Number("select ends from contest_team where contest = ?", {id}));
      });
      EXPECT_EQ(packsOf(me["user_id"]), packsBefore[i] + (rank[i] == 1 ? packs : 0)) << rank[i];
    }
  }
  server.WithDatabase([](Database& db) {
    EXPECT_EQ(db.Number("select count(*) from note where message like 'Pickup Game%'"), 4)
        << "each user only keeps the latest result";
  });
}

TEST(Contests, PaidContestsCannotBeEnteredWithoutPayment) {
  const QTemporaryDir folder;
  GameServer server(OnDisk(folder));
  Coach dana(server);
  const Json contest = dana.Contest("clash");
  const int coins = dana.Coins(), price = contest["coin_price"], taken = contest["f_slots"];
  const auto status = [&](const char* verb, const char* what) {
    return dana.Status(verb, dana.Season(contest, what));
  };
  const auto joined = [&] {
    const Json badges = dana.Data("GET", "/achievements")["achievements"];
    for (const Json& badge : badges)
      if (badge["name"] == "Strategist") return badge["tiers"].back()["u_activity_count"].get<int>();
    return 0;
  };
  const int before = joined(), xp = dana.XP();
  const Json team = dana.Team(contest, {"guard", "forward", "flex1", "flex2"});
  EXPECT_EQ(dana.Enter(team), 400) << "no seat";
  EXPECT_EQ(status("PUT", "coin-payment"), 400);
  EXPECT_EQ(status("PUT", "reserve?vip=False"), 200);
  EXPECT_EQ(dana.Contest("clash")["f_slots"], taken + 1);
  EXPECT_EQ(status("DELETE", "unreserve"), 200);
  EXPECT_EQ(dana.Coins(), coins) << "the seat wasn't paid";
  EXPECT_EQ(dana.Contest("clash")["f_slots"], taken);
  EXPECT_EQ(status("PUT", "reserve?vip=False"), 200);
  EXPECT_EQ(dana.Enter(team), 400) << "not paid";
  EXPECT_EQ(status("PUT", "coin-payment"), 200);
  EXPECT_EQ(status("PUT", "coin-payment"), 200) << "charged only once";
  EXPECT_EQ(dana.Coins(), coins - price);
  EXPECT_EQ(status("DELETE", "unreserve"), 200);
  EXPECT_EQ(dana.Coins(), coins);

  EXPECT_EQ(status("PUT", "reserve?vip=False"), 200);
  EXPECT_EQ(status("PUT", "coin-payment"), 200);
  EXPECT_EQ(dana.Enter(team), 200) << dana.text;
  EXPECT_EQ(dana.Coins(), coins - price);
  EXPECT_EQ(dana.Contest("clash")["f_slots"], taken + 1);

  // An entry that costs real money requires a receipt from the store. Each receipt is valid for one entry.
  const Json gold = dana.Contest("gold");
  Json receipt = {{"orderId", "order-7"}, {"productId", "zkl.pack.5904"}, {"accountId", dana.id}};
  const auto pay = [&](const QByteArray& signature, const char* kind = "gold") {
    return dana.Ask("PUT", dana.Season(dana.Contest(kind), "iap"),
                    {{"data", receipt}, {"signature", signature.toStdString()}})["status"];
  };
  EXPECT_EQ(dana.Status("PUT", dana.Season(gold, "reserve?vip=False")), 200);
  EXPECT_EQ(dana.Status("PUT", dana.Season(gold, "coin-payment")), 400) << "this entry costs real money";
  EXPECT_EQ(pay("made up"), 400);
  const auto sign = [&] { return SignReceipt(QByteArray::fromStdString(receipt.dump()), "secret"); };
  EXPECT_EQ(pay(sign()), 400) << "a receipt for a pack";
  receipt["productId"] = gold["bundle_name"];
  EXPECT_EQ(pay(sign(), "clash"), 400);
  EXPECT_EQ(pay(sign()), 200);
  // The app has deleted its receipt, so restoring a backup must not lose the purchase.
  EXPECT_EQ(Database(folder.filePath("league.db.copy"), {}).Number("select count(*) from receipt"), 1);
  EXPECT_EQ(dana.Enter(dana.Team(gold, {"guard", "forward", "flex1", "flex2"})), 200) << dana.text;
  EXPECT_EQ(joined(), before + 2) << "both entries count toward the badge";
  EXPECT_EQ(dana.XP(), xp + 2 * 60);
  server.Advance(24 * hour);
  EXPECT_EQ(pay(sign()), 400) << "already used the day before";
}

TEST(Contests, ReservedSeatsExpireAfterTenMinutes) {
  GameServer server(InMemory());
  Coach dana(server);
  ApiClient guest{server};
  guest.PlayAsGuest();
  const Json contest = dana.Contest("clash");
  server.WithDatabase([&](Database& db) {
    const QString id = Id(contest["contest_id"]);
    while (db.Number("select count(*) from contest_team where contest = ?", {id}) < 23)
      db.Run(R"(insert into contest_team (contest, user, number, cards, captain, multiplier, ends)
                  select contest, user, number + 1, cards, captain, multiplier, ends
                  from contest_team where contest = ? order by id desc limit 1)",
             {id});
  });
  const auto reserve = [&](ApiClient& client) {
    return client.Ask("PUT", dana.Season(contest, "reserve"))["status"];
  };
  const int coins = dana.Coins();
  EXPECT_EQ(reserve(dana), 200) << "the last of 24 seats";
  EXPECT_EQ(reserve(guest), 400);
  server.Advance(10 * minute - 20000);
  EXPECT_EQ(reserve(guest), 400);
  server.Advance(20000);
  EXPECT_EQ(reserve(guest), 200);
  EXPECT_EQ(reserve(dana), 400);
  EXPECT_EQ(reserve(guest), 200) << "their seat is still reserved";
  EXPECT_EQ(dana.Coins(), coins) << "seats that weren't paid aren't refunded";
}

TEST(Contests, FreeContestsAllowOneTeamPerUser) {
  GameServer server(InMemory());
  Coach dana(server);
  // Builds the contest's ID from the date, to enter the contest without loading the list of contests first.
  QString today = QString::number(server.Now() / (24 * hour));
  const auto enter = [&](const QString& id, const char* favorite) {
    server.WithDatabase([&](Database& db) {
      db.Run("update user set team_id = ? where id = ?", {favorite, std::stoi(dana.id)});
    });
    const Json contest = {{"contest_id", id.arg(today).toStdString()}, {"season_id", ""}};
    const int status = dana.Enter(dana.Team(contest, {"guard", "forward", "flex1", "flex2"}));
    EXPECT_TRUE(status != 200 || !dana.Board(contest)["other_users"].empty()) << qPrintable(id);
    return status;
  };
  const int xp = dana.XP();
  EXPECT_EQ(enter("daily-%1", "3"), 200) << dana.text;
  EXPECT_EQ(dana.XP(), xp + 30);
  EXPECT_EQ(enter("daily-%1", "3"), 400);
  EXPECT_EQ(enter("fans-%1-99", "99"), 404);
  EXPECT_EQ(enter("fans-%1-3", "3"), 200) << dana.text;
  EXPECT_EQ(enter("fans-%1-4", "4"), 400);
  server.Advance(24 * hour);
  today = QString::number(server.Now() / (24 * hour));
  EXPECT_EQ(enter("daily-%1", "4"), 200) << dana.text;
  EXPECT_EQ(enter("fans-%1-4", "4"), 200) << dana.text;
  EXPECT_EQ(enter("fans-%1-3", "3"), 400);
}

TEST(Contests, RejectTeamsThatBreakTheRules) {
  GameServer server(InMemory());
  Coach dana(server);
  const Json contest = dana.Contest("quick");
  const Json good = dana.Team(contest, {"point_guard", "small_forward", "center", "flex1"});
  const struct {
    const char* what;
    std::function<void(Json&)> change;
    int status;
  } cases[] = {
      {"three cards", [](Json& team) { team.erase("flex1"); }, 400},
      {"no captain", [](Json& team) { team["point_guard"]["captain"] = false; }, 400},
      {"two captains", [](Json& team) { team["center"]["captain"] = true; }, 400},
      {"the same player twice", [](Json& team) { team["flex2"] = team["flex1"]; }, 400},
      {"players in the wrong positions", [](Json& team) { std::swap(team["point_guard"], team["center"]); },
       400},
      {"another user's card", [](Json& team) { team["flex1"]["card_id"] = "100001"; }, 400},
      {"a contest from next year", [](Json& team) { team["contest_id"] = "quick-900000"; }, 404},
      {"a contest that has begun",
       [&](Json& team) {
         const std::string id = contest["contest_id"];
         team["contest_id"] = "quick-" + std::to_string(std::stoi(id.substr(6)) - 1);
       },
       400},
      {"a contest for the fans of another team",
       [&](Json& team) {
         team["contest_id"] = dana.Contest("fans")["contest_id"];
         server.WithDatabase([&](Database& db) {
           db.Run("update user set team_id = '5' where id = ?", {std::stoi(dana.id)});
         });
       },
       403},
      {"a VIP contest after the VIP time is over",
       [&](Json& team) {
         team["contest_id"] = dana.Contest("velvet")["contest_id"];
         server.WithDatabase([&](Database& db) {
           db.Run("update user set vip_until = now() where id = ?", {std::stoi(dana.id)});
         });
       },
       403},
  };
  for (const auto& [what, change, status] : cases) {
    Json team = good;
    change(team);
    EXPECT_EQ(dana.Enter(team), status) << what << ' ' << dana.text;
  }
  // The server uses the multipliers from its database, not those that the app sends.
  const auto enterWith = [&](int multiplier) {
    server.WithDatabase([&](Database& db) {
      db.Run("update design set multiplier = 4");
      db.Run(
          R"(update design set multiplier = ?
               where card_meta_id = (select card_meta_id from copy where id = ?))",
          {multiplier, Id(good["center"]["card_id"])});
    });
    return dana.Enter(good);
  };
  EXPECT_EQ(enterWith(4), 400) << "a multiplier of 16, but the limit is 15";
  dana.WaitFor(contest, 20000);
  EXPECT_EQ(enterWith(3), 200) << "a multiplier of 15, shortly before the games: " << dana.text;
  dana.WaitFor(contest, 0);
  EXPECT_EQ(dana.Ask("POST", "/contests/team", good)["message"], "Team selection is over.");
}

TEST(Contests, PickupGamesStartEveryTenMinutes) {
  GameServer server(InMemory());
  Coach dana(server);
  const Json next = dana.Contest("pickup");
  const qint64 begins = next["freez_time"];
  const struct {
    qint64 untilStart;
    std::vector<qint64> upcoming;
    bool isOneInProgress;
  } cases[] = {{8 * minute, {0}, true},
               {200 * 1000, {0}, false},
               {160 * 1000, {0, 10 * minute}, false},
               {-minute, {10 * minute}, true}};
  for (const auto& [untilStart, upcoming, isOneInProgress] : cases) {
    dana.WaitFor(next, untilStart);
    std::vector<qint64> found;
    bool isInProgress = false;
    qint64 last = 0;
    for (const Json& contest : dana.All()) {
      const qint64 time = contest["freez_time"];
      const bool isUpcoming = contest["status"] == "SCHEDULED";
      EXPECT_TRUE(isUpcoming ? last <= time : last > time || time > last - 24 * hour) << untilStart;
      if (isUpcoming) last = time;
      if (!Id(contest["contest_id"]).startsWith("pickup")) continue;
      if (isUpcoming)
        found.push_back(time - begins);
      else
        isInProgress = true;
    }
    EXPECT_EQ(found, upcoming) << untilStart;
    EXPECT_EQ(isInProgress, isOneInProgress) << untilStart;
  }

  // A contest can be joined as soon as it is listed. Contests called "Pickup Game" allow cards from every
  // season.
  dana.WaitFor(next, -8 * minute);
  Json later;
  for (const Json& contest : dana.All()) {
    if (Id(contest["contest_id"]).startsWith("pickup")) later = contest;
  }
  ASSERT_EQ(later["freez_time"].get<qint64>(), begins + 20 * minute);
  EXPECT_TRUE(!later.contains("collections") && dana.Contest("quick").contains("collections"));
  Json team = dana.Team(later, {"guard", "forward", "center", "flex1"});
  const QString old = server.WithDatabase([&](Database& db) {
    return db.Text(
        R"(select c.id from copy c join design d on d.card_meta_id = c.card_meta_id
             where user = ? and album_name = '2024-25' and locked_under is null
               and player_global_id not in (select player_global_id from design join copy using (card_meta_id)
                 where copy.id in (select value from json_each(?))))",
        {std::stoi(dana.id),
         QString::fromStdString(
             Json{team["guard"]["card_id"], team["forward"]["card_id"], team["center"]["card_id"]}.dump())});
  });
  team["flex1"]["card_id"] = old.toStdString();
  EXPECT_EQ(dana.Enter(team), 200) << dana.text;
  team["contest_id"] = dana.Contest("quick")["contest_id"];
  EXPECT_EQ(dana.Enter(team), 400) << "only cards from this season";
}

TEST(Contests, NotEveryTeamWinsAPrize) {
  GameServer server(InMemory());
  Coach dana(server);
  std::set<std::string> pictures;
  for (const Json& contest : dana.All()) {
    const size_t teams = dana.Board(contest)["other_users"].size();
    EXPECT_TRUE(teams == 4 || contest["team_specific"] == true) << contest["name"];
    EXPECT_LE(contest["c_rewards"].back()["rank_to"], teams) << contest["name"];
    if (const std::string banner = contest["banner_image"]; !banner.empty()) pictures.insert(banner);
  }
  ASSERT_EQ(pictures.size(), 1u);
  dana.Ask("GET", QString::fromStdString(*pictures.begin()).remove(server.Address()));
  EXPECT_TRUE(dana.text.starts_with("\x89PNG"));
  // Teams of collectors (simulated users) don't lock their cards, so these can still be traded.
  server.WithDatabase([](Database& db) {
    EXPECT_EQ(db.Number("select count(*) from copy where locked_under = 'contest'"), 0);
  });
  // The demo user has played contests before and has won a prize.
  const Json over = dana.Mine("COMPLETED");
  ASSERT_GE(over.size(), 1u);
  const QString contest = "/contests/contest/" + Id(over[0]["contest_id"]);
  const Json team = dana.Data("GET", contest + "/teams")["teams"][0];
  const Json won = dana.Data("GET", contest + "/team/" + Id(team["team_id"]) + "/rewards?user_id=1");
  EXPECT_EQ(won["reward_status"], "PROCESSED");
  EXPECT_FALSE(won["rewards"].empty());
}

TEST(Contests, EntryFeesAreRefundedIfNoTeamIsEntered) {
  GameServer server(InMemory());
  Coach dana(server);
  const Json clash = dana.Contest("clash"), gold = dana.Contest("gold");
  const auto reserve = [&](const Json& contest) -> Json {
    return dana.Data("PUT", dana.Season(contest, "reserve?vip=False"))["paid"];
  };
  const int coins = dana.Coins(), price = clash["coin_price"];
  EXPECT_EQ(reserve(clash), false);
  EXPECT_EQ(dana.Status("PUT", dana.Season(clash, "coin-payment")), 200);
  EXPECT_EQ(reserve(clash), true);
  // Until a team is entered, paid seats are listed with the user's own contests.
  const auto paidSeats = [&] {
    const Json mine = dana.Data("GET", "/contests/my-contests?season_meta_id=2026-27&entry_mode=SCHEDULED");
    std::string names;
    for (const Json& contest : mine["contest_schedules"])
      if (contest["paid_seat"]) names += contest["name"].get<std::string>() + ' ';
    return names;
  };
  server.WithDatabase([](Database& db) { db.Run("update user set vip_until = 4000000000", {}); });
  const Json velvet = dana.Contest("velvet");
  EXPECT_EQ(reserve(velvet), false);
  EXPECT_EQ(paidSeats(), "Coin Clash ");
  EXPECT_EQ(dana.Status("PUT", dana.Season(velvet, "coin-payment")), 200);
  EXPECT_EQ(paidSeats(), "Coin Clash Velvet Court ");

  // If a real-money payment arrives late, the user still gets a seat, or a refund in coins if the games have
  // begun.
  const auto pay = [&](const char* order) {
    const Json receipt = {{"orderId", order}, {"productId", gold["bundle_name"]}, {"accountId", dana.id}};
    const QByteArray signature = SignReceipt(QByteArray::fromStdString(receipt.dump()), "secret");
    return dana.Ask("PUT", dana.Season(gold, "iap"),
                    {{"data", receipt}, {"signature", signature.toStdString()}})["status"];
  };
  EXPECT_EQ(reserve(gold), false);
  server.Advance(20 * minute);
  EXPECT_EQ(pay("late"), 200);
  EXPECT_EQ(reserve(gold), true);
  EXPECT_EQ(pay("late"), 200) << "a repeated receipt";
  EXPECT_EQ(dana.Enter(dana.Team(gold, {"guard", "forward", "flex1", "flex2"})), 200) << dana.text;
  EXPECT_EQ(reserve(gold), false) << "a second team needs a new payment";

  dana.WaitFor(clash, minute);
  EXPECT_EQ(reserve(clash), true);
  EXPECT_EQ(dana.Coins(), coins - price);
  ApiClient other{server};
  const int others = other.PlayAsGuest().Coins();
  dana.WaitFor(clash, 0);
  EXPECT_EQ(paidSeats(), "");
  EXPECT_EQ(other.Coins(), others) << "another user gets no refund";
  EXPECT_EQ(dana.Enter(dana.Team(clash, {"guard", "forward", "flex1", "flex2"})), 400) << "too late";
  EXPECT_EQ(dana.Coins(), coins);
  EXPECT_EQ(pay("too late"), 200);
  EXPECT_EQ(dana.Coins(), coins + 1000);
}

TEST(Contests, PrizesAreAwardedEvenIfAnotherContestNoLongerExists) {
  GameServer server(InMemory());
  Coach dana(server);
  const size_t contestsBefore = dana.Mine("ALL").size();
  const Json contest = dana.Contest("quick"), missing = dana.Contest("pickup");
  for (const auto& [joined, place] : {std::pair(contest, "flex1"), {missing, "flex2"}})
    ASSERT_EQ(dana.Enter(dana.Team(joined, {"guard", "forward", "center", place})), 200) << dana.text;
  const auto expect = [&](int lockedCards, int settledTeams) {
    server.WithDatabase([&](Database& db) {
      EXPECT_EQ(db.Number("select count(*) from copy where locked_under = 'contest'"), lockedCards);
      EXPECT_EQ(db.Number("select count(*) from contest_team where contest = ? and settled and user = ?",
                          {Id(contest["contest_id"]), std::stoi(dana.id)}),
                settledTeams);
    });
  };
  server.WithDatabase([&](Database& db) {
    db.Run("update contest_team set contest = 'arena-1' where contest = ?", {Id(missing["contest_id"])});
    db.Run("insert into seat values ('arena-1', ?, 0, 0)", {std::stoi(dana.id)});
  });
  expect(8, 0);
  dana.WaitFor(contest, -hour);
  EXPECT_EQ(dana.Mine("ALL").size(), contestsBefore + 1);
  expect(0, 1);
}

// The guest and the account each have a seat in the same contest, so the guest's seat can't be moved to the
// account.
TEST(Contests, GuestsReceiveRefundsAfterSigningInToAnAccount) {
  GameServer server(InMemory());
  Coach dana(server);
  const Json contest = dana.Contest("clash");
  ApiClient guest{server};
  const Json id = guest.PlayAsGuest().Me()["user_id"];
  for (ApiClient* client : {&guest, static_cast<ApiClient*>(&dana)})
    EXPECT_EQ(client->Ask("PUT", dana.Season(contest, "reserve"))["status"], 200);
  EXPECT_EQ(guest.Ask("PUT", dana.Season(contest, "coin-payment"))["status"], 200);
  dana.Tell({{"kcolco6", guest.token}});

  const int coins = dana.Coins();
  dana.WaitFor(contest, -1);
  EXPECT_EQ(dana.Coins(), coins + 200);
  server.WithDatabase([&](Database& db) {
    EXPECT_EQ(db.Text("select group_concat(message) from note where user = ? and message like '%refund%'",
                      {QString::fromStdString(dana.id)}),
              "You didn't use your spot in Coin Clash. Here's your refund: 200 coins.");
  });

  // The account also gets the reward for a video ad that the user started watching as a guest.
  const Json report = {{"orderId", "seen-1"}, {"productId", "ad-film-1"}, {"accountId", id}};
  const QByteArray signature = SignReceipt(QByteArray::fromStdString(report.dump()), "secret");
  dana.Ask("POST", "/services/Ads", {{"data", report}, {"signature", signature.toStdString()}});
  EXPECT_EQ(dana.Me()["videoAd_balence"], 30);
}

TEST(Contests, UsersCanEditATeamInAContestTheyCanNoLongerJoin) {
  GameServer server(InMemory());
  Coach dana(server);
  const auto updateUser = [&](const char* sql) {
    server.WithDatabase([&](Database& db) { db.Run(sql, {std::stoi(dana.id)}); });
  };
  for (const char* kind : {"velvet", "fans"}) {
    SCOPED_TRACE(kind);
    updateUser("update user set vip_until = 4000000000, team_id = '3' where id = ?");
    const Json contest = dana.Contest(kind);
    for (const char* step : {"reserve?vip=False", "coin-payment"})
      dana.Ask("PUT", dana.Season(contest, step));
    Json team = dana.Team(contest, {"point_guard", "small_forward", "center", "flex1"});
    ASSERT_EQ(dana.Enter(team), 200) << dana.text;
    team["team_id"] =
        dana.Data("GET", "/contests/contest/" + Id(contest["contest_id"]) + "/teams")["teams"][0]["team_id"];

    updateUser("update user set vip_until = 0, team_id = '5' where id = ?");
    EXPECT_EQ(dana.Ask("PUT", "/contests/team", team)["status"], 200) << dana.text;
    EXPECT_NE(dana.Enter(team), 200);
  }
  const auto isFanCupOffered = [&](const char* favorite) {
    const Json list =
        dana.Data("GET", QString("/contests/all-contests?season_meta_id=2026-27&fav_team_id=") + favorite);
    return std::ranges::any_of(list["contest_schedules"], [](const Json& one) {
      return one["team_specific"] == true && one["status"] == "SCHEDULED";
    });
  };
  EXPECT_TRUE(isFanCupOffered("3")) << "the user has a team there";
  EXPECT_FALSE(isFanCupOffered("5")) << "a second team would be refused";
}

TEST(Contests, OnlyEligibleCardsAreOffered) {
  GameServer server(InMemory());
  Coach dana(server);
  const Json contest = dana.Contest("quick");
  const auto offered = [&](const char* place, const Json& more = Json::object()) {
    Json wish = {{"contest_id", contest["contest_id"]}, {"team_position", place}, {"limit", 200}};
    wish.update(more);
    return dana.Data("POST", "/contest-cards", {{"attributes", wish}});
  };
  const std::pair<const char*, std::set<std::string>> places[] = {
      {"point_guard", {"PG", "G", "G-F"}},
      {"shooting_guard", {"SG", "G", "G-F"}},
      {"small_forward", {"SF", "F", "G-F"}},
      {"power_forward", {"PF", "F", "F-C"}},
      {"center", {"C", "F-C"}},
      {"guard", {"PG", "SG", "G", "G-F"}},
      {"forward", {"SF", "PF", "F", "G-F", "F-C"}},
      {"flex2", {"PG", "SG", "SF", "PF", "C", "G", "F", "G-F", "F-C"}},
  };
  for (const auto& [place, positions] : places) {
    std::set<std::string> found;
    for (const Json& card : offered(place)) found.insert(card["player_position"]);
    EXPECT_EQ(found, positions) << place;
  }

  std::vector<int> up, down;
  for (const Json& card : offered("flex1", {{"remaining_multiplier", 2}, {"sortBy", 2}, {"sortOrder", 1}}))
    up.push_back(card["multiplier"]);
  for (const Json& card : offered("flex1", {{"remaining_multiplier", 2}, {"sortBy", 2}, {"sortOrder", 2}}))
    down.push_back(card["multiplier"]);
  EXPECT_TRUE(std::ranges::is_sorted(up));
  EXPECT_EQ(std::pair(up.front(), up.back()), std::pair(1, 2));
  std::ranges::reverse(up);
  EXPECT_EQ(up, down);

  const Json cards = offered("center");
  server.WithDatabase([&](Database& db) {
    db.Run("update copy set vault = 1 where card_meta_id = ?", {Id(cards[0]["card_meta_id"])});
  });
  EXPECT_EQ(offered("center").size(), cards.size() - 1) << "the card in the vault isn't listed";
}

TEST(Contests, RetriedRequestsDoNotCreateDuplicateTeams) {
  GameServer server(InMemory());
  Coach dana(server);
  const Json contest = dana.Contest("quick");
  Json team = dana.Team(contest, {"point_guard", "small_forward", "center", "flex1"});
  for (const char* verb : {"POST", "PUT"}) {
    dana.nonce = Nonce(verb);
    for (int i = 0; i < 2; ++i) EXPECT_EQ(dana.Ask(verb, "/contests/team", team)["status"], 200) << dana.text;
    dana.nonce = {};
    const Json teams = dana.Data("GET", "/contests/contest/" + Id(contest["contest_id"]) + "/teams")["teams"];
    ASSERT_EQ(teams.size(), 1u);
    team["team_id"] = teams[0]["team_id"];
  }

  // While the user edits a team, the card list contains the copies used in that team, not other copies of the
  // same cards.
  const Json guard = server.WithDatabase([&](Database& db) {
    db.Run(
        "insert into copy (card_meta_id, user, created) select card_meta_id, user, created from copy where "
        "id = ?",
        {Id(team["point_guard"]["card_id"])});
    return std::to_string(db.LastId());
  });
  const std::string before = team["point_guard"]["card_id"];
  const auto offered = [&](const Json& id) {
    const Json cards = dana.Data("POST", "/contest-cards",
                                 {{"attributes",
                                   {{"contest_id", contest["contest_id"]},
                                    {"team_position", "point_guard"},
                                    {"team_id", team["team_id"]}}}});
    return std::ranges::count(cards, id, [](const Json& card) { return card["card_id"]; });
  };
  EXPECT_TRUE(offered(before) == 1 && offered(guard) == 0);
  team["point_guard"]["card_id"] = guard;
  EXPECT_EQ(dana.Ask("PUT", "/contests/team", team)["status"], 200) << dana.text;
  EXPECT_TRUE(offered(before) == 0 && offered(guard) == 1);
}

TEST(Contests, TheLeaderboardIsPaginated) {
  GameServer server(InMemory());
  Coach dana(server);
  const Json contest = dana.Contest("quick");
  ASSERT_EQ(dana.Enter(dana.Team(contest, {"guard", "forward", "flex1", "flex2"})), 200);
  server.WithDatabase([&](Database& db) {
    db.Run(
        R"(with many as (select 1 as n union all select n + 1 from many where n < 395)
           insert into contest_team (contest, user, number, cards, captain, multiplier, ends)
             select contest, user, number + n, cards, captain, multiplier, ends
             from many join (select * from contest_team where contest = ? order by id limit 1))",
        {Id(contest["contest_id"])});
  });
  dana.WaitFor(contest, -minute);
  const int mine = dana.Board(contest)["current_user"][0]["rank"];
  for (int page = 0; page < 3; ++page) {
    std::vector<int> expected, found;
    for (int rank = 200 * page + 1; rank <= std::min(400, 200 * page + 200); ++rank)
      if (rank != mine) expected.push_back(rank);
    const Json board = dana.Board(contest, 200 * page + 1, 200 * page + 200);
    for (const Json& row : board["other_users"]) found.push_back(row["rank"]);
    EXPECT_EQ(found, expected) << page;
  }
}

TEST(Contests, SimulatedRivalsReplyInTheChat) {
  GameServer server(InMemory());
  Coach dana(server);
  const Json contest = dana.Contest("daily");
  const QString channel = Id(contest["contest_id"]);
  EXPECT_EQ(contest["chat"], true);
  const auto messages = [&] {
    dana.Me();
    return server.WithDatabase([&](Database& db) {
      return db.Rows(R"(select text, sender in (select user from contest_team where contest = ?1) as isRival
                        from message where channel = ?1 order by id)",
                     {channel});
    });
  };
  const size_t before = messages().size();
  EXPECT_EQ(before, 2u);
  server.WithDatabase([&](Database& db) {
    const int me = std::stoi(dana.id);
    SendChatMessage(db, server.Now() / 1000, me, 0, channel, "Who wins tonight?");
  });
  EXPECT_EQ(messages().size(), before + 1);
  for (int i = 0; i < 2; ++i) {
    server.Advance((kAnswerTime + 1) * 1000);
    const Json all = messages();
    ASSERT_EQ(all.size(), before + 2) << "only one answer";
    EXPECT_TRUE(all.back()["isRival"] == 1 && !Id(all.back()["text"]).contains('{' + QString("you")));
  }

  // Two days later, during the games, a chat that nobody has opened yet stays empty. The next one begins with
  // other messages.
  dana.WaitFor(contest, -49 * hour);
  dana.All();
  server.WithDatabase([&](Database& db) {
    const char* texts = "select text ->> '$.message' as words from message where channel = ? order by id";
    const auto greetings = [&](int days) {
      return db.Rows(texts, {"daily-" + QString::number(channel.section('-', 1).toInt() + days)});
    };
    EXPECT_EQ(greetings(2).size(), 0u);
    ASSERT_EQ(greetings(3).size(), 2u);
    for (const Json& greeting : greetings(3)) EXPECT_FALSE(std::ranges::count(greetings(0), greeting));
  });
}

// Enters 120 teams of six random cards, one of them rare, like those in a new user's first packs.
TEST(Contests, NewUsersOftenWinAPrizeButRarelyTheFirst) {
  GameServer server(InMemory());
  Coach dana(server);
  const int me = std::stoi(dana.id);
  int first = 0, prizes = 0;
  for (int team = 0; team < 120;) {
    const Json contest = dana.Contest("daily");
    server.WithDatabase([&](Database& db) {
      do {
        db.Run(R"(insert into copy (card_meta_id, user, created)
                    select card_meta_id, ?1, 0 from (
                      select *, row_number() over (
                        partition by kind order by (card_meta_id + ?2) * 7919 % 1009) as n
                      from design where album_name = '2026-27')
                    where kind = 'rare' and n = 1 or kind = 'base' and n <= 5 order by kind)",
               {me, team});
        db.Run(R"(insert into contest_team (contest, user, number, cards, captain, ends)
                    select contest, ?2, ?3, json_object('center', ?4, 'guard', ?4 - 1, 'forward', ?4 - 2,
                      'flex1', ?4 - 3, 'flex2', ?4 - 4, 'point_guard', ?4 - 5), 'center', ends
                    from contest_team where contest = ?1 limit 1)",
               {Id(contest["contest_id"]), me, team, db.LastId()});
      } while (++team % 20);
    });
    dana.WaitFor(contest, -5 * hour);
    const Json board = dana.Board(contest);
    for (const Json& mine : board["current_user"]) {
      const auto better = std::ranges::count_if(
          board["other_users"], [&](const Json& rival) { return rival["points"] > mine["points"]; });
      first += better == 0;
      prizes += better < 3;
    }
  }
  EXPECT_TRUE(prizes > 65 && prizes < 100) << prizes;
  EXPECT_LT(first, 20);
}

// Games saved by earlier versions can contain evening contests that begin and end up to two hours later.
TEST(Contests, BeginAndEndOnTimeAfterAnUpdate) {
  const QTemporaryDir folder;
  const GameServer::Options options = OnDisk(folder);
  std::optional<GameServer> server(std::in_place, options);
  qint64 begins = 0;
  {
    Coach dana(*server);
    const Json contest = dana.Contest("clash");
    begins = contest["freez_time"];
    const auto pay = [&] {
      EXPECT_EQ(dana.Status("PUT", dana.Season(contest, "reserve")), 200);
      EXPECT_EQ(dana.Status("PUT", dana.Season(contest, "coin-payment")), 200);
    };
    pay();
    ASSERT_EQ(dana.Enter(dana.Team(contest, {"guard", "forward", "center", "flex1"})), 200) << dana.text;
    pay();
  }
  server->WithDatabase([](Database& db) {
    db.Run("update contest_team set ends = ends + 3600 where contest like 'clash-%'");
    db.Run("update seat set until = until + 3600");
    db.Run("drop table upgrade");
  });
  server.emplace(options);

  ApiClient dana{*server};
  dana.PlayAsDemo();
  // Waits until this time, and returns how many refunds and final ranks the user has been notified of.
  const auto notesAt = [&](qint64 time) {
    server->Advance(time - server->Now());
    dana.Me();
    return server->WithDatabase([](Database& db) {
      return db.Text(R"(select sum(message like '%spot in Coin Clash%') || ' ' ||
                          sum(message like 'Coin Clash is over%') from note)");
    });
  };
  EXPECT_EQ(notesAt(begins - 1000), "0 0");
  EXPECT_EQ(notesAt(begins), "1 0");
  EXPECT_EQ(notesAt(begins + 4 * hour), "1 1");
  EXPECT_EQ(notesAt(begins + 6 * hour), "1 1");
}

// A user who checks every number must find the same ones everywhere.
TEST(Contests, AgreeWithCardBacksAndNews) {
  Clock::Simulate(QDateTime(QDate(2026, 10, 15), QTime(12, 0)).toMSecsSinceEpoch());
  GameServer server(InMemory());
  Coach dana(server);
  // The first 210 cards show the players in the order of their IDs, 15 per team.
  const auto back = [&](int player) {
    return dana.Data("GET", "/card-back/api/cardback/details?cardId=" + QString::number(player));
  };
  const auto pointsOfTeam = [&](int team) {
    std::vector<int> points;
    for (int player = team * 15 - 14; player <= team * 15; ++player) {
      const Json game = back(player)["game"];
      points.push_back(game["points"]);
      EXPECT_EQ(game["fgc"] > 0, points.back() > 1) << "field goals without points, or the other way around";
    }
    return points;
  };
  dana.Ask("GET", QString("/pictures/news_%1.png").arg(server.Now() / (12 * hour) + 1));
  EXPECT_NE(dana.contentType, "image/png") << "would show the score of a game that hasn't begun";

  dana.Ask("GET", QString("/pictures/news_%1.png").arg(server.Now() / (12 * hour)));
  EXPECT_EQ(dana.contentType, "image/png") << "the newest article";

  Json statistics = back(1);
  EXPECT_EQ(int(statistics["GP"]), 15);
  for (int evening = 0; evening < 3; ++evening) {
    const Json daily = dana.Contest("daily"), upcoming = daily["c_games"];
    const QString contest = Id(daily["contest_id"]);
    ASSERT_EQ(dana.Enter(dana.Team(daily, {"guard", "forward", "center", "flex1"})), 200) << dana.text;
    for (const char* kind : {"fans", "clash", "velvet", "gold"})
      EXPECT_EQ(dana.Contest(kind)["c_games"], upcoming) << kind;
    for (const Json& game : upcoming) {
      const Json next = back(game["away_team_id"].get<int>() * 15)["next_game"];
      EXPECT_EQ(next["home_team_name"], game["home_team_name"]);
      EXPECT_EQ(next["away_team_name"], game["away_team_name"]);
      EXPECT_EQ(next["scheduled"], game["match_date"]);
    }

    Json games;
    // First, some games haven't begun. Then, one is over. Finally, all of them are.
    for (const qint64 time : {30 * minute, 130 * minute, 5 * hour}) {
      dana.WaitFor(daily, -time);
      games = dana.Data("GET", "/contests/contest/" + contest + "/games");
      for (const Json& game : games) {
        const Json home = back(game["home_team_id"].get<int>() * 15);
        EXPECT_EQ(home["game"]["gameStatus"] == "inprogress", game["game_status"] == "inprogress");
        if (game["game_status"] != "scheduled") {
          EXPECT_EQ(home["lastGameOpponent"], game["away_team_name"]);
        }
      }
      for (const char* side : {"home", "away"}) {
        const std::vector<int> points = pointsOfTeam(games[0][std::string(side) + "_team_id"]);
        EXPECT_EQ(std::accumulate(points.begin(), points.end(), 0),
                  games[0][std::string(side) + "_team_points"]);
      }
      const QString team = Id(dana.Board(daily)["current_user"][0]["u_team_id"]);
      const Json mine = dana.Data("GET", "/contests/leaderboard/team/" + team + "/cards?user_id=1");
      for (const Json& card : mine["cards_points"]) {
        const Json player = back(card["player_global_id"]);
        const bool hasPlayed = player["lastGameTime"] >= daily["freez_time"];
        EXPECT_EQ(card["points"],
                  hasPlayed * player["game"]["points"].get<int>() * (card["captain"] == true ? 2 : 1));
      }
    }
    const Json before = std::exchange(statistics, back(1));
    const int played = statistics["GP"];
    EXPECT_EQ(played, before["GP"].get<int>() + 1);
    EXPECT_NEAR(
        statistics["season"]["points"].get<double>() * played,
        before["season"]["points"].get<double>() * (played - 1) + statistics["game"]["points"].get<int>(), 1);

    // The next morning's news is about one of these games.
    server.Advance(6 * hour);
    const Article article =
        server.WithDatabase([&](Database& db) { return GenerateArticle(db, server.Now() / (12 * hour)); });
    const bool isReal = std::ranges::any_of(games, [&](const Json& game) {
      const int home = game["home_team_points"], away = game["away_team_points"];
      return game[home > away ? "home_team_id" : "away_team_id"] == article.team &&
             article.score == QString("%1–%2").arg(qMax(home, away)).arg(qMin(home, away));
    });
    EXPECT_TRUE(isReal) << qPrintable(article.score);
    std::set<int> lowerScores;
    for (const Json& game : games)
      lowerScores.insert(qMin<int>(game["home_team_points"], game["away_team_points"]));
    EXPECT_GT(lowerScores.size(), 3u);
    const int points = back(article.player)["game"]["points"];
    EXPECT_EQ(points, std::ranges::max(pointsOfTeam(article.team)));
    const auto mentioned = QRegularExpression("(\\d+) points").match(article.headline + article.text);
    if (mentioned.hasMatch()) {
      EXPECT_EQ(mentioned.captured(1).toInt(), points) << qPrintable(article.text);
    }
  }

  const int rare = server.WithDatabase([](Database& db) {
    return int(db.Number("select player_global_id from design where card_meta_id = 211"));
  });
  EXPECT_EQ(back(211)["season"], back(rare)["season"]);
}
