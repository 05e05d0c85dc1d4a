#include <gtest/gtest.h>

#include "api/server_clock.h"
#include "app/hand.h"
#include "gameserver/battle_room.h"
#include "gameserver/pack_wars.h"
#include "tests/fighter.h"

namespace {

using Phase = Battle::Phase;

struct Arena {
  Arena() {
    hand.hanging = [this] { return server.Hanging(); };
    ServerClock::Set(server.Now());
    for (Fighter* one : {&ann, &bob}) {
      one->Buy();
      ComeLater(*one);
    }
  }
  // Keeps the league's collectors away.
  void ComeLater(const Fighter& who) { Arrive(who, 1'000'000); }
  void Arrive(const Fighter& who, int seconds) {
    server.Visit([&](Database& db) {
      db.Run("replace into battle_arrival values (?, now() + ?)", {who.id, seconds});
    });
  }
  void Meet() {
    ann.Enter();
    hand.Pass(2);
    bob.Enter();
    hand.Pass(3);
    ASSERT_TRUE(ann.battle && bob.battle);
  }

  Hand hand;
  GameServer server{InMemory()};
  Fighter ann{server, "Ann"}, bob{server, "Bob"};
};

}  // namespace

TEST(BattleRoom, TwoPeopleFightFiveRounds) {
  Arena arena;
  auto& [hand, server, ann, bob] = arena;
  arena.Meet();
  EXPECT_EQ(ann.opponent["Nickname"], "Bob");
  EXPECT_EQ(bob.opponent["UserId"], ann.id.toStdString());
  hand.Pass(60);
  EXPECT_EQ(ann.refused + bob.refused, QStringList());
  for (Fighter* one : {&ann, &bob}) {
    ASSERT_EQ(one->battle->GetPhase(), Phase::Over);
    EXPECT_FALSE(one->isRivalGone);
    const Json summary = one->Summary();
    ASSERT_EQ(summary["cards_distributed"].size(), 5u);
    for (size_t i = 0; i < 5; ++i) {
      const TurnDetails& round = one->battle->Details().rounds[i];
      const Json& record = summary["cards_distributed"][i];
      const QString winner = Id(record["wid"]);
      EXPECT_EQ(winner, round.gameStatus == EBattleStatus::Draw  ? "0"
                        : round.gameStatus == EBattleStatus::Won ? one->id
                                                                 : (one == &ann ? bob.id : ann.id));
      EXPECT_EQ(record["aone"], NameOf(round.parameter_1).toStdString());
    }
  }
}

// Whoever goes, and whenever: the other one plays to the end, and both read the same result.
TEST(BattleRoom, WhoGoesIsPlayedFor) {
  enum How { HangsUp, FallsSilent, StopsPlaying };
  const struct {
    const char* what;
    bool isMaster;
    How how;
    int after;  // seconds since both have met
  } cases[] = {
      {"the master hangs up while he leads", true, HangsUp, 0},
      {"the guest hangs up", false, HangsUp, 8},
      {"the master isn't heard any more", true, FallsSilent, 8},
      {"the guest isn't heard any more", false, FallsSilent, 0},
      {"the master plays no card", true, StopsPlaying, 8},
      {"the guest plays no card", false, StopsPlaying, 0},
  };
  for (const auto& [what, isMaster, how, after] : cases) {
    Arena arena;
    auto& [hand, server, ann, bob] = arena;
    arena.Meet();
    Fighter &gone = isMaster ? ann : bob, &left = isMaster ? bob : ann;
    hand.Pass(after);
    gone.isAsleep = true;
    if (how == HangsUp) gone.line.Close();
    if (how == FallsSilent) server.BreakLines(Fault::Hang, gone.id.toInt());
    hand.Pass(5 * 25);
    EXPECT_TRUE(left.isRivalGone) << what;
    EXPECT_EQ(left.battle->GetPhase(), Phase::Over) << what;
    EXPECT_EQ(left.refused, QStringList()) << what;
    const Json summary = left.Summary();
    EXPECT_EQ(summary["status"], "ended") << what;
    gone.battleId = left.battleId;
    EXPECT_EQ(gone.Summary()["cards_distributed"].size(), 5u) << what;
    server.Mend();
  }
}

TEST(BattleRoom, ALiarChangesNothing) {
  Arena arena;
  auto& [hand, server, ann, bob] = arena;
  bob.plays = false;
  arena.Meet();
  hand.Pass(1);
  const QString card = bob.battle->Hand()[0].card_id, hers = bob.battle->OthersHand()[0].card_id;
  const auto round = [&](const QString& own, const QString& other) {
    return Json{{"uocid", own.toStdString()},
                {"utcid", other.toStdString()},
                {"aone", "speed"},
                {"atwo", "skill"},
                {"round", 1}};
  };
  EXPECT_NE(bob.Status("PUT", "/battle-exchange/" + bob.battleId, round(card, hers)), 200)
      << "he reports for both";
  EXPECT_NE(ann.Status("PUT", "/battle-exchange/" + ann.battleId, round(hers, card)), 200)
      << "he hasn't played";
  EXPECT_EQ(
      bob.Status("PUT", "/battle-update", {{"battle_id", bob.battleId.toStdString()}, {"status", "ended"}}),
      200);
  EXPECT_NE(ann.Summary()["status"], "ended") << "he can only leave";

  Fighter eve(server, "Eve");
  arena.ComeLater(eve);
  eve.pack = ann.pack;
  eve.Enter();
  hand.Pass(2);
  EXPECT_EQ(eve.refused.size(), 1) << "it isn't her pack";
  EXPECT_FALSE(eve.battle);
  eve.Buy();
  EXPECT_NE(eve.Status("POST", "/battle-create",
                       {{"uopid", eve.pack["pack_id"]},
                        {"uoid", eve.id.toStdString()},
                        {"utpid", bob.pack["pack_id"]},
                        {"utid", bob.id.toStdString()}}),
            200)
      << "they haven't met";
}

// One plays alone, and somebody comes, or has been there before him.
TEST(BattleRoom, CollectorsPlayInEitherRole) {
  for (const bool isFirst : {false, true}) {
    Arena arena;
    auto& [hand, server, ann, bob] = arena;
    if (isFirst) arena.Arrive(ann, -1);
    ann.Enter();
    hand.Pass(3);
    EXPECT_EQ(ann.battle.has_value(), isFirst);
    arena.Arrive(ann, -1);
    hand.Pass(3);
    ASSERT_TRUE(ann.battle);
    EXPECT_EQ(ann.battle->GetRole(), isFirst ? Battle::Role::Guest : Battle::Role::Master);
    hand.Pass(120);
    EXPECT_EQ(ann.battle->GetPhase(), Phase::Over);
    EXPECT_FALSE(ann.isRivalGone);
    EXPECT_EQ(ann.refused, QStringList());
    EXPECT_EQ(ann.Summary()["cards_distributed"].size(), 5u);
  }
}
