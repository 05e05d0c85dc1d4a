#include <gtest/gtest.h>

#include "api/server_clock.h"
#include "app/hand.h"
#include "gameserver/battle_room.h"
#include "gameserver/pack_wars.h"
#include "packwars/nick_names.h"
#include "tests/fighter.h"
#include "tests/test_server.h"

namespace {

using Phase = Battle::Phase;

struct Arena {
  Arena() {
    hand.countStuckRequests = [this] { return server.CountHanging(); };
    ServerClock::Set(server.Now());
    ann.Buy();
    bob.Buy();
  }
  // Makes a collector (a simulated user) available as Ann's opponent.
  void ScheduleCollector() {
    server.WithDatabase(
        [&](Database& db) { db.Run("replace into battle_arrival values (?, now() - 1)", {ann.id}); });
  }
  void Meet() {
    ann.Enter();
    hand.Wait(2);
    bob.Enter();
    hand.Wait(3);
    ASSERT_TRUE(ann.battle && bob.battle);
  }

  Hand hand;
  TestServer server{InMemory()};
  Fighter ann{server, "Ann"}, bob{server, "Bob"};
};

}  // namespace

TEST(BattleRoom, TwoUsersCanPlayAFullBattle) {
  Arena arena;
  auto& [hand, server, ann, bob] = arena;
  Fighter eve(server, "Eve"), dan(server, "Dan");
  eve.Buy("5903");
  dan.Buy();
  server.WithDatabase([&](Database& db) {
    db.Run("insert into block values (?1, ?2, 0), (?3, ?1, 0)", {dan.id, ann.id, bob.id});
  });
  for (Fighter* other : {&eve, &dan}) {
    other->Enter();
    hand.Wait(2);
  }
  arena.Meet();
  EXPECT_FALSE(eve.battle) << "Eve has a different kind of pack";
  EXPECT_FALSE(dan.battle) << "Dan has blocked Ann, and Bob has blocked Dan";
  EXPECT_EQ(ann.opponent["Nickname"], "Bob");
  EXPECT_EQ(bob.opponent["UserId"], ann.id.toStdString());
  hand.Wait(60);
  EXPECT_EQ(ann.refused + bob.refused, QStringList());
  for (Fighter* user : {&ann, &bob}) {
    ASSERT_EQ(user->battle->GetPhase(), Phase::Over);
    EXPECT_FALSE(user->isRivalGone);
    const Json summary = user->Summary();
    ASSERT_EQ(summary["cards_distributed"].size(), 5u);
    for (size_t i = 0; i < 5; ++i) {
      const TurnDetails& round = user->battle->Details().rounds[i];
      const Json& record = summary["cards_distributed"][i];
      const QString winner = Id(record["wid"]);
      EXPECT_EQ(winner, round.gameStatus == EBattleStatus::Draw  ? "0"
                        : round.gameStatus == EBattleStatus::Won ? user->id
                                                                 : (user == &ann ? bob.id : ann.id));
      EXPECT_EQ(record["aone"], NameOf(round.parameter_1).toStdString());
      EXPECT_EQ(record["atwo"], NameOf(round.parameter_2).toStdString());
      const auto sum = [&](const std::string& side) {
        return int(record[side + "aone_v"]) + int(record[side + "atwo_v"]);
      };
      EXPECT_EQ(sum("w_"), std::max(round.PlayerSum(), round.OpponentSum()));
      EXPECT_EQ(sum("l_"), std::min(round.PlayerSum(), round.OpponentSum()));
      // The winner of the round owns both cards. After a tie, each user keeps their own card.
      server.WithDatabase([&](Database& db) {
        const auto owner = [&](const char* card) {
          return db.Text("select user from copy where id = ?", {Id(record[card])});
        };
        const QString opponentId = user == &ann ? bob.id : ann.id;
        EXPECT_EQ(owner("w_cid"), winner == "0" ? user->id : winner);
        EXPECT_EQ(owner("l_cid"), winner == "0" ? opponentId : winner);
      });
    }
    const int lead = user->battle->Details().Count(EBattleStatus::Won) -
                     user->battle->Details().Count(EBattleStatus::Loss);
    const Json stats = user->api.Data("GET", "/battle-history")["battle"];
    EXPECT_EQ(stats["b_cnt"], 1);
    EXPECT_EQ(stats["wins"], int(lead > 0));
    EXPECT_EQ(stats["d_cnt"], int(lead == 0));
    EXPECT_EQ(stats["pnt"], lead > 0 ? 3 : int(lead == 0));
    EXPECT_EQ(stats["w_p"], lead > 0 ? 100 : 0);
    EXPECT_EQ(user->api.Data("GET", "/quests")[0]["u_activity_count"], 1) << "packs opened";
  }
}

TEST(Battles, LeaderboardsSortByPointsOrWinPercentage) {
  GameServer server(InMemory());
  ApiClient ann{server};
  ann.PlayAsGuest();
  server.WithDatabase([](Database& db) {
    db.RunScript(R"(
      insert into user (created, nick_name) values (now(), 'Ada'), (now(), 'Bea'), (now(), 'Cleo'), (now(), 'Dee');
      insert into warrior select id, 400, 0, 100 from user where nick_name = 'Ada';
      insert into warrior select id, 300, 100, 400 from user where nick_name = 'Bea';
      insert into warrior select id, 500, 900, 0 from user where nick_name = 'Cleo';
      insert into warrior select id, 5, 3, 0 from user where nick_name = 'Dee')");
  });
  const auto ranking = [&](const char* list) {
    QStringList rows;
    for (const Json& row : ann.Data("GET", QString(list) + "?p=0&l=50")) {
      const Json& figures = row["battle"];
      if (!QStringList{"Ada", "Bea", "Cleo", "Dee"}.contains(Id(row["nick_name"]))) continue;
      rows
          << QString("%1 %2 %3%").arg(Id(row["nick_name"])).arg(int(figures["pnt"])).arg(int(figures["w_p"]));
    }
    return rows.join(", ");
  };
  EXPECT_EQ(ranking("/battle-leaders"), "Cleo 1500 36%, Ada 1300 100%, Bea 1300 75%, Dee 15 62%");
  // Users with fewer than ten battles are listed last.
  EXPECT_EQ(ranking("/battle-win-leaders"), "Ada 1300 100%, Bea 1300 75%, Cleo 1500 36%, Dee 15 62%");
}

// Collectors (simulated users) go on playing, but don't get far ahead while the user is away.
TEST(Battles, UsersMustKeepPlayingToStayAheadInTheRanking) {
  GameServer server(InMemory());
  ApiClient ann{server};
  const int id = std::stoi(Id(ann.PlayAsGuest().Me()["user_id"]).toStdString());
  server.WithDatabase([&](Database& db) { db.Run("insert into warrior values (?, 0, 0, 0)", {id}); });
  // Returns Ann's rank after a month in which she has played this many battles every five days.
  const auto rankAfterAMonth = [&](int won, int lost) {
    for (int i = 0; i < 6; ++i) {
      server.WithDatabase([&](Database& db) {
        db.Run("update warrior set won = won + ?, lost = lost + ? where user = ?", {won, lost, id});
      });
      server.Advance(5 * 86400'000);
      ann.Data("GET", "/battle-history");
    }
    return int(ann.Data("GET", "/battle-history")["battle"]["rnk"]);
  };
  const int initial = ann.Data("GET", "/battle-history")["battle"]["rnk"], casual = rankAfterAMonth(4, 1),
            eager = rankAfterAMonth(9, 6), idle = rankAfterAMonth(0, 0);
  EXPECT_LT(casual, initial - 5);
  EXPECT_LT(eager, casual);
  EXPECT_GT(eager, 3);
  EXPECT_GT(idle, eager + 2);

  const auto mostBattles = [&] {
    const Json leader = ann.Data("GET", "/battle-leaders?p=0&l=1")[0];
    return int(leader["battle"]["b_cnt"]);
  };
  const int before = mostBattles();
  server.Advance(300 * 86400'000ll);
  EXPECT_LT(mostBattles(), before + 40);
  EXPECT_GT(mostBattles(), before);
}

TEST(BattlePacks, UsersCanClaimAFreePackEveryFourHours) {
  GameServer server(InMemory());
  ApiClient ann{server};
  ann.PlayAsGuest();
  const auto claim = [&] {
    return ann.Ask("POST", "/battle-free-pack", {{"attributes", {{"item_id", "5901"}}}})["status"];
  };
  for (int times = 0; times < 2; ++times) {
    EXPECT_EQ(claim(), 200) << ann.text;
    EXPECT_EQ(claim(), 400);
    server.Advance((4 * 3600 - 20) * 1000);
    EXPECT_EQ(claim(), 400);
    server.Advance(20000);
  }
}

// All cards have the same values, so the battle is a tie. The server finishes an abandoned battle after 90
// seconds, or after a whole day if it's the user's first battle.
TEST(Battles, EndAfterATimeoutIfAbandoned) {
  for (const auto& [isFirst, seconds] : {std::pair(false, 90), {true, 86400}}) {
    GameServer server(InMemory());
    Fighter ann(server, "Ann");
    server.WithDatabase([&](Database& db) {
      db.Run("update user set is_pack_battle = ? where id = ?", {!isFirst, ann.id});
      db.Run("update design set speed = 5, skill = 5, power = 5, hands = 5, strength = 5");
    });
    ann.Buy();
    const Json created =
        ann.api.Data("POST", "/battle-create",
                     {{"attributes", {{"uopid", ann.pack["pack_id"]}, {"uoid", ann.id.toStdString()}}}});
    ann.battleId = Id(created["battle_info"]["_id"]);
    server.Advance((seconds - 20) * 1000);
    EXPECT_EQ(ann.Summary()["status"], "running") << isFirst;
    // Playing a round restarts the timeout.
    const Json cards = ann.api.Data("GET", "/battle-cards/" + ann.battleId)["cards"];
    EXPECT_EQ(ann.api.Status("PUT", "/battle-exchange/" + ann.battleId,
                             {{"uocid", cards["user_one_cards"][0]["card_id"]},
                              {"utcid", cards["user_two_cards"][0]["card_id"]},
                              {"aone", "speed"},
                              {"atwo", "skill"},
                              {"round", 1}}),
              200);
    server.Advance((seconds - 20) * 1000);
    EXPECT_EQ(ann.Summary()["status"], "running") << isFirst;
    server.Advance(20000);
    EXPECT_EQ(ann.Summary()["status"], "ended") << isFirst;
    EXPECT_EQ(ann.Summary()["cards_distributed"].size(), 5u);
    const Json figures = ann.api.Data("GET", "/battle-history")["battle"];
    EXPECT_TRUE(figures["b_cnt"] == 1 && figures["d_cnt"] == 1 && figures["pnt"] == 1) << figures;
  }
}

// No matter who leaves, when or how, the opponent can finish the battle, and both users get the same result.
TEST(BattleRoom, UsersCanFinishABattleAfterTheirOpponentLeaves) {
  enum Exit { Disconnects, StopsSending, StopsPlaying };
  const struct {
    const char* what;
    bool isMaster;
    Exit exit;
    int after;  // seconds from the start of the battle until the user leaves
  } cases[] = {
      {"the master disconnects while leading a round", true, Disconnects, 0},
      {"the guest disconnects", false, Disconnects, 8},
      {"the master stops sending", true, StopsSending, 8},
      {"the guest stops sending", false, StopsSending, 0},
      {"the master plays no card", true, StopsPlaying, 8},
      {"the guest plays no card", false, StopsPlaying, 0},
  };
  for (const auto& [what, isMaster, exit, after] : cases) {
    Arena arena;
    auto& [hand, server, ann, bob] = arena;
    arena.Meet();
    Fighter &leaver = isMaster ? ann : bob, &remaining = isMaster ? bob : ann;
    hand.Wait(after);
    leaver.isAsleep = true;
    if (exit == Disconnects) leaver.line.Close();
    if (exit == StopsSending) server.BreakConnections(Fault::Hang, leaver.id.toInt());
    hand.Wait(5 * 25);
    EXPECT_TRUE(remaining.isRivalGone) << what;
    EXPECT_EQ(remaining.battle->GetPhase(), Phase::Over) << what;
    EXPECT_EQ(remaining.refused, QStringList()) << what;
    const Json summary = remaining.Summary();
    EXPECT_EQ(summary["status"], "ended") << what;
    leaver.battleId = remaining.battleId;
    EXPECT_EQ(leaver.Summary()["cards_distributed"].size(), 5u) << what;
    server.EndFaults();
  }
}

TEST(BattleRoom, OpponentsWhoNeverJoinKeepTheirPack) {
  Arena arena;
  auto& [hand, server, ann, bob] = arena;
  bob.isAsleep = true;
  arena.Meet();
  hand.Wait(5 * 25);
  ASSERT_EQ(ann.battle->GetPhase(), Phase::Over);
  EXPECT_EQ(ann.Summary()["status"], "ended");
  server.WithDatabase([&](Database& db) {
    const int pack = Id(bob.pack["pack_id"]).toInt();
    EXPECT_EQ(db.Number("select count(*) from copy where pack = ? and user = 0", {pack}), 5);
    EXPECT_EQ(db.Number("select opened from pack where id = ?", {pack}), 0);
    // Bob's pack is still unopened and keeps its cards, so Ann gets new copies of the cards that she won.
    EXPECT_EQ(db.Number("select count(*) from copy where user = ?", {ann.id}),
              5 + ann.battle->Details().Count(EBattleStatus::Won));
    EXPECT_EQ(db.Number("select count(*) from warrior where user = ?", {bob.id}), 0);
  });
}

TEST(BattleRoom, ATimeoutDoesNotShortenTheOpponentsTurn) {
  Arena arena;
  auto& [hand, server, ann, bob] = arena;
  ann.plays = bob.plays = false;
  arena.Meet();
  // Ann's time runs out, so a card is played for her.
  hand.Wait(Battle::kIntroduction + Battle::kTurn + Battle::kGrace);
  ASSERT_TRUE(bob.battle->IsMyTurn());
  ann.Say({{"ask", true}});
  hand.Wait(2);
  EXPECT_FALSE(ann.isRivalGone || bob.isOut);
}

TEST(BattleRoom, RejectsForgedRequests) {
  Arena arena;
  auto& [hand, server, ann, bob] = arena;
  bob.plays = false;
  arena.Meet();
  hand.Wait(1);
  const QString bobsCard = bob.battle->Hand()[0].card_id, annsCard = bob.battle->OpponentHand()[0].card_id;
  const auto round = [&](const QString& own, const QString& other) {
    return Json{{"uocid", own.toStdString()},
                {"utcid", other.toStdString()},
                {"aone", "speed"},
                {"atwo", "skill"},
                {"round", 1}};
  };
  EXPECT_NE(bob.api.Status("PUT", "/battle-exchange/" + bob.battleId, round(bobsCard, annsCard)), 200)
      << "only the master can report rounds";
  EXPECT_NE(ann.api.Status("PUT", "/battle-exchange/" + ann.battleId, round(annsCard, bobsCard)), 200)
      << "Bob hasn't played yet";
  EXPECT_EQ(bob.api.Status("PUT", "/battle-update",
                           {{"battle_id", bob.battleId.toStdString()}, {"status", "ended"}}),
            200);
  EXPECT_NE(ann.Summary()["status"], "ended") << "Bob can only leave the battle";

  Fighter eve(server, "Eve");
  eve.pack = ann.pack;
  eve.Enter();
  hand.Wait(2);
  EXPECT_EQ(eve.refused.size(), 1) << "the pack belongs to Ann";
  EXPECT_FALSE(eve.battle);
  eve.Buy();
  EXPECT_NE(eve.api.Status("POST", "/battle-create",
                           {{"uopid", eve.pack["pack_id"]},
                            {"uoid", eve.id.toStdString()},
                            {"utpid", bob.pack["pack_id"]},
                            {"utid", bob.id.toStdString()}}),
            200)
      << "Eve and Bob haven't met";
}

// If no other user is available, the opponent is a collector (a simulated user), who enters the battle room
// before or after the user.
TEST(BattleRoom, ASimulatedOpponentJoinsIfNobodyElseDoes) {
  for (const bool isFirst : {false, true}) {
    Arena arena;
    auto& [hand, server, ann, bob] = arena;
    if (isFirst) arena.ScheduleCollector();
    const qint64 onlyUnblocked = server.WithDatabase([&](Database& db) {
      db.Run("insert into block select ?, id, 0 from collector where id <> (select max(id) from collector)",
             {ann.id});
      return db.Number("select max(id) from collector", {});
    });
    ann.Enter();
    hand.Wait(3);
    EXPECT_EQ(ann.battle.has_value(), isFirst);
    arena.ScheduleCollector();
    hand.Wait(3);
    ASSERT_TRUE(ann.battle);
    EXPECT_EQ(ann.battle->GetRole(), isFirst ? Battle::Role::Guest : Battle::Role::Master);
    EXPECT_EQ(ann.opponent["UserId"], std::to_string(onlyUnblocked));
    hand.Wait(120);
    EXPECT_EQ(ann.battle->GetPhase(), Phase::Over);
    EXPECT_FALSE(ann.isRivalGone);
    EXPECT_EQ(ann.refused, QStringList());
    EXPECT_EQ(ann.Summary()["cards_distributed"].size(), 5u);
  }
}

// The app makes up an opponent if the server can't find one.
TEST(BattleRoom, MadeUpOpponentsDontShareANameWithACollector) {
  GameServer server{InMemory()};
  const QStringList collectors = server.WithDatabase([&](Database& db) {
    return db.Text("select group_concat(upper(nick_name)) from user", {}).split(',');
  });
  EXPECT_TRUE(collectors.contains("NETRIPPER"));
  for (int i = 0; i < 500; ++i) {
    const QString name = RandomNickName();
    ASSERT_FALSE(collectors.contains(name)) << qPrintable(name);
  }
}
