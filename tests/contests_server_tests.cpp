#include <gtest/gtest.h>

#include <set>

#include "api/receipt.h"
#include "gameserver/small_talk.h"
#include "gameserver/social.h"
#include "tests/collector.h"

namespace {

constexpr qint64 minute = 60 * 1000, hour = 60 * minute;

// The demo player has been here for a while and has cards for a team.
struct Coach : Collector {
  explicit Coach(GameServer& server) : Collector(server, "coach") {
    // Half past noon, far from the beginning of any game but the short ones.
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
  // A team of the first cards that may play in the given places.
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
  // Until some time before the games begin; after it, if that is negative.
  void WaitFor(const Json& contest, qint64 before) {
    server.Advance(contest["freez_time"].get<qint64>() - before - server.Now());
  }
  Json Mine(const char* status) {
    return Data("GET", QString("/contests/my-contests?season_meta_id=2026-27&entry_mode=") +
                           status)["contest_schedules"];
  }
};

}  // namespace

TEST(Contests, ATeamScoresAndIsRewarded) {
  GameServer server(InMemory());
  Coach dana(server);
  EXPECT_EQ(dana.Data("GET", "/contests/season-metas")[0]["status"], "RUNNING");
  const Json contest = dana.Contest("quick");
  const size_t held = dana.Held();
  Json team = dana.Team(contest, {"point_guard", "small_forward", "center", "flex1"});
  ASSERT_EQ(dana.Enter(team), 200) << dana.text;
  EXPECT_EQ(dana.Held(), held + 4);
  EXPECT_EQ(dana.Mine("SCHEDULED").size(), 1u);

  const QString id = Id(contest["contest_id"]);
  const Json listed = dana.Data("GET", "/contests/contest/" + id + "/teams")["teams"][0];
  EXPECT_EQ(listed["cards_multiplier"], 4);
  const QString mine = Id(listed["team_id"]);
  // One card more, before the games begin.
  team = dana.Team(contest, {"point_guard", "small_forward", "center", "flex1", "flex2"});
  team["team_id"] = listed["team_id"];
  EXPECT_EQ(dana.Ask("PUT", "/contests/team", team)["status"], 200) << dana.text;
  EXPECT_EQ(dana.Held(), held + 5);

  const auto board = [&] { return dana.Board(contest); };
  const QString cards =
      "/contests/leaderboard/team/" + Id(board()["other_users"][0]["u_team_id"]) + "/cards?user_id=1";
  EXPECT_EQ(dana.Ask("GET", cards)["status"], 403) << "no looking at others' teams before the games";
  const int coins = dana.Coins();
  dana.WaitFor(contest, -10 * minute);
  EXPECT_EQ(dana.Ask("PUT", "/contests/team", team)["status"], 400) << "too late";
  EXPECT_GE(dana.Data("GET", cards)["cards_points"].size(), 4u);
  const double half = board()["current_user"][0]["points"];
  EXPECT_GT(half, 0);
  EXPECT_EQ(dana.Mine("RUNNING").size(), 1u);

  server.Advance(10 * minute);
  const Json result = board();
  const Json& place = result["current_user"][0];
  EXPECT_GT(place["points"], half);
  for (const Json& other : result["other_users"]) {
    EXPECT_EQ(other["rank"]<place["rank"], other["points"]> place["points"]);
  }
  const auto scores = [&] {
    return dana.Data("GET", "/contests/team/" + mine + "?points_required=true")["points"];
  };
  const Json scored = scores();
  double sum = 0;
  for (const Json& points : scored) sum += points.get<double>();
  EXPECT_NEAR(sum, place["points"].get<double>(), 0.01);
  const Json won = dana.Data("GET", "/contests/contest/" + id + "/team/" + mine + "/rewards?user_id=1");
  EXPECT_EQ(won["reward_status"], "PROCESSED");
  EXPECT_EQ(won["rewards"].empty(), place["rank"] > 3);
  EXPECT_EQ(dana.Coins(), coins + (won["rewards"].empty() ? 0 : won["rewards"][0]["count"].get<int>()));
  EXPECT_EQ(dana.Held(), held);

  // The captain scores twice: the same games, had she chosen her center in place of her point guard.
  server.Visit(
      [&](Database& db) { db.Run("update contest_team set captain = 'center' where id = ?", {mine}); });
  const Json otherwise = scores();
  EXPECT_GT(scored["pg_points"], 0);
  EXPECT_NEAR(scored["pg_points"].get<double>(), 2 * otherwise["pg_points"].get<double>(), 0.02);
  EXPECT_NEAR(otherwise["c_points"].get<double>(), 2 * scored["c_points"].get<double>(), 0.02);
}

TEST(Contests, ASeatIsHeldPaidAndGivenBack) {
  GameServer server(InMemory());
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
  const int before = joined();
  const Json team = dana.Team(contest, {"guard", "forward", "flex1", "flex2"});
  EXPECT_EQ(dana.Enter(team), 400) << "not without a seat";
  EXPECT_EQ(status("PUT", "coin-payment"), 400);
  EXPECT_EQ(status("PUT", "reserve?vip=False"), 200);
  EXPECT_EQ(dana.Contest("clash")["f_slots"], taken + 1);
  EXPECT_EQ(dana.Enter(team), 400) << "not without paying";
  EXPECT_EQ(status("PUT", "coin-payment"), 200);
  EXPECT_EQ(status("PUT", "coin-payment"), 200) << "paid once";
  EXPECT_EQ(dana.Coins(), coins - price);
  EXPECT_EQ(status("DELETE", "unreserve"), 200);
  EXPECT_EQ(dana.Coins(), coins);

  EXPECT_EQ(status("PUT", "reserve?vip=False"), 200);
  EXPECT_EQ(status("PUT", "coin-payment"), 200);
  EXPECT_EQ(dana.Enter(team), 200) << dana.text;
  EXPECT_EQ(dana.Coins(), coins - price);
  EXPECT_EQ(dana.Contest("clash")["f_slots"], taken + 1);

  // An entry for money wants the store's receipt, and a receipt is good for one.
  const Json gold = dana.Contest("gold");
  const Json receipt = {
      {"orderId", "order-7"}, {"productId", gold["bundle_name"]}, {"accountId", dana.Me()["user_id"]}};
  const auto pay = [&](const QByteArray& seal) {
    return dana.Ask("PUT", dana.Season(gold, "iap"),
                    {{"data", receipt}, {"signature", seal.toStdString()}})["status"];
  };
  EXPECT_EQ(dana.Status("PUT", dana.Season(gold, "reserve?vip=False")), 200);
  EXPECT_EQ(pay("made up"), 400);
  EXPECT_EQ(pay(SignReceipt(QByteArray::fromStdString(receipt.dump()), "secret")), 200);
  EXPECT_EQ(dana.Enter(dana.Team(gold, {"guard", "forward", "flex1", "flex2"})), 200) << dana.text;
  EXPECT_EQ(joined(), before + 2) << "they count for the badge";
}

TEST(Contests, NobodyPlaysAloneOrTwiceForFree) {
  GameServer server(InMemory());
  Coach dana(server);
  // She asks for no list.
  const QString today = QString::number(server.Now() / (24 * hour));
  const auto enter = [&](const QString& id, const char* favourite) {
    server.Visit([&](Database& db) {
      db.Run("update user set team_id = ? where id = ?", {favourite, std::stoi(dana.id)});
    });
    const Json contest = {{"contest_id", id.arg(today).toStdString()}, {"season_id", ""}};
    const int status = dana.Enter(dana.Team(contest, {"guard", "forward", "flex1", "flex2"}));
    EXPECT_TRUE(status != 200 || !dana.Board(contest)["other_users"].empty()) << qPrintable(id);
    return status;
  };
  EXPECT_EQ(enter("daily-%1", "3"), 200) << dana.text;
  EXPECT_EQ(enter("daily-%1", "3"), 400);
  EXPECT_EQ(enter("fans-%1-99", "99"), 404);
  EXPECT_EQ(enter("fans-%1-3", "3"), 200) << dana.text;
  EXPECT_EQ(enter("fans-%1-4", "4"), 400);
}

TEST(Contests, RefuseTeamsThatBreakTheRules) {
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
      {"a player twice", [](Json& team) { team["flex2"] = team["flex1"]; }, 400},
      {"a centre in front", [](Json& team) { std::swap(team["point_guard"], team["center"]); }, 400},
      {"somebody else's card", [](Json& team) { team["flex1"]["card_id"] = "100001"; }, 400},
      {"a contest of next year", [](Json& team) { team["contest_id"] = "quick-900000"; }, 404},
      {"a contest that has begun",
       [&](Json& team) {
         const std::string id = contest["contest_id"];
         team["contest_id"] = "quick-" + std::to_string(std::stoi(id.substr(6)) - 1);
       },
       400},
      {"a contest for members",
       [&](Json& team) { team["contest_id"] = dana.Contest("velvet")["contest_id"]; }, 403},
  };
  for (const auto& [what, change, status] : cases) {
    Json team = good;
    change(team);
    EXPECT_EQ(dana.Enter(team), status) << what << ' ' << dana.text;
  }
  // What counts is the card, not what the app says about it.
  server.Visit([](Database& db) { db.Run("update design set multiplier = 9"); });
  EXPECT_EQ(dana.Enter(good), 400) << "over the multiplier";
}

TEST(Contests, ANewOneBeginsEveryTenMinutes) {
  GameServer server(InMemory());
  Coach dana(server);
  const Json next = dana.Contest("pickup");
  const qint64 begins = next["freez_time"];
  const struct {
    qint64 left;
    std::vector<qint64> coming;
    bool isOnePlayed;
  } cases[] = {{8 * minute, {0}, true},
               {4 * minute, {0}, false},
               {2 * minute, {0, 10 * minute}, false},
               {-minute, {10 * minute}, true}};
  for (const auto& [left, coming, isOnePlayed] : cases) {
    dana.WaitFor(next, left);
    std::vector<qint64> found;
    bool isPlayed = false;
    qint64 last = 0;
    for (const Json& contest : dana.All()) {
      const qint64 time = contest["freez_time"];
      const bool isComing = contest["status"] == "SCHEDULED";
      EXPECT_TRUE(isComing ? last <= time : last > time || time > last - 24 * hour) << left;
      if (isComing) last = time;
      if (!Id(contest["contest_id"]).startsWith("pickup")) continue;
      isComing ? found.push_back(time - begins) : void(isPlayed = true);
    }
    EXPECT_EQ(found, coming) << left;
    EXPECT_EQ(isPlayed, isOnePlayed) << left;
  }

  // Whoever sees it can enter it, and with cards of every season.
  dana.WaitFor(next, -8 * minute);
  Json later;
  for (const Json& contest : dana.All()) {
    if (Id(contest["contest_id"]).startsWith("pickup")) later = contest;
  }
  ASSERT_EQ(later["freez_time"].get<qint64>(), begins + 20 * minute);
  EXPECT_TRUE(!later.contains("collections") && dana.Contest("quick").contains("collections"));
  Json team = dana.Team(later, {"guard", "forward", "center", "flex1"});
  QString old;
  server.Visit([&](Database& db) {
    old = db.Text(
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
  EXPECT_EQ(dana.Enter(team), 400) << "cards of this season only";
}

TEST(Contests, TheLastOnesGoWithoutAPrize) {
  GameServer server(InMemory());
  Coach dana(server);
  std::set<std::string> pictures;
  for (const Json& contest : dana.All()) {
    const size_t teams = dana.Board(contest)["other_users"].size();
    EXPECT_GE(teams, 1u) << contest["name"];
    EXPECT_LE(contest["c_rewards"].back()["rank_to"], teams) << contest["name"];
    if (const std::string banner = contest["banner_image"]; !banner.empty()) pictures.insert(banner);
  }
  ASSERT_EQ(pictures.size(), 1u);
  dana.Ask("GET", QString::fromStdString(*pictures.begin()).remove(server.Address()));
  EXPECT_TRUE(dana.text.starts_with("\x89PNG"));
  // What they play with stays free for trades.
  server.Visit([](Database& db) {
    EXPECT_EQ(db.Number("select count(*) from copy where locked_under = 'contest'"), 0);
  });
  // She has been here before, and has won.
  const Json over = dana.Mine("COMPLETED");
  ASSERT_GE(over.size(), 1u);
  const QString contest = "/contests/contest/" + Id(over[0]["contest_id"]);
  const Json team = dana.Data("GET", contest + "/teams")["teams"][0];
  const Json won = dana.Data("GET", contest + "/team/" + Id(team["team_id"]) + "/rewards?user_id=1");
  EXPECT_EQ(won["reward_status"], "PROCESSED");
  EXPECT_FALSE(won["rewards"].empty());
}

TEST(Contests, WhatIsPaidAndUnusedComesBackWhenTheGamesBegin) {
  GameServer server(InMemory());
  Coach dana(server);
  const Json clash = dana.Contest("clash"), gold = dana.Contest("gold");
  const auto reserve = [&](const Json& contest) -> Json {
    return dana.Data("PUT", dana.Season(contest, "reserve?vip=False"))["paid"];
  };
  const int coins = dana.Coins(), price = clash["coin_price"];
  EXPECT_EQ(reserve(clash), false);
  EXPECT_EQ(dana.Status("PUT", dana.Season(clash, "coin-payment")), 200);
  dana.WaitFor(clash, minute);
  EXPECT_EQ(reserve(clash), true);
  EXPECT_EQ(dana.Coins(), coins - price);
  dana.WaitFor(clash, 0);
  EXPECT_EQ(dana.Enter(dana.Team(clash, {"guard", "forward", "flex1", "flex2"})), 400) << "too late";
  EXPECT_EQ(dana.Coins(), coins);

  // A payment in money that arrives late buys the seat all the same, or gives back its worth.
  const auto pay = [&](const char* order) {
    const Json receipt = {{"orderId", order}, {"productId", gold["bundle_name"]}, {"accountId", dana.id}};
    const QByteArray seal = SignReceipt(QByteArray::fromStdString(receipt.dump()), "secret");
    return dana.Ask("PUT", dana.Season(gold, "iap"),
                    {{"data", receipt}, {"signature", seal.toStdString()}})["status"];
  };
  EXPECT_EQ(reserve(gold), false);
  server.Advance(20 * minute);
  EXPECT_EQ(pay("late"), 200);
  EXPECT_EQ(reserve(gold), true);
  EXPECT_EQ(pay("late"), 200) << "told twice, had once";
  EXPECT_EQ(dana.Enter(dana.Team(gold, {"guard", "forward", "flex1", "flex2"})), 200) << dana.text;
  EXPECT_EQ(reserve(gold), false) << "for a second team";
  dana.WaitFor(gold, -minute);
  EXPECT_EQ(dana.Coins(), coins);
  EXPECT_EQ(pay("too late"), 200);
  EXPECT_EQ(dana.Coins(), coins + 1000);
}

// Both have had a seat, so the guest's can't become the account's.
TEST(Contests, WhatAGuestIsOwedGoesToTheAccountThatHeHasJoined) {
  GameServer server(InMemory());
  Coach dana(server);
  const Json contest = dana.Contest("clash");
  Player guest{server};
  const Json id = guest.PlayAsGuest().Me()["user_id"];
  for (Player* player : {&guest, static_cast<Player*>(&dana)})
    EXPECT_EQ(player->Ask("PUT", dana.Season(contest, "reserve"))["status"], 200);
  EXPECT_EQ(guest.Ask("PUT", dana.Season(contest, "coin-payment"))["status"], 200);
  dana.Tell({{"kcolco6", guest.token}});

  const int coins = dana.Coins();
  dana.WaitFor(contest, -1);
  EXPECT_EQ(dana.Coins(), coins + 200);
  server.Visit([&](Database& db) {
    EXPECT_EQ(db.Number("select count(*) from note where user = ? and message like 'Your seat in%'",
                        {QString::fromStdString(dana.id)}),
              1);
  });

  // A film that he began as a guest.
  const Json proof = {{"orderId", "seen-1"}, {"productId", "ad-film-1"}, {"accountId", id}};
  const QByteArray seal = SignReceipt(QByteArray::fromStdString(proof.dump()), "secret");
  dana.Ask("POST", "/services/Ads", {{"data", proof}, {"signature", seal.toStdString()}});
  EXPECT_EQ(dana.Me()["videoAd_balence"], 30);
}

TEST(Contests, ATeamCanBeChangedByAUserWhoCouldNoLongerJoin) {
  GameServer server(InMemory());
  Coach dana(server);
  const auto become = [&](const char* sql) {
    server.Visit([&](Database& db) { db.Run(sql, {std::stoi(dana.id)}); });
  };
  for (const char* kind : {"velvet", "fans"}) {
    SCOPED_TRACE(kind);
    become("update user set vip_until = 4000000000, team_id = '3' where id = ?");
    const Json contest = dana.Contest(kind);
    for (const char* step : {"reserve?vip=False", "coin-payment"})
      dana.Ask("PUT", dana.Season(contest, step));
    Json team = dana.Team(contest, {"point_guard", "small_forward", "center", "flex1"});
    ASSERT_EQ(dana.Enter(team), 200) << dana.text;
    team["team_id"] =
        dana.Data("GET", "/contests/contest/" + Id(contest["contest_id"]) + "/teams")["teams"][0]["team_id"];

    become("update user set vip_until = 0, team_id = '5' where id = ?");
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
  EXPECT_TRUE(isFanCupOffered("3")) << "where the team is";
  EXPECT_FALSE(isFanCupOffered("5")) << "a second one would be refused";
}

TEST(Contests, AskedTwiceATeamIsInOnce) {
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

  // Whoever changes it finds the very cards that are in it.
  Json guard;
  server.Visit([&](Database& db) {
    db.Run(
        "insert into copy (card_meta_id, user, created) select card_meta_id, user, created from copy where "
        "id = ?",
        {Id(team["point_guard"]["card_id"])});
    guard = std::to_string(db.LastId());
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

TEST(Contests, TheLeaderboardComesInPages) {
  GameServer server(InMemory());
  Coach dana(server);
  const Json contest = dana.Contest("quick");
  ASSERT_EQ(dana.Enter(dana.Team(contest, {"guard", "forward", "flex1", "flex2"})), 200);
  server.Visit([&](Database& db) {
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

TEST(Contests, RivalsTalkAboutTheirs) {
  GameServer server(InMemory());
  Coach dana(server);
  const Json contest = dana.Contest("daily");
  const QString channel = Id(contest["contest_id"]);
  EXPECT_EQ(contest["chat"], true);
  const auto said = [&] {
    Json all;
    dana.Me();
    server.Visit([&](Database& db) {
      all = db.Rows(R"(select text, sender in (select user from contest_team where contest = ?1) as isRival
                       from message where channel = ?1 order by id)",
                    {channel});
    });
    return all;
  };
  const size_t before = said().size();
  EXPECT_EQ(before, 2u);
  server.Visit([&](Database& db) {
    const int me = std::stoi(dana.id);
    const qint64 now = server.Now() / 1000;
    KeepMessage(db, now, me, 0, channel, ChatText(db, now, me, 0, "Who wins tonight?"));
  });
  EXPECT_EQ(said().size(), before + 1);
  for (int i = 0; i < 2; ++i) {
    server.Advance((answerTime + 1) * 1000);
    const Json all = said();
    ASSERT_EQ(all.size(), before + 2) << "answered once";
    EXPECT_TRUE(all.back()["isRival"] == 1 && !Id(all.back()["text"]).contains('{' + QString("you")));
  }
}
