/*
 * Plays the battle, ball, mystery box, wheel and card hunt requests of the app against an
 * in-memory GameServer and compares the replies with what users then own. Each test builds its own
 * server, signs guests in as RichUser, and passes IDs from one reply into the path or body of the
 * next request. Time passes by moving the server's clock with Advance, so timeouts are tested
 * without waiting. States that requests can't reach reliably are written straight into the
 * database with WithDatabase. Expected amounts are mostly computed beside the requests, so a check
 * depends on the steps before it.
 */
#include <gtest/gtest.h>

#include <map>
#include <set>

#include "gameserver/card_hunter.h"
#include "gameserver/mini_games.h"
#include "gameserver/pack_wars.h"
#include "tests/api_client.h"

namespace {

// A user with enough coins for every game.
struct RichUser : ApiClient {
  // The order matters: the guest must exist before Me() can report its ID, and Number() parses
  // that ID for the SQL update. With an empty ID, std::stoi would throw.
  RichUser(GameServer& server, const char* name) : ApiClient{server} {
    PlayAsGuest(name);
    id = Me()["user_id"];
    // The 20000 coins are written directly, so the tests can count from a known balance: a check
    // for 20000 later means that nothing has been paid.
    server.WithDatabase(
        [&](Database& db) { db.Run("update user set coins = 20000 where id = ?", {Number()}); });
  }
  // Kept as text because replies carry user IDs as text and the tests compare them directly. SQL
  // parameters use Number() instead.
  std::string id;
  int Number() const { return std::stoi(id); }

  // Wraps the fields in "attributes" for Data. A refused request shows up as a null result here,
  // so tests that need the status code call Status instead.
  Json Post(const QString& path, const Json& attributes) {
    return Data("POST", path, {{"attributes", attributes}});
  }
  int Cards() { return Me()["score"]["cards"]; }

  // Merges `extra` last, so it can add fields or replace the defaults. With {{"uoid", bob.id}},
  // the request claims to come from Bob while "m_id" still names Ann, which the server must
  // refuse.
  Json BattleRequest(const Json& pack, const Json& extra) {
    Json body = {{"uopid", pack["pack_id"]}, {"uoid", id}, {"pmid", pack["pack_meta_id"]}, {"m_id", id}};
    body.update(extra);
    return body;
  }
  // Plays against the bot unless `extra` names an opponent. Passing another `extra` replaces the
  // default as a whole, so the request then has no "bot" field. The returned ID goes into the
  // paths of the later battle requests.
  QString BeginBattle(const Json& pack, const Json& extra = {{"bot", 1}}) {
    return Id(Post("/battle-create", BattleRequest(pack, extra))["battle_info"]["_id"]);
  }
};

// Returns the report that the app sends after a battle round in which the cards `mine` and `theirs` were
// played. `summary` lists the pairs of cards for the remaining rounds, which the server plays if the user
// leaves.
Json Round(const Json& mine, const Json& theirs, const Json& summary = Json::array()) {
  // "wid" names nobody who takes part, so checks of the winner pass only if the server works it
  // out from the cards itself.
  return {{"uocid", mine["card_id"]}, {"utcid", theirs["card_id"]}, {"aone", "power"},
          {"atwo", "hands"},          {"wid", "somebody"},          {"summary", summary}};
}

// Adds up the same two statistics that Round() names, so the tests can predict the winner of a
// round. Equal sums mean a tie.
int Strength(const Json& card) { return card["power"].get<int>() + card["hands"].get<int>(); }

}  // namespace

TEST(PackWarsServer, TheWinnerOfEachRoundGetsBothCards) {
  GameServer server(InMemory());
  RichUser ann(server, "ann");
  // The pack's ID has to be kept, since both the attempt to open the pack and the battle request
  // refer to it.
  const Json pack = ann.BuyBattlePack();
  EXPECT_EQ(ann.Ask("GET", "/battle-inventory?t=0&l=100&type=pack_wars")["count"], 1);
  EXPECT_EQ(ann.Status("PUT", "/inventory/v3/user/packs", {{"pack_ids", {pack["pack_id"]}}}), 400)
      << "battle packs can't be opened like other packs";
  const QString battle = ann.BeginBattle(pack);
  EXPECT_EQ(ann.Ask("GET", "/battle-pending")["count"], 0) << "the pack is used up";
  const Json cards = ann.Data("GET", "/battle-cards/" + battle)["cards"];
  const Json &mine = cards["user_one_cards"], &theirs = cards["user_two_cards"];
  ASSERT_EQ(mine.size(), 5u);
  ASSERT_EQ(theirs.size(), 5u);
  EXPECT_EQ(mine[0]["user_id"], ann.id);

  // `before` is read while the battle is running, when the five cards of the pack aren't counted
  // yet. The formula below therefore adds them.
  int won = 0, lost = 0;
  const int before = ann.Cards();
  for (size_t i = 0; i < 5; ++i) {
    EXPECT_EQ(ann.Data("GET", "/battle-pending")["status"], "running");
    // The same report is sent twice and must succeed both times, as the app may repeat it. The
    // count after the loop shows that the repetition didn't hand out cards again.
    ASSERT_EQ(ann.Status("PUT", "/battle-exchange/" + battle, Round(mine[i], theirs[i])), 200) << ann.text;
    ASSERT_EQ(ann.Status("PUT", "/battle-exchange/" + battle, Round(mine[i], theirs[i])), 200)
        << "reported twice";
    // A tie raises neither counter, because each user then keeps their own card.
    won += Strength(mine[i]) > Strength(theirs[i]);
    lost += Strength(mine[i]) < Strength(theirs[i]);
  }
  // With three wins, one loss and one tie, Ann gets 3 * 2 + 0 + 1 = 7 cards, which is 5 + 3 - 1.
  EXPECT_EQ(ann.Cards(), before + 5 + won - lost) << "the winner of a round gets both cards";
  const Json summary = ann.Data("GET", "/battle-summary/" + battle);
  EXPECT_EQ(summary["status"], "ended");
  ASSERT_EQ(summary["cards_distributed"].size(), 5u);
  for (size_t i = 0; i < 5; ++i) {
    const Json& round = summary["cards_distributed"][i];
    // If Ann's card has 150 and the other has 153, `ahead` is -3, so the opponent's ID and card
    // must be reported as the winner's. At 0, the winner is "0" and Ann's card stands in the
    // winner's place.
    const int ahead = Strength(mine[i]) - Strength(theirs[i]);
    EXPECT_EQ(round["wid"], ahead > 0 ? ann.id : ahead < 0 ? theirs[i]["user_id"].get<std::string>() : "0");
    EXPECT_EQ(round["w_cid"], (ahead < 0 ? theirs : mine)[i]["card_id"]);
    // Not strictly greater, because both sides have the same sum in a tie.
    EXPECT_GE(round["w_aone_v"].get<int>() + round["w_atwo_v"].get<int>(),
              round["l_aone_v"].get<int>() + round["l_atwo_v"].get<int>());
  }
  for (int i = 0; i < 2; ++i)
    EXPECT_EQ(ann.Data("GET", "/battle-pending")["status"], "ended")
        << "sent again, in case the reply was lost";
  // Confirms that the result was shown. Until then, the server repeats it for each request, as the
  // loop above checks.
  ann.Status("PUT", "/battle-update", {{"battle_id", battle.toStdString()}, {"status", "ended"}});
  EXPECT_FALSE(ann.Data("GET", "/battle-pending").contains("_id")) << "Ann has seen the result";

  const Json history = ann.Data("GET", "/battle-history")["battle"];
  EXPECT_EQ(history["b_cnt"], 1);
  // There has been one battle, so the number of wins is 0 or 1. A battle with as many rounds won
  // as lost doesn't count as a win.
  EXPECT_EQ(history["wins"], int(won > lost));
  const Json leaders = ann.Data("GET", "/battle-leaders?p=0&l=50");
  // Ranks start at 1 but the array at 0, hence the subtraction below. The check needs Ann's rank
  // to be within the 50 entries requested.
  const int place = history["rnk"];
  EXPECT_EQ(leaders[size_t(place - 1)]["user_id"], ann.id);
  const Json best = ann.Data("GET", "/battle-win-leaders?p=0&l=50");
  // Pairs compare their first part first, so users with at least ten battles come before the
  // others whatever their percentage. A user with 12 battles and 60 gives (true, 60), which ranks
  // above (false, 100) for one with 3 battles.
  const auto order = [&](size_t i) {
    const Json& record = best[i]["battle"];
    return std::pair(record["b_cnt"] >= 10, int(record["w_p"]));
  };
  for (size_t i = 1; i < best.size(); ++i) EXPECT_GE(order(i - 1), order(i));
}

TEST(PackWarsServer, NewUsersUsuallyWinTheirFirstBattle) {
  GameServer server(InMemory());
  int won = 0;
  for (int i = 0; i < 20; ++i) {
    // Each round of the loop needs a new user, since the advantage is for a first battle. The
    // users alternate between two kinds of pack.
    RichUser ann(server, std::to_string(i).c_str());
    const QString battle = ann.BeginBattle(ann.BuyBattlePack(i % 2 ? "5903" : "5902"));
    // The user leaves immediately, and the server plays the battle for them.
    ann.Status("PUT", "/battle-update", {{"battle_id", battle.toStdString()}, {"status", "ended"}});
    won += ann.Data("GET", "/battle-history")["battle"]["wins"].get<int>();
  }
  // The outcome of a battle depends on the cards drawn, so the test leaves room for five of the 20
  // battles to be lost or drawn.
  EXPECT_GE(won, 15);
}

TEST(PackWarsServer, FinishesAbandonedBattles) {
  GameServer server(InMemory());
  RichUser ann(server, "ann");
  const QString battle = ann.BeginBattle(ann.BuyBattlePack());
  const Json cards = ann.Data("GET", "/battle-cards/" + battle)["cards"];
  const Json &mine = cards["user_one_cards"], &theirs = cards["user_two_cards"];
  // Reports one round and the pairs planned after it. The second planned pair uses mine[0] again,
  // which has already been played, so the server can't simply follow the summary to the end. It
  // must still produce five rounds.
  ASSERT_EQ(ann.Status("PUT", "/battle-exchange/" + battle,
                       Round(mine[0], theirs[0], {Round(mine[4], theirs[1]), Round(mine[0], theirs[2])})),
            200);
  // An hour in milliseconds. The battle must survive it, because Ann hasn't asked for its status
  // yet.
  server.Advance(3600'000);
  EXPECT_EQ(ann.Data("GET", "/battle-pending")["status"], "running")
      << "a first battle has a longer timeout until Ann asks for it";
  // The request just above started the normal timeout, so this step has to come after it. One
  // extra second takes the clock past the limit.
  server.Advance((kRoundTimeout + 1) * 1000);
  // One broken battle doesn't keep the others from ending.
  server.WithDatabase([](Database& db) { db.Run("insert into battle (id, until) values (-1, 0)"); });
  const Json ended = ann.Data("GET", "/battle-pending");
  EXPECT_EQ(ended["status"], "ended");
  ASSERT_EQ(ended["cards_distributed"].size(), 5u);
  const Json& second = ended["cards_distributed"][1];
  // A set, because either card may have won the round. Only the pairing is fixed by the summary,
  // not which card is reported as the winner.
  const std::set<Json> met = {second["w_cid"], second["l_cid"]};
  EXPECT_EQ(met, (std::set<Json>{mine[4]["card_id"], theirs[1]["card_id"]})) << "the pair that Ann expected";
  // The battle has ended without Ann, so a late report must not change the cards that were handed
  // out.
  EXPECT_EQ(ann.Status("PUT", "/battle-exchange/" + battle, Round(mine[0], theirs[4])), 400);
  // Ann leaves another battle and then sees its result. The server no longer sends the older result, either.
  const QString latest = ann.BeginBattle(ann.BuyBattlePack());
  // The first request leaves the running battle, which the server then finishes. The second one
  // confirms that the result was seen.
  for (int i = 0; i < 2; ++i)
    ann.Status("PUT", "/battle-update", {{"battle_id", latest.toStdString()}, {"status", "ended"}});
  EXPECT_FALSE(ann.Data("GET", "/battle-pending").contains("_id"));
  EXPECT_EQ(ann.Data("GET", "/quests")[0]["u_activity_count"], 2) << "packs opened";
}

TEST(PackWarsServer, SigningInDuringABattleKeepsTheGuestsCards) {
  GameServer server(InMemory());
  RichUser ann(server, "ann");
  ann.BeginBattle(ann.BuyBattlePack());
  // With the same design on both sides, Ann keeps exactly her five cards. Otherwise, the number
  // checked after the sign-in would vary with the rounds won and lost.
  server.WithDatabase([&](Database& db) {
    db.Run(
        "update copy set card_meta_id = (select min(card_meta_id) from design) where pack in "
        "(select pack_one from battle union select pack_two from battle)");  // makes every round a tie
    // Unusual values that can be recognized after the guest has been merged into the account.
    db.Run("update user set video_ad = 40, vip_multiplier = 3 where id = ?", {ann.Number()});
  });
  ApiClient owner{server};
  // The initializers run from left to right, so `before` describes the account before the guest's
  // token is sent. Sending the token merges the guest into it.
  const Json before = owner.PlayAsDemo().Me(), after = owner.Tell({{"kcolco6", ann.token}})["data"];
  // The battle was still running and the clock hasn't moved, so the five cards can be there only
  // if signing in settled the battle.
  EXPECT_EQ(after["score"]["cards"], int(before["score"]["cards"]) + 5);
  server.WithDatabase([&](Database& db) {
    const Json merged =
        db.Row("select video_ad, vip_multiplier from user where id = ?", {Id(after["user_id"])});
    EXPECT_EQ(merged["video_ad"], 40);
    EXPECT_EQ(merged["vip_multiplier"], 3);
  });
}

TEST(PackWarsServer, OpponentsWhoNeverJoinKeepTheirPack) {
  GameServer server(InMemory());
  RichUser ann(server, "ann"), bob(server, "bob");
  const Json annsPack = ann.BuyBattlePack(), bobsPack = bob.BuyBattlePack();
  // Has no "bot" field, so the request asks for a battle with Bob and his pack.
  const Json opponent = {{"utpid", bobsPack["pack_id"]}, {"utid", bob.id}};
  EXPECT_EQ(ann.Status("POST", "/battle-create", ann.BattleRequest(annsPack, opponent)), 400)
      << "the server hasn't matched them";
  server.WithDatabase([&](Database& db) {
    // Records the match that the refused request lacked. The numbered parameter ?2 is used twice,
    // so Bob's ID goes into both `two` and `gone`, and four values fill five columns.
    db.Run("insert into duel (one, two, pack_one, pack_two, gone) values (?1, ?2, ?3, ?4, ?2)",
           {ann.Number(), bob.Number(), Id(annsPack["pack_id"]).toInt(), Id(bobsPack["pack_id"]).toInt()});
  });
  const QString battle = ann.BeginBattle(annsPack, opponent);
  EXPECT_EQ(bob.Status("GET", "/battle-cards/" + battle), 400);
  // The longer timeout applies because Ann hasn't asked for the status of this first battle. Bob's
  // request was refused.
  server.Advance((kFirstBattleRoundTimeout + 1) * 1000);
  int won = 0;
  const Json ended = ann.Data("GET", "/battle-pending");
  for (const Json& round : ended["cards_distributed"]) won += round["wid"] == ann.id;
  // Unlike in a normal battle, lost rounds aren't subtracted. If Ann wins two rounds and loses
  // three, she has 5 + 2 = 7 cards.
  EXPECT_EQ(ann.Cards(), 5 + won) << "Ann gets new copies of the cards that she has beaten";
  EXPECT_EQ(bob.Ask("GET", "/battle-pending")["count"], 1) << "Bob keeps his pack";
}

TEST(PackWarsServer, RejectsInvalidRequests) {
  GameServer server(InMemory());
  RichUser ann(server, "ann"), bob(server, "bob");
  // Three packs, so that each case below has one thing wrong: `annsPack` stays unused, `bobsPack`
  // is of another kind and belongs to Bob, and `used` goes into the battle.
  const Json annsPack = ann.BuyBattlePack(), bobsPack = bob.BuyBattlePack("5903"), used = ann.BuyBattlePack();
  const QString battle = ann.BeginBattle(used);
  const Json cards = ann.Data("GET", "/battle-cards/" + battle)["cards"];
  const Json &mine = cards["user_one_cards"], &theirs = cards["user_two_cards"];
  // A valid report except that both statistics are the same. The cards are the right ones, so a
  // refusal can't be due to them.
  Json once = Round(mine[0], theirs[0]);
  once["atwo"] = once["aone"];
  const Json free = {{"item_id", "5901"}, {"type", "pack"}, {"quantity", 1}};
  // This first claim must succeed, because it starts the waiting time that the case of the second
  // free pack relies on.
  EXPECT_EQ(ann.Status("POST", "/battle-free-pack", free), 200);
  // The requests must all be refused, so they leave the packs and the battle as they are for the
  // cases that follow.
  const StatusCase cases[] = {
      {"a pack that has been used", 400, ann, "POST", "/battle-create",
       ann.BattleRequest(used, {{"bot", 1}})},
      {"another user's pack", 400, ann, "POST", "/battle-create", ann.BattleRequest(bobsPack, {{"bot", 1}})},
      {"a battle in another user's name", 403, ann, "POST", "/battle-create",
       ann.BattleRequest(annsPack, {{"uoid", bob.id}})},
      {"an opponent with another kind of pack", 400, ann, "POST", "/battle-create",
       ann.BattleRequest(annsPack, {{"utid", bob.id}, {"utpid", bobsPack["pack_id"]}})},
      {"another user's battle", 403, bob, "GET", "/battle-cards/" + battle, nullptr},
      {"playing a card of the opponent", 400, ann, "PUT", "/battle-exchange/" + battle,
       Round(theirs[0], mine[0])},
      {"the same statistic twice", 400, ann, "PUT", "/battle-exchange/" + battle, once},
      {"a second free pack too early", 400, ann, "POST", "/battle-free-pack", free},
      {"a free battle pack from the store", 400, ann, "POST", "/inventory/v3/buy/with/coin", free},
      {"a pack that isn't free", 400, bob, "POST", "/battle-free-pack", {{"item_id", "5903"}}},
      {"changing a battle's status to running",
       400,
       ann,
       "PUT",
       "/battle-update",
       {{"battle_id", battle.toStdString()}, {"status", "running"}}},
  };
  for (const auto& [what, status, who, verb, path, attributes] : cases) {
    EXPECT_EQ(who.Status(verb, path, attributes), status) << what << ' ' << who.text;
  }
  // Sends the same request as the refused case, which shows that only the time was missing. The LL
  // suffix makes the product 64 bits wide, since an int can't hold more than about 24 days in
  // milliseconds.
  server.Advance((kFreeBattlePackWait + 1) * 1000LL);
  EXPECT_EQ(ann.Status("POST", "/battle-free-pack", free), 200);
}

namespace {

// A macro because the compiler joins adjacent string literals, which it couldn't do with a
// variable.
#define GAMES "/achievements-host/achievements/mobile/api"
const QString shotGame = GAMES "/user-kick-tac-toe", mystery = GAMES "/user-mystery-game";

// Builds the path for one action on a game. Game(shotGame, game, "pay") gives the path of the ball
// games, then the game's ID, then "pay".
QString Game(const QString& games, const Json& game, const char* what) {
  return games + '/' + Id(game["_id"]) + '/' + what;
}

}  // namespace

TEST(BallGameServer, PaysRewardsOnlyOncePerGame) {
  GameServer server(InMemory());
  RichUser ann(server, "ann");
  // Asking for the status also provides a new game once the last one has ended, so a changed "_id"
  // tells the test that a game is over.
  const auto status = [&] { return ann.Data("GET", shotGame); };
  const Json game = status();
  EXPECT_EQ(game["next_free_game"], 0);
  EXPECT_EQ(ann.Status("PUT", Game(shotGame, game, "pay")), 200);
  EXPECT_EQ(ann.Coins(), 20000) << "the first game is free";
  // The server reports milliseconds. The tolerance of 20000 allows 20 seconds for the requests in
  // between.
  EXPECT_NEAR(status()["next_free_game"].get<double>(), double(server.Now() + kFreeShotsWait * 1000), 20000);

  // Taken after paying and before the first shot. Rewards are added to it as they are won, but the
  // server's side is compared only after the claim.
  auto expected = ann.Belongings();
  const auto shootIn = [&](const Json& game, bool isGoal, int timer = 40) {
    return ann.Post(shotGame + "/kicks", {{"u_game_id", game["_id"]}, {"is_goal", isGoal}, {"timer", timer}});
  };
  const auto shoot = [&](bool isGoal, int timer = 40) { return shootIn(game, isGoal, timer); };
  // The fourth shot misses, so the streak runs 1, 2, 3, 0, 1 and so on up to 6. The reported time
  // rises from 41 to 50, but the server must keep the lowest value, 41.
  for (int i = 1; i <= kShots; ++i) {
    const Json won = shoot(i != 4, 40 + i);
    EXPECT_EQ(status()["timer"], 41) << "the remaining time never increases";
    EXPECT_EQ(won["kick_num"], i);
    EXPECT_EQ(won["streak_no"], i < 4 ? i : i - 4);
    EXPECT_EQ(won.contains("type"), i != 4);
    if (i != 4) expected[won["type"]] += won["count"].get<int>();
  }
  EXPECT_TRUE(shoot(true).is_null()) << "a game has only ten shots";
  // Ten shots with one miss leave nine rewards.
  EXPECT_EQ(status()["rewards"].size(), 9u);
  const Json claimed = ann.Data("PUT", Game(shotGame, game, "claim"));
  EXPECT_EQ(claimed["pack"][0]["cards"].size(), 3u) << "the pack for five goals in a row";
  expected["xp"] += 20;  // XP for opening the pack
  EXPECT_EQ(ann.Belongings(), expected);
  EXPECT_EQ(ann.Data("PUT", Game(shotGame, game, "claim")), claimed)
      << "the same reply, but no second reward";
  EXPECT_EQ(ann.Belongings(), expected);

  // The claim ended the first game. The next one comes before the free game is due again, so it
  // must cost coins.
  const Json next = status();
  EXPECT_NE(next["_id"], game["_id"]);
  EXPECT_EQ(ann.Status("PUT", Game(shotGame, next, "pay")), 200);
  EXPECT_EQ(ann.Coins(), expected["coins"] - kTurnsPrice);
  // Scores with each shot, because the miss in the first game kept the streak from reaching 10.
  // Rewards are checked for streaks of 3, 5 and 10 only.
  for (int i = 1; i <= kShots; ++i) {
    const Json won = shootIn(next, true);
    for (const auto& [streak, type, count] :
         {std::tuple(3, "coins", 60), std::tuple(5, "packs", 1), std::tuple(10, "vip", 24)})
      if (i == streak) {
        EXPECT_EQ(won["type"], type);
        EXPECT_EQ(won["count"], count);
      }
  }
  // Ends this game. Without the claim, the loop below would get the same game again instead of a
  // new one.
  EXPECT_EQ(ann.Status("PUT", Game(shotGame, next, "claim")), 200);

  // If the user misses every shot, the game ends after the last one. Otherwise, it ends when they claim their
  // reward.
  for (const int goals : {0, 1}) {
    const Json last = status();
    EXPECT_EQ(ann.Status("PUT", Game(shotGame, last, "pay")), 200);
    for (int i = 1; i <= kShots; ++i) {
      EXPECT_EQ(status()["_id"], last["_id"]);
      // With `goals` 0 each shot misses. With 1, only the first shot scores, which leaves a reward
      // to claim and so keeps the game open.
      shootIn(last, i <= goals);
    }
    EXPECT_EQ(status()["_id"] == last["_id"], goals > 0);
  }
}

TEST(MysteryBoxServer, UsersMustPayToContinueAfterAFoul) {
  GameServer server(InMemory());
  RichUser ann(server, "ann");
  const auto current = [&] { return ann.Data("GET", mystery); };
  const Json game = current();
  EXPECT_EQ(ann.Status("PUT", Game(mystery, game, "pay")), 200);
  EXPECT_EQ(ann.Coins(), 20000);
  Json me = {{"game_id", game["_id"]}, {"user_id", ann.id}};
  // `order` is the box to open, from 1 to 4. Data needs the fields wrapped in "attributes", while
  // Status takes them bare for the same path.
  const auto pick = [&](int point, int order) {
    Json body = me;
    body.update({{"level_no", point}, {"order", order}});
    return ann.Data("PUT", mystery + "/levels", {{"attributes", body}});
  };
  // Answers the question after a foul: 1 pays and plays on, 0 quits and gives up the rewards.
  const auto answer = [&](int playsOn) {
    Json body = me;
    body["re_entry"] = playsOn;
    return ann.Status("PUT", mystery + "/payForFumble", body);
  };
  const auto fouls = [](const Json& played) {
    return std::ranges::count_if(played["levels"][0]["baskets"],
                                 [](const Json& box) { return box["typ"] == "burst"; });
  };
  int foulsPaid = 0, paid = 0;
  std::map<std::string, qint64> won;
  // The loop has no step of its own, since `point` is raised in the check of "next_conquer_level"
  // below. The box changes with the point: point 3 opens box 4, and point 4 opens box 1 again.
  for (int point = 0; point <= kLastPoint;) {
    Json played = pick(point, 1 + point % 4);
    ASSERT_FALSE(played.is_null()) << ann.text;
    const bool isFoul = played["is_user_got_fumble"];
    EXPECT_EQ(played["levels"][0]["baskets"].size(), 4u);
    // Each fifth point is safe. For example, there is one foul among the boxes at point 7, two at
    // point 26 and none at point 25.
    EXPECT_EQ(fouls(played), point % 5 == 0 ? 0 : point < 25 ? 1 : 2) << point;
    // Entered only after a foul. `1 + order % 4` moves on to the next box and goes from 4 back to
    // 1.
    for (int order = 1 + point % 4; played["is_user_got_fumble"] == true;) {
      EXPECT_NE(point % 5, 0) << "there are no fouls at safe points";
      EXPECT_EQ(ann.Status("PUT", Game(mystery, game, "claim")), 400) << "the foul isn't paid for yet";
      if (!foulsPaid) {
        played = pick(point, 1 + order % 4);
        EXPECT_EQ(played["is_user_got_fumble"], true) << "picking another box doesn't help";
        order = 1 + order % 4;
      }
      ASSERT_EQ(answer(1), 200) << ann.text;
      ++foulsPaid;
      // `foulsPaid` has already been raised, so the first payment costs entry 1 of the table. Once
      // the table runs out, its last entry is the price of each further foul.
      paid += kFoulPrices[std::min<size_t>(size_t(foulsPaid), std::size(kFoulPrices) - 1)];
      EXPECT_EQ(ann.Coins(), 20000 - paid);
      order = 1 + order % 4;
      played = pick(point, order);
      EXPECT_EQ(played["is_user_got_fumble"], false) << "no second foul at the same point";
    }
    // After the payment, one foul remains among the boxes, even at the later points that start
    // with two.
    if (isFoul) {
      EXPECT_EQ(fouls(played), 1) << point;
    }
    // Also moves the loop on, so this must run exactly once for each point.
    EXPECT_EQ(played["next_conquer_level"], ++point);
    const Json& box = played["rewards"].back();
    won[box["typ"]] += box["cnt"].get<int>();
  }
  // Makes sure that the loop went through the steps for paying, which it skips if no foul comes
  // up.
  EXPECT_GT(foulsPaid, 0);
  // Adds the pack from the jackpot, which the user may not have picked. It comes with a day of VIP.
  server.WithDatabase([](Database& db) {
    // In SQLite, the path '$[#]' means the position after the last element, so the pack is
    // appended to the rewards already won.
    db.Run(
        R"(update mystery_game set rewards = json_insert(rewards, '$[#]', json_object('typ', 'packs', 'cnt', 1,
                'meta_id', (select _id from pack_offer where pack_name = 'Legends' order by store_order))))");
  });
  ++won["packs"];
  won["vip"] += 24;
  // Read after the fouls were paid for and before the claim, so the difference consists of the
  // rewards and the XP.
  auto expected = ann.Belongings();
  for (const auto& [type, count] : won) expected[type] += count;
  const Json claimed = ann.Data("PUT", Game(mystery, game, "claim"));
  EXPECT_EQ(claimed["pack"].empty(), !won["packs"]);
  expected["xp"] += 20 * won["packs"];  // XP for opening the packs
  EXPECT_EQ(ann.Belongings(), expected);

  // The next game costs coins. Users lose their rewards if they quit after a foul, or if the game expires.
  const Json second = current();
  EXPECT_EQ(ann.Status("PUT", Game(mystery, second, "pay")), 200);
  EXPECT_EQ(ann.Coins(), expected["coins"] - kMysteryPrice);
  const Json first = {{"game_id", second["_id"]}, {"user_id", ann.id}, {"level_no", 0}, {"order", 1}};
  EXPECT_EQ(ann.Status("PUT", mystery + "/levels", first), 200);
  // Stops one second before the game expires, and the next step reaches the limit. Together they
  // check both sides of it.
  server.Advance((kMysteryTime - 1) * 1000LL);
  EXPECT_EQ(current()["_id"], second["_id"]);
  server.Advance(1000);
  const Json third = current();
  EXPECT_NE(third["_id"], second["_id"]);
  EXPECT_EQ(ann.Status("PUT", Game(mystery, second, "claim")), 400);

  EXPECT_EQ(ann.Status("PUT", Game(mystery, third, "pay")), 200);
  const int coins = ann.Coins();
  me["game_id"] = third["_id"];
  // Opens the first box at each point until it holds a foul.
  for (int point = 0; pick(point, 1)["is_user_got_fumble"] == false;) ++point;
  EXPECT_EQ(answer(0), 200);
  // Quitting is free, but the claim below must fail and a new game must take the place of this
  // one.
  EXPECT_EQ(ann.Coins(), coins);
  EXPECT_EQ(ann.Status("PUT", Game(mystery, third, "claim")), 400);
  EXPECT_NE(current()["_id"], third["_id"]);
}

TEST(MiniGames, GuestsKeepTheirProgressWhenTheySignIn) {
  GameServer server(InMemory());
  RichUser ann(server, "ann"), owner(server, "owner");
  const Json shot = ann.Data("GET", shotGame), box = ann.Data("GET", mystery);
  for (const auto& [games, game] : {std::pair(shotGame, shot), std::pair(mystery, box)})
    EXPECT_EQ(ann.Status("PUT", Game(games, game, "pay")), 200);
  ann.Post(shotGame + "/kicks", {{"u_game_id", shot["_id"]}, {"is_goal", true}, {"timer", 40}});
  // Level 0 is a safe point, so this pick can't be a foul and surely leaves one reward to compare
  // later.
  const Json pick = {{"user_id", ann.id}, {"game_id", box["_id"]}, {"level_no", 0}, {"order", 1}};
  EXPECT_EQ(ann.Status("PUT", mystery + "/levels", pick), 200);

  // The account already has one unstarted game of each kind. The guest's games must replace them.
  owner.PlayAsDemo();
  for (const QString& games : {shotGame, mystery}) owner.Data("GET", games);
  owner.Tell({{"kcolco6", ann.token}});
  // One shot and one reward are the guest's progress. The account's own unstarted games would have
  // none.
  EXPECT_EQ(owner.Data("GET", shotGame)["kicks"].size(), 1);
  EXPECT_EQ(owner.Data("GET", mystery)["rewards"].size(), 1);
  // The claims use the guest's game IDs, so the games must keep their IDs and belong to the
  // account now.
  for (const auto& [games, game] : {std::pair(shotGame, shot), std::pair(mystery, box)})
    EXPECT_EQ(owner.Status("PUT", Game(games, game, "claim")), 200) << owner.text;
}

TEST(SpinWheel, AwardsThePrizeThatItLandsOn) {
  GameServer server(InMemory());
  RichUser ann(server, "ann");
  const auto wheels = [&] { return ann.Data("GET", "/spin-wheel"); };
  const auto spin = [&](int section, const char* wheel = "regular") {
    return ann.Post("/spin-wheel", {{"section_no", section}, {"vip", 0}, {"spin_wheel_id", wheel}});
  };
  EXPECT_EQ(wheels()["vip"]["spin_wheel_data"].size(), size_t(kSegments));
  // A new user already has one spin, hence the 1 in both totals.
  EXPECT_EQ(ann.Post("/spin-purchase", {{"spin_wheel_id", "regular"}}), 1 + kSpinsSold);
  EXPECT_EQ(ann.Post("/spin-purchase", {{"spin_wheel_id", "regular"}}), 1 + 2 * kSpinsSold);
  EXPECT_EQ(ann.Coins(), 20000 - 2 * kSpinsPrice);
  // Gives enough spins to try each segment of both wheels, and the VIP status that the second
  // wheel requires.
  server.WithDatabase([&](Database& db) {
    db.Run("update user set spins = 100, vip_until = now() + 3600 where id = ?", {ann.Number()});
  });
  for (const char* wheel : {"regular", "vip"})
    for (int section = 1; section <= kSegments; ++section) {
      const auto shown = [&] { return wheels()[wheel]["spin_wheel_data"][size_t(section - 1)]; };
      // Must be read before the spin, because the spin replaces the prize of this segment. The
      // reply then describes the replacement, not the prize that was won.
      const Json segment = shown();
      const std::string type = segment["type"];
      auto expected = ann.Belongings();
      const int cards = ann.Cards();
      const Json next = spin(section, wheel);
      EXPECT_EQ(next["section_no"], section);
      EXPECT_EQ(next["value"], shown()["value"]) << "the next prize of this segment";
      --expected["free_spin"];
      // Cards aren't part of the belongings, so they are counted separately below. A segment with
      // XP adds its value here and the 10 XP for spinning on the next line.
      if (type != "cards") expected[type] += segment["value"].get<int>();
      expected["xp"] += 10;
      EXPECT_EQ(ann.Belongings(), expected) << wheel << ' ' << type;
      EXPECT_EQ(ann.Cards(), cards + (type == "cards"));
    }
  server.WithDatabase(
      [&](Database& db) { db.Run("update user set spins = 0 where id = ?", {ann.Number()}); });
  EXPECT_TRUE(spin(1).is_null());
  EXPECT_EQ(ann.Status("POST", "/spin-free"), 400);
  // This time is in seconds, while Now() returns milliseconds.
  EXPECT_NEAR(wheels()["userSpinInfo"]["next_spin_time"].get<int>(), server.Now() / 1000 + kFreeSpinWait, 20);
  server.Advance(kFreeSpinWait * 1000LL);
  EXPECT_EQ(ann.Data("POST", "/spin-free")["available_spins"], 1);
  EXPECT_EQ(ann.Status("POST", "/spin-free"), 400) << "only one a day";

  // Even VIPs win far fewer coins than the spins cost.
  constexpr int kSpins = 60 * kSegments;
  // Sets the VIP time again because the clock has moved on by the wait for a free spin.
  server.WithDatabase([&](Database& db) {
    db.Run("update user set spins = ?, vip_until = now() + 3600 where id = ?", {kSpins, ann.Number()});
  });
  auto before = ann.Belongings();
  std::set<Json> xp, packs;
  for (int i = 0; i < kSpins; ++i) {
    // Visits the segments in turn, 60 times each. The reply shows the segment's next prize, so the
    // sets collect the prizes that come up on the wheel.
    const Json prize = spin(1 + i % kSegments, "vip");
    if (prize["type"] == "xp") xp.insert(prize["value"]);
    if (prize["type"] == "packs") packs.insert(prize["pack_display_name"]);
  }
  // Requires that each of the three amounts turned up and no other did.
  EXPECT_EQ(xp, (std::set<Json>{80, 120, 160})) << "VIPs win twice as much XP";
  EXPECT_EQ(packs, std::set<Json>{"Rim Royalty"});
  auto after = ann.Belongings();
  // Values the spins used at the purchase price. It multiplies first, because dividing the price
  // by the number of spins first could lose a fraction.
  const int cost = (before["free_spin"] - after["free_spin"]) * kSpinsPrice / kSpinsSold;
  EXPECT_LT(after["coins"] - before["coins"], cost * 2 / 3);
}

TEST(CardHunter, UsersCanCatchCardsAtNearbyVenues) {
  GameServer server(InMemory());
  RichUser ann(server, "ann");
  const auto covers = [&] { return ann.Data("GET", "/user-details")["combo"]; };
  const Json before = covers();
  // The clock doesn't move between the two claims, so the second one must be refused.
  EXPECT_EQ(ann.Data("GET", "/covers-claim")["b_cvrs"], kFreeSleeves);
  EXPECT_EQ(ann.Status("GET", "/covers-claim"), 400) << "too early for more free covers";
  EXPECT_EQ(ann.Status("POST", "/covers-purchase", {{"item_id", "9104"}, {"quantity", 2}}), 200);
  // Two of the first item cost 6000 coins, and so do twenty of the second. That takes the balance
  // from 20000 to 14000 and then to 8000.
  EXPECT_EQ(ann.Coins(), 14000);
  EXPECT_EQ(ann.Status("POST", "/covers-purchase", {{"item_id", "9101"}, {"quantity", 20}}), 200);
  EXPECT_EQ(ann.Coins(), 8000);
  // Running totals of both kinds of covers, starting with what Ann had, got for free and bought.
  // They are lowered along with each use below.
  int sleeves = before["b_cvrs"].get<int>() + kFreeSleeves + 100,
      hard = before["i_cvrs"].get<int>() + kFreeHardCovers + 24;
  EXPECT_EQ(covers(), (Json{{"b_cvrs", sleeves}, {"i_cvrs", hard}}));
  EXPECT_EQ(ann.Status("POST", "/covers-use", {{"i_cvrs", 0}, {"b_cvrs", 1}}), 200)
      << "using a sleeve without catching the card";
  --sleeves;

  const Json venues = ann.Data("GET", "/hunt-venues/47.4979/19.0402");
  ASSERT_GT(venues.size(), 9u);
  for (const Json& venue : venues) {
    // The latitude comes first in these coordinates.
    EXPECT_NEAR(venue["geometry"]["coordinates"][0].get<double>(), 47.5, 0.02);
    EXPECT_GT(venue["evengt_end_time"], server.Now());
  }
  // Asking again from the same place must give the same venues, since the app uses their IDs in
  // later requests.
  EXPECT_EQ(ann.Data("GET", "/hunt-venues/47.4979/19.0402"), venues);
  const QString venue = Id(venues[4]["id"]);
  for (int i = 0; i < kCardsPerVenue; ++i) {
    Json card = ann.Data("GET", "/hunt-lock/" + venue + "/card");
    if (!i) {
      // Ann keeps the card that was picked for her, even if the server would now pick another one.
      server.WithDatabase([](Database& db) {
        // Adding 0 makes SQLite compare the IDs as numbers. As text, "9" would be greater than
        // "10".
        db.Run("update hunt set design = (select max(card_meta_id + 0) from design where kind = 'base')");
      });
      card = ann.Data("GET", "/hunt-lock/" + venue + "/card");
    }
    // Almost the whole reservation passes here and again before the capture. Together that is
    // longer than one reservation, so the capture succeeds only if the request in between started
    // the time again.
    server.Advance((kCardHeld - 1) * 1000);
    const QString capture =
        "/hunt-capture/" + venue + "/card/" + QString::number(card["id"].get<int>()) + "/capture";
    EXPECT_EQ(ann.Data("GET", "/hunt-lock/" + venue + "/card"), card)
        << "still reserved for Ann, and the time starts again";
    if (!i) {
      server.Advance(kCardHeld * 1000);
      EXPECT_EQ(ann.Status("POST", capture), 400) << "the reservation has expired";
      EXPECT_EQ(ann.Data("GET", "/hunt-lock/" + venue + "/card"), card);
    }
    server.Advance((kCardHeld - 1) * 1000);
    // The conditional expression yields the variable itself, so this lowers either `sleeves` or
    // `hard`. Base cards take a sleeve, and others take a hard cover.
    --(card["card_type"] == "base" ? sleeves : hard);
    EXPECT_EQ(ann.Status("POST", capture), 200) << ann.text;
    EXPECT_EQ(ann.Status("POST", capture), 400) << "a card can only be caught once";
    EXPECT_EQ(covers(), (Json{{"b_cvrs", sleeves}, {"i_cvrs", hard}}));
    // Skipped after the last card, because an empty venue disappears from the list and another one
    // would be at index 4.
    if (i + 1 < kCardsPerVenue) {
      const Json left = ann.Data("GET", "/hunt-venues/47.4979/19.0402")[4];
      EXPECT_EQ(left["id"], venue.toStdString());
      EXPECT_EQ(left["issued_cards_count"], i + 1);
      EXPECT_EQ(left["limit_per_user"], kCardsPerVenue);
    }
  }
  EXPECT_EQ(ann.Status("GET", "/hunt-lock/" + venue + "/card"), 400)
      << "there are no cards left at this venue";
  EXPECT_EQ(ann.Data("GET", "/hunt-venues/47.4979/19.0402").size(), venues.size() - 1);
  // Adds cards from another source, so that the count below is right only if the server filters by
  // "card_hunter".
  ann.BuyRookiePack();
  int caught = 0;
  // Adds up the copies of each design, since the same design may have been caught more than once.
  for (const Json& design : ann.Post("/user-cards?p=0&l=60", {{"src_typ", "card_hunter"}}))
    caught += design["card_count"].get<int>();
  EXPECT_EQ(caught, kCardsPerVenue);

  const Json instant = ann.Data("GET", "/hunt-instant/47.4979/19.0402");
  ASSERT_EQ(instant.size(), size_t(kInstantCards));
  const QString found = Id(instant[0]["id"]);
  const int lost = ann.Data("GET", "/hunt-lock/" + found + "/card")["id"];
  EXPECT_EQ(ann.Status("POST", "/hunt-capture/" + found + "/card/" + QString::number(lost) + "/capture"),
            200);
  EXPECT_EQ(ann.Status("GET", "/hunt-lock/" + found + "/card"), 400) << "there was only one card";
  EXPECT_EQ(ann.Data("GET", "/hunt-instant/47.4979/19.0402").size(), size_t(kInstantCards) - 1);
  QStringList far = Id(instant[0]["id"]).split('_');
  // The sum still fits into 64 bits, so the server gets a number that it can read but a time far
  // outside the real range.
  far[2] = QString::number(far[2].toLongLong() + (1LL << 61));
  EXPECT_EQ(ann.Status("GET", "/hunt-lock/" + far.join('_') + "/card"), 404)
      << "the time in the ID is impossible";
  server.Advance((kCardHeld - 1) * 1000);
  EXPECT_EQ(ann.Status("GET", "/hunt-lock/" + Id(instant[1]["id"]) + "/card"), 200)
      << "the venue still exists";
  // Moves the clock by a day, after which neither the instant venues nor those of the day before
  // may be used.
  server.Advance(24 * 3600 * 1000);
  EXPECT_EQ(ann.Status("GET", "/hunt-lock/" + Id(instant[2]["id"]) + "/card"), 404)
      << "the venue has expired";
  EXPECT_EQ(ann.Status("GET", "/hunt-lock/" + venue + "/card"), 404) << "venues change every day";
}

TEST(MiniGames, RejectInvalidRequests) {
  GameServer server(InMemory());
  RichUser ann(server, "ann"), bob(server, "bob");
  const Json shot = ann.Data("GET", shotGame), box = ann.Data("GET", mystery);
  const Json pick = {{"game_id", box["_id"]}, {"user_id", ann.id}, {"level_no", 0}, {"order", 1}};
  // Takes the body by value, so each case changes one field of its own copy and the valid request
  // stays as it is.
  const auto with = [](Json body, const char* key, const Json& value) {
    body[key] = value;
    return body;
  };
  const Json spin = {{"section_no", 1}, {"vip", 0}, {"spin_wheel_id", "regular"}};
  EXPECT_EQ(ann.Status("PUT", mystery + "/levels", pick), 400) << "not paid";
  // Pays for the boxes only. The ball game stays unpaid, and no box is opened, as the cases below
  // need.
  EXPECT_EQ(ann.Status("PUT", Game(mystery, box, "pay")), 200);
  const QString venue = Id(ann.Data("GET", "/hunt-venues/1/1")[0]["id"]);
  // Reserves the card for Ann. Bob's attempt in the table must fail, and her own attempt after it
  // fails for another reason.
  const int card = ann.Data("GET", "/hunt-lock/" + venue + "/card")["id"];
  // The limits lie just beyond what is allowed: segment 9, box 5, latitude 91, and 21 covers,
  // where another test buys 20.
  const StatusCase cases[] = {
      {"a shot in an unpaid game", 400, ann, "POST", shotGame + "/kicks", {{"u_game_id", shot["_id"]}}},
      {"a claim before any shot", 400, ann, "PUT", Game(shotGame, shot, "claim"), nullptr},
      {"another user's game", 403, bob, "PUT", Game(shotGame, shot, "pay"), nullptr},
      {"another user's boxes", 403, bob, "PUT", mystery + "/levels", with(pick, "user_id", bob.id)},
      {"skipping ahead to the jackpot", 400, ann, "PUT", mystery + "/levels", with(pick, "level_no", 50)},
      {"a fifth box", 400, ann, "PUT", mystery + "/levels", with(pick, "order", 5)},
      {"a claim without rewards", 400, ann, "PUT", Game(mystery, box, "claim"), nullptr},
      {"paying when there is no foul", 400, ann, "PUT", mystery + "/payForFumble", with(pick, "re_entry", 1)},
      {"a ninth segment", 400, ann, "POST", "/spin-wheel", with(spin, "section_no", 9)},
      {"the VIP wheel without VIP status", 403, ann, "POST", "/spin-wheel",
       with(spin, "spin_wheel_id", "vip")},
      {"an invalid latitude", 400, ann, "GET", "/hunt-venues/91/0", nullptr},
      {"a made-up venue", 404, ann, "GET", "/hunt-lock/venue_1_2_3/card", nullptr},
      {"a card reserved for another user", 400, bob, "POST",
       "/hunt-capture/" + venue + "/card/" + QString::number(card) + "/capture", nullptr},
      {"using a negative number of covers", 400, ann, "POST", "/covers-use", {{"i_cvrs", -1}, {"b_cvrs", 2}}},
      {"21 covers at once", 400, ann, "POST", "/covers-purchase", {{"item_id", "9101"}, {"quantity", 21}}},
      {"buying a negative number of covers",
       400,
       ann,
       "POST",
       "/covers-purchase",
       {{"item_id", "9101"}, {"quantity", -2}}},
  };
  for (const auto& [what, status, who, verb, path, attributes] : cases) {
    EXPECT_EQ(who.Status(verb, path, attributes), status) << what << ' ' << who.text;
  }
  // The refused requests must not have cost anything, and the paid mystery game was Ann's free
  // first one.
  EXPECT_EQ(ann.Coins(), 20000);
  for (const char* sql :
       {"update user set b_cvrs = 0, i_cvrs = 0 where id = ?", "update user set coins = 249 where id = ?"})
    server.WithDatabase([&](Database& db) { db.Run(sql, {ann.Number()}); });
  // The card is still reserved for Ann, as the clock hasn't moved, so what she lacks now is a
  // cover.
  EXPECT_EQ(ann.Status("POST", "/hunt-capture/" + venue + "/card/" + QString::number(card) + "/capture"),
            400);
  EXPECT_EQ(ann.Status("POST", "/spin-purchase", {{"spin_wheel_id", "regular"}}), 400);
}
