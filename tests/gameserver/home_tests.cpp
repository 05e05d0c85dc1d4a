#include <gtest/gtest.h>

#include "api/models/quest.h"
#include "engine/day.h"
#include "gameserver/activities.h"
#include "gameserver/home.h"
#include "gameserver/ledger.h"
#include "shell/icons.h"
#include "tests/api_client.h"

namespace {

// Sends a claim request twice, and checks that it gives exactly these rewards, and only once.
void ClaimOnce(ApiClient& client, const char* verb, const QString& path, const Json& rewards, int xp = 0) {
  auto expected = client.Belongings();
  for (const Json& reward : rewards) expected[reward["type"]] += reward["count"].get<int>();
  expected["xp"] += xp;
  for (int status : {200, 400}) {
    EXPECT_EQ(client.Ask(verb, path)["status"], status) << client.text;
    EXPECT_EQ(client.Belongings(), expected);
  }
}

}  // namespace

TEST(HomeServer, FreeGiftsAreReadyExactlyWhenTheCountdownEnds) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  const auto run = [&](const char* sql) { server.WithDatabase([&](Database& db) { db.Run(sql); }); };
  run("update user set coins = 100000, spins = 100");
  const auto isAccepted = [&](const char* verb, const char* path) {
    return client.Ask(verb, path)["status"] == 200;
  };
  const auto spin = [&] {
    client.Ask("POST", "/spin-wheel",
               {{"attributes", {{"section_no", 1}, {"vip", 0}, {"spin_wheel_id", "regular"}}}});
  };
  // Starts a new game and returns whether it was free.
  const auto isFreeGame = [&](const char* game) {
    run("update shot_game set claimed = 1");
    run("update mystery_game set ended = 1");
    const QString path = QString("/achievements-host/achievements/mobile/api/user-") + game;
    const QString id = Id(client.Data("GET", path)["_id"]);
    const int coins = client.Coins();
    EXPECT_EQ(client.Ask("PUT", path + '/' + id + "/pay")["status"], 200) << client.text;
    return client.Coins() == coins;
  };
  const auto secondsUntil = [&](const Json& time) { return time.get<qint64>() - server.Now() / 1000; };
  spin();
  server.Advance(24 * 3600 * 1000);

  const struct {
    const char* what;
    int hours;
    std::function<bool()> get;
    std::function<qint64()> secondsLeft;
  } gifts[] = {
      {"daily coins", 20, [&] { return isAccepted("POST", "/inventory/v6/user/rewards"); },
       [&] { return secondsUntil(client.Data("GET", "/inventory/v6/user/rewards")["expires_at"]); }},
      {"free pack", 8, [&] { return isAccepted("POST", "/user/v3/reward-pack"); },
       [&] {
         const Json wait = client.Data("GET", "/user/v3/reward-pack"), &parts = wait["remaining_hours"];
         EXPECT_EQ(wait["t"],
                   parts["h"].get<int>() * 3600 + parts["m"].get<int>() * 60 + parts["s"].get<int>());
         return wait["t"].get<qint64>();
       }},
      {"covers", 4, [&] { return isAccepted("GET", "/covers-claim"); },
       [&] { return client.Data("GET", "/covers-store")["freeTime"].get<qint64>() / 1000; }},
      {"spin", 20,
       [&] {
         const bool isFree = isAccepted("POST", "/spin-free");
         spin();  // the wait for the next free spin starts with the first spin; further spins don't extend it
         return isFree;
       },
       [&] { return secondsUntil(client.Data("GET", "/spin-wheel")["userSpinInfo"]["next_spin_time"]); }},
      {"ball game", 8, [&] { return isFreeGame("kick-tac-toe"); },
       [&] {
         return secondsUntil(
             client
                 .Data("GET",
                       "/achievements-host/achievements/mobile/api/user-kick-tac-toe")["next_free_game"]
                 .get<qint64>() /
             1000);
       }},
      {"mystery boxes", 20, [&] { return isFreeGame("mystery-game"); },
       [&] {
         const Json status = client.Data("GET", "/achievements-host/v3/user-mystery-game/status");
         EXPECT_EQ(status["free_game"], secondsUntil(status["free_game_time"]) <= 0);
         return secondsUntil(status["free_game_time"]);
       }},
  };
  for (const auto& [what, hours, get, secondsLeft] : gifts) {
    SCOPED_TRACE(what);
    EXPECT_TRUE(get());
    for (int i = 0; i < 2; ++i) {
      EXPECT_EQ(secondsLeft(), hours * 3600);
      EXPECT_FALSE(get());
      server.Advance((hours * 3600 - 1) * 1000);
      EXPECT_EQ(secondsLeft(), 1);
      EXPECT_FALSE(get());
      server.Advance(1000);
      EXPECT_EQ(secondsLeft(), 0);
      EXPECT_TRUE(get());
    }
  }
  client.PlayAsGuest("somebody else");
  for (const auto& gift : gifts) EXPECT_EQ(gift.get(), gift.what != std::string("spin")) << gift.what;
}

TEST(HomeServer, QuestsAndBadgesGrantTheAdvertisedRewards) {
  GameServer server(InMemory());
  ApiClient client{server};
  const int id = std::stoi(client.PlayAsGuest().Me()["user_id"].get<std::string>());
  // Pretends that the user has done only this activity, such as opening packs.
  const auto recordActivity = [&](const Json& activity, int times, int daysAgo = 0) {
    server.WithDatabase([&](Database& db) {
      db.Run("delete from done");
      ServerCall call{.db = db, .now = server.Now() / 1000};
      RecordActivity(call, id, Id(activity), times);
      db.Run("update done set day = day - ?", {daysAgo});
    });
  };
  server.WithDatabase([](Database& db) { db.Run("update user set level = 50"); });
  EXPECT_EQ(client.Data("GET", "/quests").size(), 5u) << "guests can't post a trade";
  client.Tell({{"source", "Email"}});

  std::set<Json> questIds;
  for (int day = 0; day < 2; ++day) {
    const Json quests = client.Data("GET", "/quests");
    EXPECT_EQ(quests.size(), 6u);
    for (size_t i = 0; i < quests.size(); ++i) {
      const Json& quest = quests[i];
      SCOPED_TRACE(quest["quest_id"]);
      const QString activity = Id(quest["activity"]);
      EXPECT_FALSE(Icons::GetModuleSprite(activity).IsNull()) << "add its picture to shell/icons.cpp";
      EXPECT_TRUE(activity.contains("trade") ||
                  QuestData{.activity = activity}.Type() != QuestType::TradeParticipate)
          << "GO opens the trades; add the right type to api/models/quest.cpp";
      const int target = quest["activity_count"];
      const QString path = "/quests/" + Id(quest["quest_id"]) + "/claim";
      const auto shown = [&] { return client.Data("GET", "/quests")[i]; };
      EXPECT_TRUE(questIds.insert(quest["quest_id"]).second);
      EXPECT_EQ(quest["claimed"], false);
      recordActivity(quest["activity"], target - 1, 1);
      EXPECT_EQ(shown()["u_activity_count"], 0) << "done yesterday";
      recordActivity(quest["activity"], target - 1);
      EXPECT_EQ(shown()["enabled"], false);
      EXPECT_EQ(client.Ask("GET", path)["status"], 400);
      recordActivity(quest["activity"], target);
      EXPECT_EQ(shown()["u_activity_count"], target);
      EXPECT_EQ(shown()["enabled"], true);
      ClaimOnce(client, "GET", path, quest["reward_settings"]);
      EXPECT_EQ(shown()["claimed"], true);
    }
    server.Advance(24 * 3600 * 1000);
  }

  int badges = 0;
  const Json goals = client.Data("GET", "/achievements")["achievements"];
  for (size_t i = 0; i < goals.size(); ++i) {
    Json activity = goals[i]["activity"];
    if (activity == "contest_total_count") activity = "contest_paid_count";
    // tests all tiers of the first goal, but only the first tier of each other goal
    for (size_t j = 0; j < (i ? 1 : goals[i]["tiers"].size()); ++j) {
      const Json& tier = goals[i]["tiers"][j];
      SCOPED_TRACE(tier["name"]);
      const int target = tier["activity_count"];
      const QString path =
          "/achievements/" + Id(goals[i]["_id"]) + "/tier/" + Id(tier["tier_type"]) + "/claim";
      const auto shown = [&] { return client.Data("GET", "/achievements")["achievements"][i]["tiers"][j]; };
      recordActivity(activity, target - 1, 100);
      EXPECT_EQ(shown()["enabled"], false);
      EXPECT_EQ(client.Ask("PUT", path)["status"], 400);
      recordActivity(activity, target, 100);
      EXPECT_EQ(shown()["enabled"], true);
      EXPECT_EQ(shown()["u_activity_count"], target);
      ClaimOnce(client, "PUT", path, tier["reward_settings"]);
      EXPECT_EQ(shown()["claimed"], true);
      EXPECT_EQ(client.Me()["badge_count"], ++badges);
      recordActivity(activity, target + 1, 100);
      EXPECT_EQ(shown()["u_activity_count"], target) << "the progress doesn't exceed the target";
    }
  }
}

TEST(HomeServer, UsersLevelUpAtTheRequiredXP) {
  GameServer server(InMemory());
  ApiClient client{server};
  const int id = std::stoi(client.PlayAsGuest().Me()["user_id"].get<std::string>());
  const Json levels = client.Data("GET", "/catalogue/levels");
  EXPECT_EQ(levels[1]["start_xp"], 100);
  EXPECT_EQ(levels.size(), 50u);
  server.WithDatabase([&](Database& db) {
    ServerCall call{.db = db, .now = 0};
    for (const Json& level : levels)
      for (const char* xp : {"start_xp", "end_xp"}) {
        db.Run("update user set level = 1, xp = ? where id = ?", {level[xp].get<int>() - 1, id});
        Give(call, id, "xp", 1);
        EXPECT_EQ(db.Number("select level from user where id = ?", {id}), level["level_number"]) << xp;
      }
    Give(call, id, "xp", 1000000);
    EXPECT_EQ(db.Number("select level from user where id = ?", {id}), 50) << "the highest level";
  });

  const Json modules = client.Data("GET", "/modules");
  for (const Json& module : modules["modules"]) {
    const int level = module["level"];
    const auto claim = [&](int reached) {
      server.WithDatabase([&](Database& db) { db.Run("update user set level = ?", {reached}); });
      return client.Ask("PUT", "/user-details/updateInfo",
                        {{"attributes", {{"module_locked", module["mod_id"]}}}})["status"];
    };
    const auto isClaimed = [&] {
      const Json claimed = client.Me()["modules_claimed"];
      return std::ranges::find(claimed, module["mod_id"]) != claimed.end();
    };
    EXPECT_EQ(claim(level - 1), 400) << module;
    EXPECT_FALSE(isClaimed());
    EXPECT_EQ(claim(level), 200) << module;
    EXPECT_TRUE(isClaimed());
  }
}

TEST(HomeServer, UsersReceiveDailyCoinsAndFreePacksWhenDue) {
  GameServer server(InMemory());
  ApiClient client{server};
  const int coins = client.PlayAsGuest().Coins();
  const auto claim = [&] {
    return client.Ask("POST", "/inventory/v6/user/rewards", {{"attributes", {{"timeZone", "00:00:00"}}}});
  };
  const Json given = claim();
  EXPECT_EQ(client.Coins(), coins + std::stoi(given["data"]["coins"].get<std::string>()));
  EXPECT_EQ(claim()["status"], 400);
  const Json free = client.Data("POST", "/user/v3/reward-pack");
  EXPECT_EQ(free["cards"].size(), client.Me()["score"]["cards"]);
  EXPECT_GT(client.Ask("GET", "/user/v3/reward-pack")["data"]["t"], 0);
  EXPECT_EQ(client.Ask("POST", "/user/v3/reward-pack")["status"], 400);

  server.Advance((given["data"]["expires_at"].get<qint64>() + 1) * 1000 - server.Now());
  EXPECT_EQ(claim()["status"], 200);
  EXPECT_EQ(client.Ask("POST", "/user/v3/reward-pack")["status"], 200);
}

TEST(HomeServer, FirstFreePackIncludesAPlayerFromTheUsersFavoriteTeam) {
  GameServer server(InMemory());
  ApiClient client{server};
  for (const char* team : {"1", "7", "14", "", "no team"}) {
    client.PlayAsGuest((std::string("fan of ") + team).c_str()).Tell({{"team_id", team}});
    const Json cards = client.Data("POST", "/user/v3/reward-pack")["cards"];
    EXPECT_EQ(cards.size(), 3u);
    EXPECT_NE(cards.back()["kind"], "base") << "the best card comes last";
    if (QString(team).toInt()) {
      EXPECT_TRUE(std::ranges::any_of(cards, [&](const Json& card) {
        return Number(card, "team_id") == QString(team).toInt();
      })) << team;
    }
  }
}

// If the VIP time ends just after the daily coins become ready, the coins include the VIP bonus, even if the
// user claims them half an hour later.
TEST(HomeServer, DailyCoinsKeepTheirVIPBonusAfterVIPAccessExpires) {
  GameServer server(InMemory());
  const char call[] = "/inventory/v6/user/rewards";
  for (const bool isVip : {true, false}) {
    ApiClient client{server};
    const int coins = client.PlayAsGuest(isVip ? "VIP" : "guest").Coins();
    EXPECT_EQ(client.Data("POST", call)["coins"], "250");
    server.WithDatabase([&](Database& db) {
      db.Run("update user set vip_until = now() + ?, vip_multiplier = 2 where source = 'Guest'",
             {kDailyWait + isVip});
    });
    server.Advance((kDailyWait + 1800) * 1000);
    EXPECT_EQ(client.Data("GET", call)["multiplier"], isVip ? 2 : 1);
    client.Ask("POST", call);
    EXPECT_EQ(client.Coins(), coins + 250 + (isVip ? 500 : 250));
    EXPECT_EQ(client.Data("GET", call)["multiplier"], 1) << "the next coins aren't multiplied";
  }
}

TEST(HomeServer, CompletedQuestsStayInTheListUntilTheyAreClaimed) {
  GameServer server(InMemory());
  ApiClient client{server};
  // The demo account has posted an open trade today.
  for (const Json& quest : client.PlayAsDemo().Data("GET", "/quests"))
    EXPECT_EQ(quest["enabled"], quest["activity"] == "open_trade_participate");

  client.PlayAsGuest();
  const auto openPacks = [&] {
    server.WithDatabase([&](Database& db) {
      db.Run("insert into done select max(id), 'pack', ?, 3 from user",
             {Day::Of(server.Now() / 1000).number});
    });
  };
  const auto shown = [&] { return client.Data("GET", "/quests")[0]; };
  const auto claim = [&](const Json& quest) {
    return client.Ask("GET", "/quests/" + Id(quest["quest_id"]) + "/claim")["status"];
  };
  openPacks();
  const Json first = shown();
  for (int day = 0; day < 4; ++day) {
    server.Advance(24 * 3600 * 1000);
    if (day != 1) openPacks();
    EXPECT_EQ(shown(), first);
  }
  // Returns how many quests the user can claim, one after the other.
  const auto claimAll = [&] {
    const int coins = client.Coins();
    int count = 0;
    for (Json quest = shown(); quest["enabled"] == true && quest["claimed"] == false; quest = shown()) {
      EXPECT_EQ(claim(quest), 200);
      EXPECT_EQ(claim(quest), 400);
      ++count;
    }
    EXPECT_EQ(client.Coins(), coins + 200 * count);
    return count;
  };
  EXPECT_EQ(claimAll(), 4);
  EXPECT_GT(shown()["e_date"], server.Now()) << "today's quest comes last";

  // Users of an older game may have completed hundreds of quests without claiming any.
  client.PlayAsGuest("old guest");
  server.WithDatabase([&](Database& db) {
    db.Run(R"(with recursive n(i) as (select 1 union all select i + 1 from n where i < 400)
              insert into done select (select max(id) from user), 'pack', ? - i, 3 from n)",
           {Day::Of(server.Now() / 1000).number});
  });
  EXPECT_EQ(claimAll(), 30);
}

TEST(HomeServer, EarnedRewardsCanBeClaimedOnlyOnce) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  const auto claimBadge = [&] {
    return client.Ask("PUT", "/achievements/collector/tier/bronze/claim")["status"];
  };
  EXPECT_EQ(claimBadge(), 400);
  for (int i = 0; i < 3; ++i) client.BuyRookiePack();
  EXPECT_EQ(claimBadge(), 400) << "the packs aren't opened yet";
  Json packs;
  for (const Json& pack : client.Data("GET", "/inventory/v2/user/packs?t=0&l=100"))
    packs.push_back(pack["pack_id"]);
  client.Ask("PUT", "/inventory/v3/user/packs", {{"attributes", {{"is_opened", 1}, {"pack_ids", packs}}}});
  EXPECT_EQ(claimBadge(), 200);
  EXPECT_EQ(claimBadge(), 400);
  EXPECT_EQ(client.Me()["badge_count"], 1);

  const auto quests = [&](int level) {
    server.WithDatabase(
        [&](Database& db) { db.Run("update user set level = ? where source = 'Guest'", {level}); });
    return client.Data("GET", "/quests").size();
  };
  const int level = client.Me()["score"]["level"];
  EXPECT_EQ(quests(4), quests(3) + 1) << "level 4 unlocks the card hunt";
  quests(level);

  int claimable = 0;
  for (const Json& quest : client.Data("GET", "/quests")) {
    const int status = quest["enabled"] ? 200 : 400;
    claimable += quest["enabled"].get<bool>();
    const QString address = "/quests/" + Id(quest["quest_id"]) + "/claim";
    EXPECT_EQ(client.Ask("GET", address)["status"], status);
    EXPECT_EQ(client.Ask("GET", address)["status"], 400);
  }
  EXPECT_EQ(claimable, 1);
  EXPECT_EQ(client.Me()["score"]["level"], 2)
      << "packs, a quest and a badge earn more than the 100 XP of level 2";

  // A streak has seven days, and each day's reward can be claimed once. After a missed day, the streak starts
  // over.
  for (int day = 1; day <= 7; ++day) {
    const Json days = client.Data("GET", "/streaks");
    for (int i = 1; i <= 7; ++i) {
      EXPECT_EQ(days[i - 1]["enabled"], i <= day);
      EXPECT_EQ(days[i - 1]["claimed"], i < day);
    }
    EXPECT_EQ(client.Ask("GET", QString("/streaks/%1/claim").arg(day + 1))["status"], 400)
        << "tomorrow's reward";
    const Json& rewards = days[day - 1]["rewards"];
    ClaimOnce(client, "GET", QString("/streaks/%1/claim").arg(day), rewards,
              rewards[0]["type"] == "packs" ? 20 : 0);  // XP for opening the pack
    server.Advance(86400 * 1000);
  }
  const auto streak = [&] { return client.Data("GET", "/streaks"); };
  const auto hasRestarted = [&] {
    const Json days = streak();
    return days[0]["enabled"] && !days[0]["claimed"] && !days[1]["enabled"];
  };
  EXPECT_TRUE(hasRestarted()) << "on the eighth day";
  EXPECT_EQ(client.Ask("GET", "/streaks/1/claim")["status"], 200);
  server.Advance(2 * 86400 * 1000);
  EXPECT_TRUE(hasRestarted()) << "after a missed day";

  // The seventh day's reward can still be claimed days later.
  for (int day = 2; day <= 7; ++day) {
    server.Advance(86400 * 1000);
    client.Me();
  }
  server.Advance(3 * 86400 * 1000);
  EXPECT_TRUE(streak()[6]["enabled"] && !streak()[6]["claimed"]);
  EXPECT_EQ(client.Ask("GET", "/streaks/7/claim")["status"], 200);
  EXPECT_TRUE(hasRestarted());
}
