#include <gtest/gtest.h>

#include <set>

#include "gameserver/trading.h"
#include "tests/player.h"

namespace {

using CardIds = std::vector<Json>;

struct Collector : Player {
  Collector(GameServer& server, const char* name) : Player{server} {
    PlayAsGuest(name);
    Data("POST", "/user/v3/reward-pack");  // three cards to begin with
    id = Me()["user_id"];
  }
  std::string id;

  Json Cards(const char* key = "card_ids") {
    Json ids = Json::array();
    for (const Json& design : Data("POST", "/user-cards?p=0&l=60", Json::object())) {
      for (const Json& entry : design[key]) ids.push_back(entry);
    }
    return ids;
  }
  bool Has(const Json& card) {
    const Json cards = Cards();
    return std::find(cards.begin(), cards.end(), card) != cards.end();
  }
  size_t Held() { return Cards("locked_card_ids").size(); }
  int Status(const char* verb, const QString& path, const Json& attributes = nullptr) {
    return Ask(verb, path, attributes.is_null() ? Json() : Json{{"attributes", attributes}})["status"];
  }
  Json Trades(const QString& list) { return Data("PUT", "/trades/v5/" + list, Json::object()); }
  Json Offer(const char* type, const CardIds& gives, const CardIds& wants,
             const Json& more = Json::object()) {
    Json wish = {
        {"trade_type", type}, {"offered_cards", gives}, {"preferred_cards", wants}, {"expiry_time", 24}};
    wish.update(more);
    return Data("POST", "/trades/v5/trade", {{"attributes", wish}});
  }
};

const char myActive[] = "new_trade?t=0&l=30&type=alert", myCompleted[] = "myTrades?t=0&l=30",
           myDeclined[] = "myTrades/rejected?t=0&l=30";

QString BidPath(const Json& trade, const Json& bid, const char* what) {
  return "/trades/v5/new_trade/" + Id(trade["_id"]) + "/bid/" + Id(bid) + what;
}

}  // namespace

TEST(Trading, AnAcceptedBidChangesTheOwnersAndFreesTheOthers) {
  GameServer server(InMemory());
  Collector ann(server, "ann"), bob(server, "bob"), cat(server, "cat");
  const Json hers = ann.Cards()[0], his = bob.Cards()[0], cats = cat.Cards()[0];
  const Json trade = ann.Offer("open", {hers}, {"1"});
  EXPECT_EQ(trade["status"], "pending");
  EXPECT_EQ(ann.Held(), 1u);
  const QString bid = "/trades/v5/new_trade/" + Id(trade["_id"]) + "/bid";
  EXPECT_EQ(bob.Status("POST", bid, {{"proposed_cards", {his}}}), 200);
  EXPECT_EQ(cat.Status("POST", bid, {{"proposed_cards", {cats}}}), 200);
  EXPECT_EQ(cat.Held(), 1u);
  EXPECT_EQ(cat.Trades("trade?t=0&l=60&type=all")[0]["placed_bid"], true);

  const Json bids = ann.Data("GET", "/trades/v5/trade/" + Id(trade["_id"]) + "?type=alert")["bids"];
  ASSERT_EQ(bids.size(), 2u);
  EXPECT_EQ(bids[0]["proposed_cards"][0]["card_id"], his);
  EXPECT_EQ(bob.Status("PUT", BidPath(trade, bids[0]["_id"], "/accept")), 403) << "not his to accept";
  EXPECT_EQ(ann.Status("PUT", BidPath(trade, bids[0]["_id"], "/accept")), 200);
  EXPECT_TRUE(ann.Has(his) && bob.Has(hers) && cat.Has(cats));
  EXPECT_EQ(ann.Held() + bob.Held() + cat.Held(), 0u);
  EXPECT_EQ(ann.Trades(myCompleted)[0]["status"], "successful");
  EXPECT_EQ(bob.Trades(myCompleted)[0]["status"], "successful");
  EXPECT_EQ(cat.Trades(myCompleted)[0]["status"], "closed");
  EXPECT_EQ(ann.Status("PUT", BidPath(trade, bids[1]["_id"], "/accept")), 400);
}

TEST(Trading, ADirectTradeGoesBackAndForth) {
  GameServer server(InMemory());
  Collector ann(server, "ann"), bob(server, "bob");
  const Json hers = ann.Cards(), his = bob.Cards();
  const Json trade = ann.Offer("direct", {hers[0]}, {his[0], his[1]}, {{"friend_id", bob.id}});
  const auto accept = [&](Collector& who) {
    return who.Status("PUT", BidPath(trade, trade["bid_id"], "/accept"));
  };
  EXPECT_EQ(accept(ann), 403);
  const Json asked = bob.Trades(myActive)[0];
  EXPECT_EQ(asked["accept_owner"], bob.id);
  EXPECT_EQ(asked["preferred_cards"][0]["card_id"], hers[0]) << "what he gets, seen from his side";
  // He says no, then thinks of something better.
  EXPECT_EQ(bob.Status("PUT", BidPath(trade, trade["bid_id"], "/reject")), 200);
  EXPECT_EQ(ann.Trades(myDeclined).size(), 1u);
  EXPECT_EQ(ann.Held(), 0u);
  EXPECT_EQ(bob.Status("PUT", "/trades/v5/direct_trade/update",
                       {{"trade_id", trade["_id"]},
                        {"bid_id", trade["bid_id"]},
                        {"offered_cards", {his[2]}},
                        {"preferred_cards", {hers[0], hers[1]}}}),
            200);
  EXPECT_EQ(bob.Held(), 1u);
  const Json countered = ann.Trades(myActive)[0];
  EXPECT_EQ(countered["status"], "waiting");
  EXPECT_EQ(countered["revise_count"], 1);
  EXPECT_EQ(accept(bob), 403);
  EXPECT_EQ(accept(ann), 200);
  EXPECT_TRUE(ann.Has(his[2]) && bob.Has(hers[0]) && bob.Has(hers[1]) && bob.Has(his[0]));
  EXPECT_EQ(ann.Cards().size(), 2u);
}

TEST(Trading, AMatchEndsWithTheFirstWhoAccepts) {
  GameServer server(InMemory());
  Collector ann(server, "ann"), bob(server, "bob"), cat(server, "cat");
  // Both have the card that she wants.
  server.Visit([&](Database& db) {
    for (const Collector* one : {&bob, &cat}) {
      db.Run("insert into copy (card_meta_id, user) values ('700', ?)", {std::stoi(one->id)});
    }
  });
  const Json holders =
      ann.Data("POST", "/inventory/v6/trade/matchingUsers?p=0", {{"attributes", {{"card_meta_id", "700"}}}});
  std::set<std::string> names;
  for (const Json& holder : holders) names.insert(holder["u_id"]);
  EXPECT_TRUE(names.contains(bob.id) && names.contains(cat.id));

  const Json hers = ann.Cards()[0];
  ann.Offer("matching", {hers}, {"700"}, {{"selected_bid_users", {bob.id, cat.id}}});
  EXPECT_EQ(ann.Trades(myActive).size(), 2u) << "a row for each of them";
  const Json asked = cat.Trades(myActive)[0];
  EXPECT_EQ(cat.Status("PUT", BidPath(asked, asked["bid_id"], "/accept")), 200);
  EXPECT_TRUE(cat.Has(hers));
  EXPECT_EQ(cat.Cards().size(), 4u);
  EXPECT_EQ(bob.Trades(myActive).size(), 0u);
  EXPECT_EQ(bob.Cards().size(), 4u);
}

TEST(Trading, CollectorsOfTheLeagueAnswerAfterAWhile) {
  GameServer server(InMemory());
  Collector ann(server, "ann");
  const Json pool = ann.Trades("trade?t=0&l=30&type=all");
  ASSERT_GE(pool.size(), 10u) << "a newcomer finds a living market";
  const auto bid = [&](const Json& trade, const CardIds& cards) {
    return ann.Status("POST", "/trades/v5/new_trade/" + Id(trade["_id"]) + "/bid",
                      {{"proposed_cards", cards}});
  };
  const auto offered = [](const Json& trade) { return trade["offered_cards"][0]; };
  const auto rare =
                 std::find_if(pool.begin(), pool.end(), [&](auto&t) { return offered(t)["multiplier"] > 1; }),
             base = std::find_if(pool.begin(), pool.end(),
                                 [&](auto&t) { return offered(t)["multiplier"] == 1; });
  ASSERT_TRUE(rare != pool.end() && base != pool.end());
  server.Visit([&](Database& db) {
    db.Run("insert into copy (card_meta_id, user) values ('1', ?1), ('2', ?1)", {std::stoi(ann.id)});
  });
  const Json cards = ann.Cards();
  ASSERT_EQ(bid(*base, {cards[cards.size() - 1]}), 200);
  ASSERT_EQ(bid(*rare, {cards[cards.size() - 2]}), 200);
  EXPECT_EQ(ann.Trades(myActive).size(), 2u);
  server.Advance((thinkingTime + 1) * 1000);
  EXPECT_TRUE(ann.Has(offered(*base)["card_id"])) << "worth the same";
  EXPECT_FALSE(ann.Has(offered(*rare)["card_id"])) << "worth less";
  EXPECT_EQ(ann.Trades(myDeclined).size(), 1u);

  // Her own trade finds somebody who has what she wants, or ends after a day.
  ann.Offer("open", {cards[0]}, {"3"});
  server.Advance((thinkingTime + 1) * 1000);
  EXPECT_EQ(ann.Trades(myActive)[0]["bids_count"], 1);
  server.Advance(24 * 3600 * 1000);
  EXPECT_EQ(ann.Trades(myActive).size(), 0u);
  EXPECT_EQ(ann.Held(), 0u);
}

TEST(Trading, RefusesWhatIsNotFair) {
  GameServer server(InMemory());
  Collector ann(server, "ann"), bob(server, "bob");
  const Json hers = ann.Cards(), his = bob.Cards();
  const Json trade = ann.Offer("open", {hers[0]}, {});
  const QString path = "/trades/v5/trade", bid = "/trades/v5/new_trade/" + Id(trade["_id"]) + "/bid";
  const auto wish = [](const char* type, const CardIds& gives, const CardIds& wants,
                       const Json& more = Json::object()) {
    Json all = {{"trade_type", type}, {"offered_cards", gives}, {"preferred_cards", wants}};
    all.update(more);
    return all;
  };
  const struct {
    const char* what;
    int status;
    Collector& who;
    const char* verb;
    QString path;
    Json attributes;
  } cases[] = {
      {"somebody else's card", 400, ann, "POST", path, wish("open", {his[0]}, {"1"})},
      {"a card that is offered already", 400, ann, "POST", path, wish("open", {hers[0]}, {"1"})},
      {"nothing to give", 400, ann, "POST", path, wish("open", {}, {"1"})},
      {"an unknown card", 404, ann, "POST", path, wish("open", {hers[1]}, {"99999"})},
      {"a card that the friend hasn't got", 404, ann, "POST", path,
       wish("direct", {hers[1]}, {hers[2]}, {{"friend_id", bob.id}})},
      {"a trade with herself", 404, ann, "POST", path,
       wish("direct", {hers[1]}, {"1"}, {{"friend_id", ann.id}})},
      {"a bid on her own trade", 400, ann, "POST", bid, {{"proposed_cards", {hers[1]}}}},
      {"a bid with her card", 400, bob, "POST", bid, {{"proposed_cards", {hers[1]}}}},
      {"deleting her trade", 403, bob, "DELETE", path + '/' + Id(trade["_id"]) + "/delete", nullptr},
      {"a trade that is not there", 404, bob, "GET", path + "/123456?type=alert", nullptr},
  };
  for (const auto& [what, status, who, verb, address, attributes] : cases) {
    EXPECT_EQ(who.Status(verb, address, attributes), status) << what;
  }
  EXPECT_EQ(bob.Status("POST", bid, {{"proposed_cards", {his[0]}}}), 200);
  EXPECT_EQ(bob.Status("POST", bid, {{"proposed_cards", {his[1]}}}), 400) << "one bid is enough";
  EXPECT_EQ(ann.Held(), 1u) << "what was refused left nothing behind";
  EXPECT_EQ(ann.Status("DELETE", path + '/' + Id(trade["_id"]) + "/delete"), 200);
  EXPECT_EQ(ann.Held(), 0u);
}
