#include <gtest/gtest.h>

#include <set>

#include "api/models/trade_requests.h"
#include "gameserver/auctions.h"
#include "gameserver/collector_trades.h"
#include "gameserver/collectors.h"
#include "gameserver/small_talk.h"
#include "gameserver/trading.h"
#include "tests/card_owner.h"

namespace {

const char myActive[] = "new_trade?t=0&l=30&type=alert", myCompleted[] = "myTrades?t=0&l=30",
           myDeclined[] = "myTrades/rejected?t=0&l=30";

QString BidPath(const Json& trade, const Json& bid, const char* what) {
  return "/trades/v5/new_trade/" + Id(trade["_id"]) + "/bid/" + Id(bid) + what;
}

// Returns the types of a user's notifications about trades and auctions, oldest first.
QString NotificationTypes(const CardOwner& user) {
  return user.server.WithDatabase([&](Database& db) {
    return db.Text(
        R"(select group_concat(json_extract(others, '$.t'), ' ') from
             (select * from note where user = ? and (others like '%auctionId%' or others like '%tradeId%') order by id))",
        {std::stoi(user.id)});
  });
}

}  // namespace

TEST(Trading, AcceptingABidSwapsTheCards) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob"), cat(server, "cat");
  const Json annsCard = ann.Cards()[0], bobsCard = bob.Cards()[0], catsCard = cat.Cards()[0];
  server.WithDatabase([&](Database& db) {
    db.Run("insert into copy (card_meta_id, user) select card_meta_id, ? from copy where id = ?",
           {std::stoi(ann.id), bobsCard.get<std::string>().c_str()});
  });
  const Json trade = ann.Offer("open", {annsCard}, {"1"});
  EXPECT_EQ(trade["status"], "pending");
  EXPECT_EQ(ann.Held(), 1u);
  const QString bid = "/trades/v5/new_trade/" + Id(trade["_id"]) + "/bid";
  EXPECT_EQ(bob.Status("POST", bid, {{"proposed_cards", {bobsCard}}}), 200);
  EXPECT_EQ(cat.Status("POST", bid, {{"proposed_cards", {catsCard}}}), 200);
  EXPECT_EQ(cat.Held(), 1u);
  EXPECT_EQ(cat.Trades("trade?t=0&l=60&type=all")[0]["placed_bid"], true);

  const Json bids = ann.Data("GET", "/trades/v5/trade/" + Id(trade["_id"]) + "?type=alert")["bids"];
  ASSERT_EQ(bids.size(), 2u);
  EXPECT_EQ(bids[0]["proposed_cards"][0]["card_id"], bobsCard);
  EXPECT_EQ(bids[0]["proposed_cards"][0]["card_count"], 2) << "Ann's copies, not Bob's";
  EXPECT_EQ(bob.Status("PUT", BidPath(trade, bids[0]["_id"], "/accept")), 403) << "only the owner can accept";
  EXPECT_EQ(ann.Status("PUT", BidPath(trade, bids[0]["_id"], "/accept")), 200);
  EXPECT_TRUE(ann.Has(bobsCard) && bob.Has(annsCard) && cat.Has(catsCard));
  EXPECT_EQ(ann.Held() + bob.Held() + cat.Held(), 0u);
  EXPECT_EQ(ann.Trades(myCompleted)[0]["status"], "successful");
  EXPECT_EQ(bob.Trades(myCompleted)[0]["status"], "successful");
  EXPECT_EQ(cat.Trades(myCompleted)[0]["status"], "closed");
  const auto wanted = [](CardOwner& user) { return user.Trades(myCompleted)[0]["preferred_cards"][0]; };
  EXPECT_EQ(wanted(ann)["card_id"], bobsCard) << "the card she got, not the one she asked for";
  EXPECT_EQ(wanted(bob)["card_id"], bobsCard);
  EXPECT_EQ(wanted(cat)["card_meta_id"], "1");
  EXPECT_EQ(ann.Status("PUT", BidPath(trade, bids[1]["_id"], "/accept")), 400);
  const auto trades = [](CardOwner& user) { return user.Me()["score"]["trades"]; };
  EXPECT_TRUE(trades(ann) == 1 && trades(bob) == 1 && trades(cat) == 0);
  EXPECT_TRUE(ann.XP() == 50 && bob.XP() == 50 && cat.XP() == 10);
  EXPECT_EQ(NotificationTypes(ann), "trade_Bid trade_Bid");
  EXPECT_EQ(NotificationTypes(bob), "open_trade_success");
  EXPECT_EQ(NotificationTypes(cat), "");
}

TEST(Trading, OffersCanStayOpenForUpToThreeDays) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob");
  const Json annsCards = ann.Cards(), bobsCards = bob.Cards();
  for (const auto& [requestedHours, hours] : {std::pair(1, 1), {72, 72}, {73, 72}, {0, 24}}) {
    const Json trade = ann.Offer("direct", {annsCards[0]}, {bobsCards[0]},
                                 {{"friend_id", bob.id}, {"expiry_time", requestedHours}});
    EXPECT_EQ(trade["expires_at"].get<qint64>() - trade["created_at"].get<qint64>(), hours * 3600)
        << requestedHours;
    server.Advance((hours * 3600 - 20) * 1000);
    EXPECT_EQ(bob.Trades(myActive).size(), 1u) << requestedHours;
    EXPECT_EQ(ann.Held(), 1u);
    server.Advance(20000);
    EXPECT_EQ(bob.Trades(myActive).size(), 0u) << requestedHours;
    EXPECT_EQ(ann.Held(), 0u);
    EXPECT_EQ(ann.Trades(myCompleted)[0]["status"], "closed");
  }
}

TEST(Trading, LimitsTheNumberOfCardsAndRecipientsPerTrade) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann");
  Json partners = Json::array();
  server.WithDatabase([&](Database& db) {
    db.Run("insert into copy (card_meta_id, user) select card_meta_id, ? from design limit 10",
           {std::stoi(ann.id)});
    for (const Json& other : db.Rows("select id || '' as id from collector limit 6"))
      partners.push_back(other["id"]);
  });
  const Json cards = ann.Cards();
  const auto first = [](const Json& list, int count) { return CardIds(list.begin(), list.begin() + count); };
  const auto offer = [&](int gives, int wants, int others, size_t letters = 0) {
    const Json trade = ann.Offer(
        "matching", first(cards, gives), CardIds(wants, "700"),
        {{"selected_bid_users", first(partners, others)}, {"trade_message", std::string(letters, 'a')}});
    if (!trade.is_null()) ann.Status("DELETE", "/trades/v5/trade/" + Id(trade["_id"]) + "/delete");
    return !trade.is_null();
  };
  EXPECT_TRUE(offer(9, 9, 5, kLongestTradeMessage)) << ann.text;
  EXPECT_FALSE(offer(10, 1, 1));
  EXPECT_FALSE(offer(1, 10, 1));
  EXPECT_FALSE(offer(1, 1, 6));
  EXPECT_FALSE(offer(1, 1, 0));
  EXPECT_EQ(ann.Held(), 0u);

  // The search returns each owner of the card exactly once, ten per page.
  const size_t owners = server.WithDatabase([&](Database& db) {
    db.Run("insert into copy (card_meta_id, user) select '700', id from collector");
    return size_t(db.Number("select count(distinct user) from copy where card_meta_id = '700'"));
  });
  std::set<Json> found;
  for (int page = 0; found.size() < owners; ++page) {
    const Json holders = ann.Data("POST", "/inventory/v6/trade/matchingUsers?p=" + QString::number(page),
                                  {{"attributes", {{"card_meta_id", "700"}}}});
    ASSERT_EQ(holders.size(), std::min<size_t>(10, owners - found.size()));
    for (const Json& holder : holders) EXPECT_TRUE(found.insert(holder["u_id"]).second);
  }
}

TEST(Trading, DirectTradesCanBeDeclinedAndCountered) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob");
  const Json annsCards = ann.Cards(), bobsCards = bob.Cards();
  const Json trade =
      ann.Offer("direct", {annsCards[0]}, {bobsCards[0], bobsCards[1]}, {{"friend_id", bob.id}});
  const auto accept = [&](CardOwner& user) {
    return user.Status("PUT", BidPath(trade, trade["bid_id"], "/accept"));
  };
  EXPECT_EQ(accept(ann), 403);
  const Json proposal = bob.Trades(myActive)[0];
  EXPECT_EQ(proposal["accept_owner"], bob.id);
  EXPECT_EQ(proposal["user_info"]["user_id"], ann.id);
  EXPECT_EQ(proposal["user_info"]["cards_count"], 3);
  EXPECT_EQ(proposal["preferred_cards"][0]["card_id"], annsCards[0]) << "the card Bob gets";
  // Bob declines, then makes a counteroffer.
  EXPECT_EQ(bob.Status("PUT", BidPath(trade, trade["bid_id"], "/reject")), 200);
  EXPECT_EQ(ann.Trades(myDeclined).size(), 1u);
  EXPECT_EQ(ann.Held(), 0u);
  EXPECT_EQ(bob.Status("PUT", "/trades/v5/direct_trade/update",
                       {{"trade_id", trade["_id"]},
                        {"bid_id", trade["bid_id"]},
                        {"offered_cards", {bobsCards[2]}},
                        {"preferred_cards", {annsCards[0], annsCards[1]}}}),
            200);
  EXPECT_EQ(bob.Held(), 1u);
  const Json countered = ann.Trades(myActive)[0];
  EXPECT_EQ(countered["status"], "waiting");
  EXPECT_EQ(countered["revise_count"], 1);
  EXPECT_EQ(accept(bob), 403);
  EXPECT_EQ(accept(ann), 200);
  EXPECT_TRUE(ann.Has(bobsCards[2]) && bob.Has(annsCards[0]) && bob.Has(annsCards[1]) &&
              bob.Has(bobsCards[0]));
  EXPECT_EQ(ann.Cards().size(), 2u);
  EXPECT_EQ(NotificationTypes(ann), "direct_trade_reject direct_trade_counter");
  EXPECT_EQ(NotificationTypes(bob), "direct_trade_request direct_trade_success");
}

TEST(Trading, SearchMatchesAnyCardInATrade) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob");
  server.WithDatabase(
      [](Database& db) { db.Run("update design set card_name = '#' || card_meta_id || '#'"); });
  const auto copyOf = [&](CardOwner& user, const char* design) {
    return server.WithDatabase([&](Database& db) {
      return db.Row("select id from copy where user = ? and card_meta_id = ?",
                    {std::stoi(user.id), design})["id"];
    });
  };
  const auto finding = [&](const char* list) {
    std::string designs;
    for (const std::string design : {"1", "4", "5", "6"})
      if (!ann.Data("PUT", QString("/trades/v5/") + list, {{"attributes", {{"keyword", '#' + design + '#'}}}})
               .empty())
        designs += design;
    return designs;
  };
  const Json open = ann.Offer("open", {copyOf(ann, "4")}, {"1"});
  EXPECT_EQ(finding(myActive), "14");
  bob.Status("POST", "/trades/v5/new_trade/" + Id(open["_id"]) + "/bid",
             {{"proposed_cards", {copyOf(bob, "5")}}});
  ann.Status("PUT", BidPath(open, bob.Trades(myActive)[0]["bid_id"], "/accept"));
  EXPECT_EQ(finding(myCompleted), "45");

  const Json direct = ann.Offer("direct", {copyOf(ann, "5")}, {copyOf(bob, "6")}, {{"friend_id", bob.id}});
  EXPECT_EQ(finding(myActive), "56");
  bob.Status("PUT", "/trades/v5/direct_trade/update",
             {{"trade_id", direct["_id"]},
              {"bid_id", direct["bid_id"]},
              {"offered_cards", {"4"}},
              {"preferred_cards", {"6"}}});
  EXPECT_EQ(finding(myActive), "46");
}

// Users can't accept an offer until they have seen their partner's latest changes to it. Otherwise, they
// might get different cards than expected.
TEST(Trading, UsersCannotAcceptChangesTheyHaveNotSeen) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob");
  const Json annsCards = ann.Cards(), bobsCards = bob.Cards();
  const auto refused = [](CardOwner& user, const Json& trade, const Json& bid, const char* seen = "") {
    return user.Ask("PUT", BidPath(trade, bid, "/accept") + seen).value("message", "") ==
           "This offer has changed.";
  };
  for (const char* type : {"direct", "matching"}) {
    SCOPED_TRACE(type);
    const Json trade =
        ann.Offer(type, {annsCards[0]}, {"4"}, {{"friend_id", bob.id}, {"selected_bid_users", {bob.id}}});
    const auto revise = [&](CardOwner& user, const Json& gives, const Json& wants) {
      return user.Status("PUT", "/trades/v5/new_trade/update",
                         {{"trade_id", trade["_id"]},
                          {"bid_id", trade["bid_id"]},
                          {"offered_cards", {gives}},
                          {"preferred_cards", {wants}}});
    };
    bob.Trades(myActive);
    EXPECT_EQ(revise(ann, annsCards[1], "4"), 200);
    ann.Trades(myActive);  // only Ann loads the changed offer; Bob hasn't seen it yet
    EXPECT_TRUE(refused(bob, trade, trade["bid_id"]));
    EXPECT_TRUE(refused(bob, trade, trade["bid_id"])) << "a refusal doesn't count as seeing the offer";
    bob.Trades(myActive);
    EXPECT_TRUE(refused(bob, trade, trade["bid_id"], "?revise_count=0")) << "seen only on another device";
    EXPECT_EQ(revise(bob, bobsCards[1], annsCards[1]), 200);
    EXPECT_TRUE(refused(ann, trade, trade["bid_id"]));
    ann.Data("GET", "/trades/v5/trade/" + Id(trade["_id"]) + "?bid_id=" + Id(trade["bid_id"]));
    EXPECT_EQ(ann.Status("PUT", BidPath(trade, trade["bid_id"], "/accept")), 200) << ann.text;
    EXPECT_TRUE(ann.Has(bobsCards[1]) && bob.Has(annsCards[1]));
    // Undo the exchange, because the next type of trade is tested with the same cards.
    server.WithDatabase([&](Database& db) {
      db.Run("update copy set user = ?2 where id = ?1", {Id(bobsCards[1]), std::stoi(bob.id)});
      db.Run("update copy set user = ?2 where id = ?1", {Id(annsCards[1]), std::stoi(ann.id)});
    });
  }

  // A declined bid can be replaced with a new one.
  const Json trade = ann.Offer("open", {annsCards[0]}, {"1"});
  const QString path = "/trades/v5/trade/" + Id(trade["_id"]);
  const auto bid = [&](const Json& card) {
    return bob.Status("POST", "/trades/v5/new_trade/" + Id(trade["_id"]) + "/bid",
                      {{"proposed_cards", {card}}});
  };
  EXPECT_EQ(bid(bobsCards[0]), 200);
  const Json id = ann.Data("GET", path)["bids"][0]["_id"];
  EXPECT_EQ(ann.Status("PUT", BidPath(trade, id, "/reject")), 200);
  EXPECT_EQ(bid(bobsCards[1]), 200);
  EXPECT_TRUE(refused(ann, trade, id));
  EXPECT_EQ(ann.Data("GET", path)["bids"][0]["revise_count"], 1);
  EXPECT_TRUE(refused(ann, trade, id, "?revise_count=0"));
  EXPECT_EQ(ann.Status("PUT", BidPath(trade, id, "/accept?revise_count=1")), 200);
}

TEST(Trading, OffersToSeveralUsersEndWhenOneAccepts) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob"), cat(server, "cat");
  // Give Bob and Cat the card that Ann wants.
  server.WithDatabase([&](Database& db) {
    for (const CardOwner* one : {&bob, &cat}) {
      db.Run("insert into copy (card_meta_id, user) values ('700', ?)", {std::stoi(one->id)});
    }
  });
  const Json holders =
      ann.Data("POST", "/inventory/v6/trade/matchingUsers?p=0", {{"attributes", {{"card_meta_id", "700"}}}});
  std::set<std::string> names;
  for (const Json& holder : holders) names.insert(holder["u_id"]);
  EXPECT_TRUE(names.contains(bob.id) && names.contains(cat.id));

  // An offer sent to several users stays open until all of them have declined it.
  const Json annsCard = ann.Cards()[0];
  ann.Offer("matching", {annsCard}, {"700"}, {{"selected_bid_users", {bob.id, cat.id}}});
  EXPECT_EQ(ann.Trades(myActive).size(), 2u) << "one row per partner";
  for (CardOwner* one : {&bob, &cat}) {
    EXPECT_EQ(ann.Held(), 1u);
    const Json proposal = one->Trades(myActive)[0];
    EXPECT_EQ(one->Status("PUT", BidPath(proposal, proposal["bid_id"], "/reject")), 200);
  }
  EXPECT_EQ(ann.Held(), 0u);

  server.WithDatabase([&](Database& db) {
    db.Run("insert into copy (card_meta_id, user, showcase) values ('700', ?, 1)", {std::stoi(cat.id)});
  });
  ann.Offer("matching", {annsCard}, {"700"}, {{"selected_bid_users", {bob.id, cat.id}}});
  const Json proposal = cat.Trades(myActive)[0];
  EXPECT_EQ(cat.Status("PUT", BidPath(proposal, proposal["bid_id"], "/accept")), 200);
  EXPECT_TRUE(cat.Has(annsCard));
  EXPECT_EQ(cat.Cards().size(), 5u);
  EXPECT_EQ(cat.Cards("show_case_card_ids").size(), 1u) << "the copy in the showcase stays";
  EXPECT_EQ(bob.Trades(myActive).size(), 0u);
  EXPECT_EQ(bob.Cards().size(), 4u);

  // The search skips cards that are locked, in a vault or owned by blocked users.
  const auto holds = [&](const CardOwner& user) {
    const Json found = ann.Data("POST", "/inventory/v6/trade/matchingUsers?p=0",
                                {{"attributes", {{"card_meta_id", "700"}}}});
    return std::ranges::any_of(found, [&](const Json& holder) { return holder["u_id"] == user.id; });
  };
  EXPECT_TRUE(holds(bob));
  for (const char* lock : {"vault = 1", "vault = 0, locked_under = 'trade'"}) {
    server.WithDatabase([&](Database& db) {
      db.Run(("update copy set " + std::string(lock) + " where card_meta_id = '700'").c_str());
    });
    EXPECT_FALSE(holds(bob)) << lock;
  }
  server.WithDatabase(
      [&](Database& db) { db.Run("update copy set locked_under = null where card_meta_id = '700'"); });
  EXPECT_TRUE(holds(bob));
  ann.Status("POST", "/user/v2/user/" + Id(bob.id) + "/block");
  EXPECT_FALSE(holds(bob));
}

// Ann asks for one of Bob's two copies of a card. Before he accepts, something happens to them.
TEST(Trading, UsersGiveAnotherFreeCopyIfTheRequestedOneIsNotAvailable) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob");
  const Json annsCard = ann.Cards()[0];
  const auto [requested, other] = server.WithDatabase([&](Database& db) {
    const auto add = [&] {
      db.Run("insert into copy (card_meta_id, user) values ('700', ?)", {std::stoi(bob.id)});
      return std::to_string(db.LastId());
    };
    db.Run("update design set card_name = 'Leo Banks' where card_meta_id = '700'");
    return std::pair(add(), add());
  });
  const struct {
    const char *requested, *other;  // what happens to the two copies
    const char* message;            // why Bob can't accept, or "Success"
    bool isAnyCopy = false;         // Ann asks for any copy of the card
    bool isNumbered = false;
  } cases[] = {
      {"vault = 0", "vault = 0", "Success"},
      {"user = -1", "vault = 0", "Success"},
      {"locked_under = 'auction'", "vault = 0", "Success"},
      {"vault = 1", "vault = 0", "Success"},
      {"showcase = 1", "user = -1", "Success"},
      {"locked_under = 'auction'", "showcase = 1",
       "Leo Banks is in your showcase. To trade this card, take it out first."},
      {"showcase = 1", "locked_under = 'auction'",
       "Leo Banks is in your showcase. To trade this card, take it out first.", true},
      {"locked_under = 'trade'", "vault = 1", "Leo Banks is in your vault."},
      {"locked_under = 'auction'", "user = -1", "Leo Banks is in another trade or in an auction."},
      {"locked_under = 'contest'", "user = -1", "Leo Banks is playing in a contest."},
      {"user = -1", "user = -1", "You don't have that Leo Banks card anymore."},
      {"locked_under = 'auction'", "vault = 0", "Leo Banks is in another trade or in an auction.", false,
       true},
      {"user = -1", "vault = 0", "You don't have that Leo Banks card anymore.", false, true},
  };
  for (const auto& [first, second, message, isAnyCopy, isNumbered] : cases) {
    SCOPED_TRACE(std::string(first) + ", " + second);
    server.WithDatabase([&](Database& db) {
      db.Run("update design set card_limit = ? where card_meta_id = '700'", {isNumbered ? 25 : 99999});
    });
    const Json trade =
        ann.Offer(isAnyCopy ? "matching" : "direct", {annsCard}, {isAnyCopy ? "700" : requested},
                  {{"friend_id", bob.id}, {"selected_bid_users", {bob.id}}});
    server.WithDatabase([&](Database& db) {
      for (const auto& [copy, change] : {std::pair(requested, first), {other, second}})
        db.Run(("update copy set " + std::string(change) + " where id = " + copy).c_str());
    });
    const bool isOtherGiven =
        !isNumbered && std::string(first) != "vault = 0" && std::string(second) == "vault = 0";
    const std::string given = isOtherGiven ? other : requested;
    const Json shown = bob.Trades(myActive)[0]["offered_cards"][0];
    EXPECT_EQ(shown["_id"], isAnyCopy ? "700" : given);
    EXPECT_EQ(bob.Ask("PUT", BidPath(trade, trade["bid_id"], "/accept"))["message"], message);
    EXPECT_EQ(ann.Has(given), std::string(message) == "Success");
    // Give everything back for the next case.
    ann.Status("DELETE", "/trades/v5/trade/" + Id(trade["_id"]) + "/delete");
    server.WithDatabase([&](Database& db) {
      db.Run("update copy set user = ? where id = ?", {std::stoi(ann.id), Id(annsCard)});
      db.Run(
          "update copy set user = ?, vault = 0, showcase = 0, locked_under = null where card_meta_id = '700' "
          "and id in (?, ?)",
          {std::stoi(bob.id), std::stoi(requested), std::stoi(other)});
    });
  }
}

// Ann trades cards of a sub-collection with Bob, and then tries to claim its reward.
TEST(Trading, UsersKeepTheRewardOfACompleteSubCollection) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob");
  // Gives a user the first or second half of the eight cards.
  const auto giveHalf = [&](const CardOwner& user, int half) {
    CardIds copies;
    server.WithDatabase([&](Database& db) {
      for (const Json& design :
           db.Rows("select card_meta_id from design where group_id = '1015' limit 4 offset ?", {half * 4})) {
        db.Run("insert into copy (card_meta_id, user) values (?, ?)",
               {Id(design["card_meta_id"]), std::stoi(user.id)});
        copies.push_back(std::to_string(db.LastId()));
      }
    });
    return copies;
  };
  const auto claimAfterSwap = [&](const CardIds& gives, const CardIds& takes) {
    const Json trade = ann.Offer("direct", gives, takes, {{"friend_id", bob.id}});
    bob.Trades(myActive);
    EXPECT_EQ(bob.Status("PUT", BidPath(trade, trade["bid_id"], "/accept")), 200) << bob.text;
    return ann.Status("GET", "/catalogue/group/1015/rule/complete-1015/claim");
  };
  const CardIds first = giveHalf(ann, 0), second = giveHalf(bob, 1);
  EXPECT_EQ(claimAfterSwap(first, second), 400) << "Ann never has more than four of the cards";
  giveHalf(ann, 0);
  EXPECT_EQ(claimAfterSwap({second[0]}, {first[0]}), 200) << "Ann had all cards before the trade";
}

TEST(Trading, CollectorsRespondToBidsAfterADelay) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann");
  const Json pool = ann.Trades("trade?t=0&l=30&type=all");
  ASSERT_GE(pool.size(), 10u) << "new users find plenty of trades";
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
  server.WithDatabase([&](Database& db) {
    db.Run("insert into copy (card_meta_id, user) values ('1', ?1), ('2', ?1)", {std::stoi(ann.id)});
  });
  const Json cards = ann.Cards();
  ASSERT_EQ(bid(*base, {cards[cards.size() - 1]}), 200);
  ASSERT_EQ(bid(*rare, {cards[cards.size() - 2]}), 200);
  server.Advance((kThinkingTime - 20) * 1000);
  EXPECT_EQ(ann.Trades(myActive).size(), 2u);
  server.Advance(21 * 1000);
  EXPECT_TRUE(ann.Has(offered(*base)["card_id"])) << "a fair trade";
  EXPECT_FALSE(ann.Has(offered(*rare)["card_id"])) << "an unfair trade";
  EXPECT_EQ(ann.Trades(myDeclined).size(), 1u);

  // A collector (a simulated user) who has the card that Ann wants bids on her trade. She doesn't respond, so
  // the trade expires after a day.
  ann.Offer("open", {cards[0]}, {"3"});
  server.Advance((kThinkingTime + 1) * 1000);
  EXPECT_EQ(ann.Trades(myActive)[0]["bids_count"], 1);
  server.Advance(24 * 3600 * 1000);
  EXPECT_EQ(ann.Trades(myActive).size(), 0u);
  EXPECT_EQ(ann.Trades(myDeclined).size(), 0u) << "declined bids are listed only until the trade expires";
  EXPECT_EQ(ann.Held(), 0u);
}

// Ann opens her offer to revise it, just before a collector (a simulated user) would accept it.
TEST(Trading, CollectorsGiveUsersTimeToReviseAnOffer) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann");
  const Json wanted = server.WithDatabase([](Database& db) {
    return db.Row(R"(select copy.id || '' as id, user || '' as user from copy join design using (card_meta_id)
                     where user in collector and multiplier = 1 and locked_under is null limit 1)");
  });
  const Json trade = ann.Offer("direct", {ann.Cards()[0]}, {wanted["id"]}, {{"friend_id", wanted["user"]}});
  server.Advance((kThinkingTime - 20) * 1000);
  ann.Data("GET", "/trades/v5/trade/" + Id(trade["_id"]) + "?bid_id=" + Id(trade["bid_id"]));
  server.Advance((kThinkingTime - 20) * 1000);
  EXPECT_FALSE(ann.Has(wanted["id"]));
  server.Advance(21 * 1000);
  EXPECT_TRUE(ann.Has(wanted["id"]));
}

// The trade doesn't ask for a specific card, so collectors (simulated users) offer different ones.
TEST(Trading, SeveralCollectorsBidOnAnOpenTrade) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann");
  const std::string rare = server.WithDatabase([&](Database& db) {
    db.Run(
        "insert into copy (card_meta_id, user) select card_meta_id, ? from design where kind = 'rare' limit "
        "1",
        {std::stoi(ann.id)});
    return std::to_string(db.LastId());
  });
  ann.Offer("open", {rare}, {});
  const auto bids = [&] {
    const Json trade = ann.Trades(myActive)[0];
    return ann.Data("GET", "/trades/v5/trade/" + Id(trade["_id"]) + "?type=alert")["bids"];
  };
  server.Advance((kThinkingTime + 1) * 1000);
  ASSERT_EQ(bids().size(), 1u);
  const Json first = bids()[0];
  EXPECT_EQ(ann.Status("PUT", BidPath(ann.Trades(myActive)[0], first["_id"], "/reject")), 200);
  server.Advance((kThinkingTime + 1) * 1000);
  EXPECT_EQ(bids().size(), 2u) << "a new bid after the declined one";
  server.Advance(20 * 3600 * 1000);
  std::set<std::string> bidders;
  std::set<int> worth;
  for (const Json& bid : bids()) {
    bidders.insert(bid["user_info"]["user_id"]);
    int sum = 0;
    for (const Json& card : bid["proposed_cards"]) {
      EXPECT_EQ(card["haveIt"], false) << "she already has this card";
      sum += card["multiplier"].get<int>() * card["multiplier"].get<int>();
    }
    EXPECT_LE(sum, 9) << "no bid is worth more than her card";
    worth.insert(sum);
  }
  EXPECT_GE(bidders.size(), 3u);
  EXPECT_GE(worth.size(), 2u);
  EXPECT_EQ(ann.Status("PUT", BidPath(ann.Trades(myActive)[0], bids()[2]["_id"], "/accept")), 200)
      << ann.text;
  EXPECT_FALSE(ann.Has(rare));

  // Collectors bid even if the trade's owner already has every card.
  const Json another = ann.Cards()[0];
  server.WithDatabase([&](Database& db) {
    db.Run("insert into copy (card_meta_id, user) select card_meta_id, ? from design", {std::stoi(ann.id)});
  });
  const QString trade = Id(ann.Offer("open", {another}, {})["_id"]);
  server.Advance((kThinkingTime + 1) * 1000);
  EXPECT_EQ(ann.Data("GET", "/trades/v5/trade/" + trade)["bids_count"], 1);
}

TEST(Trading, RevisedTradesCanReuseTheirLockedCards) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob");
  server.WithDatabase([&](Database& db) {
    db.Run("insert into copy (card_meta_id, user) values ('700', ?1), ('700', ?1)", {std::stoi(bob.id)});
  });
  const Json annsCards = ann.Cards();
  const Json trade = ann.Offer("matching", {annsCards[0]}, {"700"}, {{"selected_bid_users", {bob.id}}});
  const auto lockedCards = [&](CardOwner& user) {
    Json locks = Json::array();
    for (const Json& design : user.Data(
             "POST", "/user-cards?p=0&l=60",
             {{"attributes", {{"from_trade", true}, {"lock_type", {"trade", "auction", "contest", "bid"}}}}}))
      for (const Json& lock : design["locked_card_ids"]) locks.push_back(lock);
    return locks;
  };
  ASSERT_EQ(lockedCards(ann).size(), 1u);
  EXPECT_EQ(lockedCards(ann)[0]["source_id"], trade["_id"]);
  const auto update = [&](CardOwner& user, const CardIds& gives, const CardIds& wants) {
    return user.Status("PUT", "/trades/v5/new_trade/update",
                       {{"trade_id", trade["_id"]},
                        {"bid_id", trade["bid_id"]},
                        {"offered_cards", gives},
                        {"preferred_cards", wants}});
  };
  EXPECT_EQ(update(ann, {annsCards[0], annsCards[1]}, {"700", "700"}), 200);
  EXPECT_EQ(ann.Trades(myActive)[0]["preferred_cards"].size(), 2u) << "two copies of the same card";
  EXPECT_EQ(update(bob, {"700", "700", "700"}, {annsCards[0]}), 400) << "Bob only has two copies";
  EXPECT_EQ(update(ann, {annsCards[0]}, {"700", "700", "700"}), 404) << "Bob only has two copies";
  EXPECT_EQ(update(bob, {"700", "700"}, {annsCards[0], annsCards[1], annsCards[2]}), 200);
  ASSERT_EQ(lockedCards(bob).size(), 2u);
  EXPECT_EQ(lockedCards(bob)[0]["source_id"], trade["_id"]);
  EXPECT_EQ(lockedCards(ann).size(), 0u) << "it's her turn to answer";
  ann.Trades(myActive);
  EXPECT_EQ(ann.Status("PUT", BidPath(trade, trade["bid_id"], "/accept")), 200);
  EXPECT_EQ(ann.Cards().size(), 2u);
  EXPECT_EQ(bob.Cards().size(), 6u);
}

// Ann offers a collector a base card for a rare one, which isn't a fair trade.
TEST(Trading, CollectorsMakeOnlyOneCounteroffer) {
  for (const char* kind : {"direct", "matching"}) {
    SCOPED_TRACE(kind);
    GameServer server(InMemory());
    CardOwner ann(server, "ann");
    std::string rare, owner;
    QString nickname;
    server.WithDatabase([&](Database& db) {
      const Json card =
          db.Row(R"(select card_meta_id, c.user || '' as user from copy c join design d using (card_meta_id)
        where d.kind = 'rare' and locked_under is null and c.user in collector order by c.id limit 1)");
      rare = card["card_meta_id"], owner = card["user"];
      nickname = db.Text("select nick_name from user where id = ?", {std::stoi(owner)});
      // Ann also has a copy of the card that she asks for.
      db.Run(
          R"(insert into copy (card_meta_id, user) select card_meta_id, ? from design where kind = 'rare'
             order by card_meta_id <> ?, card_meta_id + 0 limit 3)",
          {std::stoi(ann.id), QString::fromStdString(rare)});
    });
    const CardIds base = {ann.Cards()[ann.Cards().size() - 1]};
    ann.Offer(kind, base, {rare}, {{"friend_id", owner}, {"selected_bid_users", {owner}}});
    server.Advance((kThinkingTime + 1) * 1000);
    const Json fair = ann.Trades(myActive)[0];
    EXPECT_EQ(fair["accept_owner"], ann.id);
    ASSERT_EQ(fair["offered_cards"].size(), 1u) << "a rare card instead of the base card";
    EXPECT_EQ(fair["preferred_cards"][0]["card_meta_id"], rare);
    // The app, a notification and a chat message tell her which card the collector wants.
    const Json& added = fair["offered_cards"][0];
    EXPECT_EQ(fair["added_cards"], Json::array({added["card_id"]}));
    EXPECT_NE(added["card_meta_id"], rare) << "the card that she gets";
    server.WithDatabase([&](Database& db) {
      const QString baseName =
          db.Text("select card_name from copy join design using (card_meta_id) where id = ?", {Id(base[0])});
      EXPECT_EQ(
          db.Text("select message from note where user = ? order by id desc", {std::stoi(ann.id)}),
          QStringLiteral("%1 wants %2 instead of %3.").arg(nickname, Text(added, "card_name"), baseName));
      EXPECT_EQ(db.Text("select text ->> 'message' || (text ->> 'tradeId') from message where recipient = ?",
                        {std::stoi(ann.id)}),
                QStringLiteral("I'd want %1 instead of %2.%3")
                    .arg(Text(added, "card_name"), baseName, Id(fair["_id"])));
    });
    // In the trade's chat, the collector knows whose turn it is, and which cards each of them gives.
    const auto replyTo = [&](const QString& words) {
      server.WithDatabase([&](Database& db) {
        const int user = std::stoi(ann.id), collector = std::stoi(owner);
        SendChatMessage(db, db.Number("select now()"), user, collector, {}, words, Id(fair["_id"]));
      });
      server.Advance(kAnswerTime * 1000);
      ann.Me();
      return server.WithDatabase([&](Database& db) {
        return db.Text("select text ->> 'message' from message where recipient = ? order by id desc",
                       {std::stoi(ann.id)});
      });
    };
    const QString yourTurn = replyTo("Is that fair?");
    EXPECT_TRUE(yourTurn.contains("up to you") || yourTurn.contains("Your turn")) << qPrintable(yourTurn);
    const QString takenBack = replyTo("Sorry, I can't give you him after all");
    EXPECT_TRUE(takenBack.contains("decline in MY TRADES")) << qPrintable(takenBack);
    for (const auto& [card, reply] : {std::pair(added, "? I'd love to have him!"),
                                      {fair["preferred_cards"][0], "? He's yours if we make a deal."}}) {
      const QString name = Text(card, "card_name");
      EXPECT_EQ(replyTo("What about " + name + '?'), name + reply);
    }
    const auto repeatOffer = [&] {
      return ann.Status("PUT", "/trades/v5/new_trade/update",
                        {{"trade_id", fair["_id"]},
                         {"bid_id", fair["bid_id"]},
                         {"offered_cards", base},
                         {"preferred_cards", {rare}}});
    };
    EXPECT_EQ(repeatOffer(), 200) << ann.text;
    server.Advance((kThinkingTime + 1) * 1000);
    EXPECT_EQ(ann.Trades(myDeclined).size(), 1u);
  }
}

// Ann offers her card to two collectors, and writes to one of them that she has doubts.
TEST(Trading, DoubtsCountForAllPartnersWhoHaveToAnswer) {
  for (const bool hasToAnswer : {true, false}) {
    GameServer server(InMemory());
    CardOwner ann(server, "ann");
    const auto card = ann.Cards()[0];
    const Json partners = server.WithDatabase([](Database& db) {
      db.Run("insert into copy (card_meta_id, user) select '1', id from collector order by id limit 2");
      return db.Rows("select id || '' as id from collector order by id limit 2");
    });
    ann.Offer("matching", {card}, {"1"}, {{"selected_bid_users", {partners[0]["id"], partners[1]["id"]}}});
    server.WithDatabase([&](Database& db) {
      const int user = std::stoi(ann.id), partner = Id(partners[1]["id"]).toInt();
      if (!hasToAnswer) db.Run("update offer set turn = ? where user = ?", {user, partner});
      SendChatMessage(db, db.Number("select now()"), user, partner, {}, "Sorry, I can't do that");
    });
    server.Advance((kThinkingTime + 1) * 1000);
    EXPECT_EQ(ann.Has(card), hasToAnswer);
  }
}

TEST(Trading, CollectorsMakeFairCounteroffers) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann");
  const std::string collector = server.WithDatabase(
      [](Database& db) { return std::to_string(db.Number("select min(id) from collector")); });
  // the multipliers of the cards; a card is worth its squared multiplier
  using Multipliers = std::multiset<int>;
  const struct {
    Multipliers collectorsCards, offeredCards, annsOtherCards;
    Multipliers fairCards;  // what the collector wants for these cards; empty if they decline
    const char* message = "";
    bool isAskedFor = false;  // the collector has asked for the offered card in a chat
  } cases[] = {
      {{1, 1}, {1}, {1, 3}, {1, 1}, "I'd also want "},
      {{3}, {1}, {2, 3}, {3}, "I'd want "},
      {{3}, {1}, {2, 2, 3}, {1, 2, 2}, "I'd also want ", true},
      {{3}, {2}, {1, 2, 4}, {1, 2, 2}, "I'd also want "},
      {{4, 1}, {3}, {1, 4}, {1, 4}, "I'd want "},
      {{3}, {2}, {2, 2}, {2, 2, 2}, "I'd also want "},
      {{3}, {1}, {4}, {}},
  };
  // Adds cards that neither of the two has yet.
  const auto add = [&](const std::string& user, const Multipliers& multipliers) {
    return server.WithDatabase([&](Database& db) {
      CardIds ids;
      for (const int multiplier : multipliers) {
        db.Run(R"(insert into copy (card_meta_id, user) select card_meta_id, ?1 from design
                    where multiplier = ?2
                      and card_meta_id not in (select card_meta_id from copy where user in (?3, ?4))
                    limit 1)",
               {std::stoi(user), multiplier, std::stoi(ann.id), std::stoi(collector)});
        ids.push_back(std::to_string(db.LastId()));
      }
      return ids;
    });
  };
  for (const auto& [collectorsCards, offeredCards, annsOtherCards, fairCards, message, isAskedFor] : cases) {
    SCOPED_TRACE(testing::PrintToString(collectorsCards) + testing::PrintToString(offeredCards));
    server.WithDatabase([&](Database& db) {
      db.Run("update copy set user = -1, locked_under = null where user = ?", {std::stoi(ann.id)});
    });
    const CardIds wanted = add(collector, collectorsCards), offered = add(ann.id, offeredCards);
    add(ann.id, annsOtherCards);
    if (isAskedFor)
      server.WithDatabase([&](Database& db) {
        const int from = std::stoi(collector), to = std::stoi(ann.id);
        const QString name = db.Text(
            "select card_name from copy join design using (card_meta_id) where id = ?", {Id(offered[0])});
        SendChatMessage(db, 0, from, to, {}, "Would you trade " + name + '?');
      });
    const Json trade = ann.Offer("direct", offered, wanted, {{"friend_id", collector}});
    server.Advance((kThinkingTime + 1) * 1000);
    Multipliers wants;
    for (const Json& active : ann.Trades(myActive))
      for (const Json& card : active["offered_cards"]) wants.insert(card["multiplier"].get<int>());
    EXPECT_EQ(wants, fairCards);
    const QString words = server.WithDatabase([&](Database& db) {
      return db.Text("select text ->> 'message' from message where text ->> 'tradeId' = ?",
                     {Id(trade["_id"])});
    });
    EXPECT_EQ(words.left(int(strlen(message))), message);
    ann.Status("DELETE", "/trades/v5/trade/" + Id(trade["_id"]) + "/delete");
  }

  // The collector proposes a trade, and Ann offers a base card instead. They ask for the same card again,
  // although she could rather spare another one. But if she wants a better card, they ask only for an equal
  // one.
  for (const int multiplier : {3, 4}) {
    const CardIds given = add(collector, {3, 4}), asked = add(ann.id, {3}), others = add(ann.id, {1, 3, 4});
    server.WithDatabase([&](Database& db) {
      db.Run("insert into copy (card_meta_id, user) select card_meta_id, user from copy where id = ?",
             {Id(others[1])});
      ServerCall call{.db = db, .now = db.Number("select now()")};
      ActAs(call, std::stoi(collector), call.now, CreateTrade,
            {{"trade_type", "direct"},
             {"friend_id", ann.id},
             {"offered_cards", {given[0]}},
             {"preferred_cards", asked}});
    });
    const Json proposal = ann.Trades(myActive)[0];
    EXPECT_EQ(ann.Status("PUT", "/trades/v5/direct_trade/update",
                         {{"trade_id", proposal["_id"]},
                          {"bid_id", proposal["bid_id"]},
                          {"offered_cards", {others[0]}},
                          {"preferred_cards", {given[multiplier - 3]}}}),
              200);
    server.Advance((kThinkingTime + 1) * 1000);
    const Json wants = ann.Trades(myActive)[0]["offered_cards"];
    ASSERT_EQ(wants.size(), 1u);
    EXPECT_EQ(wants[0]["multiplier"], multiplier);
    EXPECT_EQ(wants[0]["card_id"] == asked[0], multiplier == 3);
  }
}

TEST(Trading, CollectorsProposeTradesToUsers) {
  GameServer server(InMemory());
  // Keeps the server from giving the new demo account a trade history, which would include active trades.
  server.WithDatabase(
      [](Database& db) { db.Run("insert into proposal select id, now() + ? from user", {kProposalPause}); });
  CardOwner dana(server, "dana");
  dana.PlayAsDemo();
  std::set<std::string> kinds, asked;
  server.Advance((kProposalPause - 20) * 1000);
  EXPECT_EQ(dana.Trades(myActive).size(), 0u);
  for (int i = 0; i < 8; ++i) {
    server.Advance((kProposalPause + 1) * 1000);
    const Json proposal = dana.Trades(myActive);
    ASSERT_EQ(proposal.size(), 1u);
    kinds.insert(proposal[0]["type"]);
    EXPECT_EQ(proposal[0]["preferred_cards"][0]["haveIt"], false) << "a card she doesn't have";
    EXPECT_TRUE(asked.insert(proposal[0]["offered_cards"][0]["card_meta_id"]).second)
        << "a card that she has just declined to give";
    server.Advance((kProposalPause + 1) * 1000);
    ASSERT_EQ(dana.Trades(myActive).size(), 1u) << "only one proposal at a time";
    EXPECT_EQ(dana.Status("PUT", BidPath(proposal[0], proposal[0]["bid_id"], i % 2 ? "/accept" : "/reject")),
              200)
        << dana.text;
  }
  EXPECT_EQ(kinds, (std::set<std::string>{"direct", "matching"}));
}

TEST(Trading, NewDemoAccountsHaveTwoProposalsToAccept) {
  GameServer server(InMemory());
  CardOwner dana(server, "dana");
  dana.PlayAsDemo();
  const Json showcase = dana.Cards("show_case_card_ids");
  int accepted = 0;
  for (const Json& trade : dana.Trades(myActive)) {
    if (trade["type"] == "open") continue;
    EXPECT_EQ(dana.Status("PUT", BidPath(trade, trade["bid_id"], "/accept")), 200) << dana.text;
    ++accepted;
  }
  EXPECT_EQ(accepted, 2);
  EXPECT_EQ(dana.Cards("show_case_card_ids"), showcase);
}

// Ann has three cards twice, and the newer copies are in her showcase. Bob has already asked for one of them.
TEST(Trading, CollectorsAskForEachSpareCardOnlyOnce) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob");
  const Json annsCards = ann.Cards(), bobsCards = bob.Cards();
  const Json trade = ann.Offer("direct", {annsCards[0]}, {bobsCards[1]}, {{"friend_id", bob.id}});
  EXPECT_EQ(bob.Status("PUT", "/trades/v5/direct_trade/update",
                       {{"trade_id", trade["_id"]},
                        {"bid_id", trade["bid_id"]},
                        {"offered_cards", {bobsCards[1]}},
                        {"preferred_cards", {annsCards[0]}}}),
            200);
  server.WithDatabase([&](Database& db) {
    const int user = std::stoi(ann.id);
    db.Run(
        "insert into copy (card_meta_id, user, showcase) select card_meta_id, user, 1 from copy where user = "
        "?",
        {user});
    ServerCall call{.db = db, .now = db.Number("select now()"), .user = user};
    for (int i = 0; i < 3; ++i) ProposeSwap(call, user);
  });
  const Json trades = ann.Trades(myActive);
  EXPECT_EQ(trades.size(), 3u);
  for (const Json& one : trades)
    EXPECT_EQ(ann.Status("PUT", BidPath(one, one["bid_id"], "/accept")), 200) << ann.text;
  EXPECT_EQ(ann.Cards("show_case_card_ids").size(), 3u);
}

TEST(Trading, RejectsInvalidRequests) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob");
  const Json annsCards = ann.Cards(), bobsCards = bob.Cards();
  const Json trade = ann.Offer("open", {annsCards[0]}, {});
  const QString path = "/trades/v5/trade", bid = "/trades/v5/new_trade/" + Id(trade["_id"]) + "/bid";
  const auto proposed = [](const char* type, const CardIds& gives, const CardIds& wants,
                           const Json& more = Json::object()) {
    Json all = {{"trade_type", type}, {"offered_cards", gives}, {"preferred_cards", wants}};
    all.update(more);
    return all;
  };
  const StatusCase cases[] = {
      {"somebody else's card", 400, ann, "POST", path, proposed("open", {bobsCards[0]}, {"1"})},
      {"a card that is already offered", 400, ann, "POST", path, proposed("open", {annsCards[0]}, {"1"})},
      {"nothing to give", 400, ann, "POST", path, proposed("open", {}, {"1"})},
      {"an unknown card", 404, ann, "POST", path, proposed("open", {annsCards[1]}, {"99999"})},
      {"a message that is too long", 400, ann, "POST", path,
       proposed("open", {annsCards[1]}, {"1"},
                {{"trade_message", std::string(kLongestTradeMessage + 1, 'a')}})},
      {"a card that the friend doesn't have", 404, ann, "POST", path,
       proposed("direct", {annsCards[1]}, {annsCards[2]}, {{"friend_id", bob.id}})},
      {"any copy of a card that the friend doesn't have", 404, ann, "POST", path,
       proposed("direct", {annsCards[1]}, {"700"}, {{"friend_id", bob.id}})},
      {"a trade with herself", 404, ann, "POST", path,
       proposed("direct", {annsCards[1]}, {"1"}, {{"friend_id", ann.id}})},
      {"a bid on her own trade", 400, ann, "POST", bid, {{"proposed_cards", {annsCards[1]}}}},
      {"a bid with the owner's card", 400, bob, "POST", bid, {{"proposed_cards", {annsCards[1]}}}},
      {"deleting another user's trade", 403, bob, "DELETE", path + '/' + Id(trade["_id"]) + "/delete",
       nullptr},
      {"a trade that doesn't exist", 404, bob, "GET", path + "/123456?type=alert", nullptr},
  };
  for (const auto& [what, status, user, verb, address, attributes] : cases) {
    EXPECT_EQ(user.Status(verb, address, attributes), status) << what;
  }
  EXPECT_EQ(bob.Status("POST", bid, {{"proposed_cards", {bobsCards[0]}}}), 200);
  EXPECT_EQ(bob.Status("POST", bid, {{"proposed_cards", {bobsCards[1]}}}), 400) << "only one bid per user";
  EXPECT_EQ(ann.Held(), 1u) << "refused requests don't lock cards";
  // Declining or withdrawing a bid unlocks its cards, and so does deleting the trade.
  const auto bidId = [&] { return ann.Data("GET", path + '/' + Id(trade["_id"]))["bids"][0]["_id"]; };
  EXPECT_EQ(bob.Held(), 1u);
  EXPECT_EQ(ann.Status("PUT", BidPath(trade, bidId(), "/reject")), 200);
  EXPECT_EQ(bob.Held(), 0u);
  EXPECT_TRUE(bob.Trades(myDeclined).size() == 1 && ann.Trades(myActive).size() == 1);
  EXPECT_EQ(bob.Status("POST", bid, {{"proposed_cards", {bobsCards[1]}}}), 200);
  EXPECT_EQ(bob.Cards("locked_card_ids")[0]["card_id"], bobsCards[1]);
  EXPECT_EQ(bob.Status("DELETE", path + '/' + Id(trade["_id"]) + "/bid/" + Id(bidId()) + "/delete"), 200);
  EXPECT_EQ(bob.Held(), 0u);
  EXPECT_EQ(ann.Held(), 1u) << "the trade is still open";
  EXPECT_EQ(bob.Status("POST", bid, {{"proposed_cards", {bobsCards[0]}}}), 200);
  EXPECT_EQ(ann.Status("DELETE", path + '/' + Id(trade["_id"]) + "/delete"), 200);
  EXPECT_EQ(ann.Held() + bob.Held(), 0u);

  // Blocked users can't see or change trades with the user who blocked them.
  const Json open = ann.Offer("open", {annsCards[0]}, {}),
             direct = bob.Offer("direct", {bobsCards[1]}, {annsCards[1]}, {{"friend_id", ann.id}});
  const auto sees = [](CardOwner& user, const Json& trade) {
    return std::ranges::any_of(user.Trades("trade?t=0&l=60&type=all"),
                               [&](const Json& other) { return other["_id"] == trade["_id"]; });
  };
  EXPECT_TRUE(sees(bob, open) && sees(ann, direct));
  EXPECT_EQ(ann.Status("POST", "/user/v2/user/" + Id(bob.id) + "/block"), 200);
  EXPECT_FALSE(sees(bob, open) || sees(ann, direct));
  EXPECT_EQ(bob.Status("POST", "/trades/v5/new_trade/" + Id(open["_id"]) + "/bid",
                       {{"proposed_cards", {bobsCards[0]}}}),
            403);
  EXPECT_EQ(bob.Status("PUT", "/trades/v5/direct_trade/update",
                       proposed("direct", {bobsCards[2]}, {annsCards[1]},
                                {{"trade_id", direct["_id"]}, {"bid_id", direct["bid_id"]}})),
            403);
}

// Ann offers a fair trade to a collector (a simulated user) and to Bob, who also bids on another trade of
// hers.
TEST(Trading, BlockingAUserEndsTheTradesWithThem) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob");
  const Json annsCards = ann.Cards(), bobsCards = bob.Cards();
  const std::string collector = server.WithDatabase([&](Database& db) {
    db.Run("insert into copy (card_meta_id, user) select '1', min(id) from collector union select '1', ?",
           {std::stoi(bob.id)});
    return std::to_string(db.Number("select min(id) from collector"));
  });
  const QString open = Id(ann.Offer("open", {annsCards[0]}, {})["_id"]),
                bid = "/trades/v5/new_trade/" + open + "/bid";
  EXPECT_EQ(bob.Status("POST", bid, {{"proposed_cards", {bobsCards[0]}}}), 200);
  ann.Offer("matching", {annsCards[1]}, {"1"}, {{"selected_bid_users", {collector, bob.id}}});
  bob.Offer("direct", {bobsCards[1]}, {annsCards[2]}, {{"friend_id", ann.id}});
  const auto change = [&](const char* verb, const std::string& user, const char* what) {
    EXPECT_EQ(ann.Status(verb, "/user/v2/user/" + QString::fromStdString(user + what)), 200);
  };
  change("POST", collector, "/block");
  server.Advance((kThinkingTime + 1) * 1000);
  EXPECT_TRUE(ann.Has(annsCards[1])) << "the collector doesn't accept the offer anymore";
  EXPECT_EQ(ann.Held(), 2u) << "the offer to Bob is still pending";

  for (int i = 0; i < 2; ++i) change("POST", bob.id, "/block");
  EXPECT_EQ(ann.Held(), 1u) << "other users can still bid on the open trade";
  const Json bids = ann.Data("GET", "/trades/v5/trade/" + open)["bids"];
  for (const Json& offer : bids) EXPECT_EQ(offer["status"], "waiting") << "she couldn't answer a closed bid";
  EXPECT_EQ(bob.Held(), 0u);
  EXPECT_EQ(bob.Trades(myActive).size(), 0u);
  const Json ended = bob.Trades(myCompleted);
  EXPECT_EQ(ended.size(), 2u);
  for (const Json& trade : ended) EXPECT_EQ(trade["status"], "closed");

  change("DELETE", bob.id, "/unblock");
  EXPECT_EQ(bob.Trades(myActive).size(), 0u);
  EXPECT_EQ(bob.Status("POST", bid, {{"proposed_cards", {bobsCards[0]}}}), 200);
}

TEST(Auctions, OutbidUsersGetTheirCoinsBack) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob"), cat(server, "cat");
  const Json card = ann.Cards()[0];
  const int before = ann.Coins(), coins = bob.Coins();
  const Json auction = ann.Sell(card, 500, 1000);
  const QString path = "/auctions/" + Id(auction["_id"]);
  const Json terms = ann.Me()["auctionBaseData"];
  EXPECT_EQ(ann.Coins(), before - terms["listing_fees"].get<int>());
  EXPECT_EQ(terms["todays_count"], 1);
  EXPECT_EQ(ann.Held(), 1u);

  EXPECT_EQ(bob.Status("POST", path + "/bid", {{"bid_coins", 500}}), 200);
  EXPECT_EQ(bob.Coins(), coins - 500);
  EXPECT_EQ(cat.Status("POST", path + "/bid", {{"bid_coins", 500}}), 400) << "no higher than Bob's bid";
  EXPECT_EQ(cat.Status("POST", path + "/bid", {{"bid_coins", 600}}), 200);
  EXPECT_EQ(bob.Coins(), coins);
  EXPECT_EQ(ann.Status("DELETE", path + "/delete"), 400) << "auctions with bids can't be deleted";

  server.Advance(24 * 3600 * 1000);
  EXPECT_TRUE(cat.Has(card));
  const int fee = 600 * terms["deduction_per"].get<int>() / 100;
  EXPECT_EQ(ann.Coins(), before - terms["listing_fees"].get<int>() + 600 - fee);
  EXPECT_EQ(ann.Held() + cat.Held(), 0u);
  const Json done = ann.Data("PUT", "/my-auctions?l=30&t=0", Json::object())[0];
  EXPECT_EQ(done["status"], "completed");
  EXPECT_EQ(done["final_coins_trnsfr"], 600 - fee);
  EXPECT_EQ(done["bids"][0]["status"], "successful");
  EXPECT_EQ(done["bids"][1]["status"], "rejected");
  EXPECT_EQ(NotificationTypes(ann), "auction_Bid auction_Success");
  EXPECT_EQ(NotificationTypes(bob), "auction_Reject");
  EXPECT_EQ(NotificationTypes(cat), "auction_Success");
  for (CardOwner* one : {&ann, &bob, &cat})
    EXPECT_EQ(one->Data("PUT", "/my-auctions?l=30&t=0", Json::object()).size(), 1u)
        << "everybody sees the auction they took part in";
  EXPECT_TRUE(ann.XP() == 50 && bob.XP() == 0 && cat.XP() == 40);
}

TEST(Auctions, EndWhenAUserPaysTheBuyNowPrice) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob"), cat(server, "cat");
  const Json cards = ann.Cards(), card = cards[0];
  const int earned = ann.Coins(), coins = bob.Coins();
  const QString path = "/auctions/" + Id(ann.Sell(card, 500, 1000)["_id"]);
  EXPECT_EQ(cat.Status("POST", path + "/bid", {{"bid_coins", 500}}), 200);
  EXPECT_EQ(bob.Status("POST", path + "/buyNow", {{"buy_now_price", 1}}), 400);
  EXPECT_EQ(bob.Status("POST", path + "/buyNow", {{"buy_now_price", 1000}}), 200);
  EXPECT_TRUE(bob.Has(card));
  EXPECT_EQ(bob.Coins(), coins - 1000);
  EXPECT_EQ(cat.Coins(), coins) << "her bid was refunded";
  EXPECT_EQ(cat.Status("POST", path + "/buyNow", {{"buy_now_price", 1000}}), 400)
      << "the card is already sold";
  EXPECT_EQ(ann.Coins(), earned - 20 + 950);

  // A bid at or above the buy-now price buys the card at the buy-now price.
  for (const int bid : {700, 900}) {
    const Json another = cards[bid / 400];
    const QString next = "/auctions/" + Id(ann.Sell(another, 500, 700)["_id"]) + "/bid";
    const int had = cat.Coins(), before = ann.Coins();
    EXPECT_EQ(cat.Status("POST", next, {{"bid_coins", 699}}), 200);
    EXPECT_FALSE(cat.Has(another));
    EXPECT_EQ(cat.Status("POST", next, {{"bid_coins", bid}}), 200);
    EXPECT_TRUE(cat.Has(another)) << bid;
    EXPECT_EQ(cat.Coins(), had - 700);
    EXPECT_EQ(ann.Coins(), before + 665);
  }
}

TEST(Auctions, AreClosedToBlockedUsers) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob");
  const Json auction = ann.Sell(ann.Cards()[0], 500, 1000);
  const auto canBid = [&] {
    const Json market = bob.Data("PUT", "/auctions?l=60&t=0", Json::object());
    const bool isListed =
        std::ranges::any_of(market, [&](const Json& other) { return other["_id"] == auction["_id"]; });
    const int status = bob.Status("POST", "/auctions/" + Id(auction["_id"]) + "/bid", {{"bid_coins", 500}});
    EXPECT_EQ(status, isListed ? 200 : 403);
    return isListed;
  };
  EXPECT_EQ(ann.Status("POST", "/user/v2/user/" + Id(bob.id) + "/block"), 200);
  EXPECT_FALSE(canBid());
  EXPECT_EQ(ann.Status("DELETE", "/user/v2/user/" + Id(bob.id) + "/unblock"), 200);
  EXPECT_TRUE(canBid());
}

TEST(Auctions, AreLimitedToFivePerDay) {
  GameServer server(InMemory());
  server.Advance((kSecondsPerDay - server.Now() / 1000 % kSecondsPerDay) * 1000);
  CardOwner ann(server, "ann");
  server.WithDatabase([&](Database& db) {
    db.Run(
        R"(insert into copy (card_meta_id, user)
             select card_meta_id, ? from design where kind = 'base' limit 8)",
        {std::stoi(ann.id)});
    db.Run("update user set coins = 1000 where id = ?", {std::stoi(ann.id)});
  });
  const Json cards = ann.Cards();
  const auto sell = [&](int card, bool isFeatured = false) {
    return !ann.Sell(cards[card], 5000, 9000, isFeatured).is_null();
  };
  for (int days = 0; days < 2; ++days) {
    const int coins = ann.Coins();
    for (int i = 0; i < 5; ++i) EXPECT_TRUE(sell(i)) << ann.text;
    EXPECT_FALSE(sell(5));
    EXPECT_EQ(ann.Held(), 5u);
    EXPECT_EQ(ann.Coins(), coins - 5 * 20);
    server.Advance((kSecondsPerDay - 20) * 1000);
    EXPECT_EQ(ann.Held(), 5u);
    server.Advance(20000);
    EXPECT_EQ(ann.Held(), 0u);
    EXPECT_EQ(ann.Coins(), coins - 5 * 10);
  }

  // VIPs have no daily auction limit. Deleting an auction doesn't refund its fee.
  server.WithDatabase([&](Database& db) {
    db.Run("update user set vip_until = now() + 3600 where id = ?", {std::stoi(ann.id)});
  });
  const int coins = ann.Coins();
  for (int i = 0; i < 6; ++i) EXPECT_TRUE(sell(i, i == 5)) << ann.text;
  EXPECT_EQ(ann.Coins(), coins - 6 * 20 - 70);
  const Json mine = ann.Data("PUT", "/my-auctions?l=30&t=0", Json::object());
  EXPECT_EQ(ann.Status("DELETE", "/auctions/" + Id(mine[0]["_id"]) + "/delete"), 200);
  EXPECT_EQ(ann.Coins(), coins - 6 * 20 - 70);
  EXPECT_EQ(ann.Held(), 5u);
}

TEST(Auctions, CollectorsUseBuyNowForCheapCards) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann");
  const Json card = ann.Cards()[0], expensiveCard = ann.Cards()[1], featuredCard = ann.Cards()[2];
  const int fee = ann.Me()["auctionBaseData"]["listing_fees"], coins = ann.Coins();
  ann.Sell(card, kCoinsPerBaseCard - 20, kCoinsPerBaseCard);
  ann.Sell(expensiveCard, 2 * kCoinsPerBaseCard, 3 * kCoinsPerBaseCard);
  server.Advance((kBiddingPause - 20) * 1000);
  EXPECT_TRUE(ann.Has(card));
  server.Advance(21 * 1000);
  EXPECT_FALSE(ann.Has(card));
  EXPECT_TRUE(ann.Has(expensiveCard));
  const int profit = kCoinsPerBaseCard * 95 / 100 - fee;
  EXPECT_EQ(ann.Coins(), coins - fee + profit);

  // Featuring a card brings more than its fee, but buying cards to sell them featured doesn't make a profit.
  const int before = ann.Coins();
  ann.Sell(featuredCard, kCoinsPerBaseCard, kCoinsPerBaseCard + kFeaturedBonus, true);
  server.Advance((kBiddingPause + 1) * 1000);
  EXPECT_GT(ann.Coins(), before + profit);
  EXPECT_LE(ann.Coins(), before + kCoinsPerBaseCard);

  server.WithDatabase(
      [&](Database& db) { db.Run("insert into block select ?, id, 0 from collector", {std::stoi(ann.id)}); });
  const Json unwantedCard = ann.Cards()[0];
  ann.Sell(unwantedCard, kCoinsPerBaseCard - 20, kCoinsPerBaseCard);
  server.Advance((kBiddingPause + 1) * 1000);
  EXPECT_TRUE(ann.Has(unwantedCard)) << "blocked collectors don't bid";
}

TEST(Auctions, CollectorsPayLessAfterASellersTenthSaleOfTheDay) {
  GameServer server(InMemory());
  server.Advance((kSecondsPerDay - server.Now() / 1000 % kSecondsPerDay) * 1000);
  CardOwner ann(server, "ann");
  server.WithDatabase([&](Database& db) {
    db.Run("update user set vip_until = now() + ? where id = ?", {7 * kSecondsPerDay, std::stoi(ann.id)});
    db.Run(
        "insert into copy (card_meta_id, user) select card_meta_id, ? from design where kind = 'rare' limit "
        "24",
        {std::stoi(ann.id)});
  });
  for (int days = 0; days < 2; ++days) {
    const Json cards = ann.Cards();
    QStringList auctions;
    for (int i = 0; i < 12; ++i)
      auctions << "/auctions/" + Id(ann.Sell(cards[i], 100, 5000, i % 10 == 0)["_id"]);
    if (days) {
      // The price doesn't depend on whether the seller's VIP time has ended since.
      server.WithDatabase([&](Database& db) {
        db.Run("update user set vip_until = now() where id = ?", {std::stoi(ann.id)});
      });
    }
    // simulated users bid only while the server handles a request, so send one every hour
    for (int hours = 0; hours < 24; ++hours) {
      ann.Me();
      server.Advance(3601 * 1000);
    }
    for (int i = 0; i < 12; ++i) {
      const Json auction = ann.Data("GET", auctions[i]);
      const int multiplier = auction["card"]["multiplier"],
                worth = multiplier * multiplier * kCoinsPerBaseCard;
      EXPECT_EQ(auction["status"], "completed");
      EXPECT_EQ(auction["cur_bid_coins"], i == 0   ? worth + kFeaturedBonus
                                          : i < 10 ? worth
                                                   : worth / 5 / 100 * 100)
          << i;
    }
  }
}

TEST(Auctions, AreCanceledWhenTheSellerDeletesTheirAccount) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob"), cat(server, "cat");
  const int coins = cat.Coins();
  const Json cards = ann.Cards(), bobsCards = bob.Cards();
  const QString sold = "/auctions/" + Id(ann.Sell(cards[0], 500, 1000)["_id"]),
                another = "/auctions/" + Id(bob.Sell(bobsCards[0], 500, 1000)["_id"]);
  const Json trade = ann.Offer("open", {cards[1]}, {"1"});
  EXPECT_EQ(cat.Status("POST", another + "/bid", {{"bid_coins", 500}}), 200);
  EXPECT_EQ(cat.Status("POST", sold + "/bid", {{"bid_coins", 500}}), 200);
  EXPECT_EQ(bob.Status("POST", sold + "/bid", {{"bid_coins", 900}}), 200);
  const QString bid = "/trades/v5/new_trade/" + Id(trade["_id"]) + "/bid";
  EXPECT_EQ(bob.Status("POST", bid, {{"proposed_cards", {bobsCards[1]}}}), 200);
  bob.Offer("direct", {bobsCards[2]}, {cards[2]}, {{"friend_id", ann.id}});

  EXPECT_EQ(bob.Status("DELETE", "/auth-host/api/auth/delete-user-account"), 200);
  EXPECT_EQ(cat.Coins(), coins) << "her bid on Bob's auction was refunded";
  EXPECT_EQ(ann.Data("GET", "/trades/v5/trade/" + Id(trade["_id"]) + "?type=alert")["bids"].size(), 0u);
  EXPECT_EQ(ann.Trades(myActive).size(), 1u) << "Bob's proposal is gone";
  EXPECT_EQ(cat.Status("POST", sold + "/bid", {{"bid_coins", 500}}), 200) << "Bob's higher bid is gone";
  server.Advance(24 * 3600 * 1000);
  EXPECT_TRUE(cat.Has(cards[0]));
}

TEST(Auctions, CanBeSortedAndFiltered) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann");
  const auto market = [&](const Json& filter) {
    return ann.Data("PUT", "/auctions?featured=false&l=30&t=0", {{"attributes", filter}});
  };
  const Json auctions = market({{"sortBy", 1}, {"sortOrder", 1}});
  ASSERT_GE(auctions.size(), 10u);
  for (size_t i = 1; i < auctions.size(); ++i)
    EXPECT_LE(auctions[i - 1]["expires_at"], auctions[i]["expires_at"]);
  const Json next = ann.Data(
      "PUT", "/auctions?featured=false&l=30&t=" + QString::number(auctions[3]["expires_at"].get<int>()),
      {{"attributes", {{"sortBy", 1}, {"sortOrder", 1}}}});
  EXPECT_EQ(next[0]["_id"], auctions[4]["_id"]) << "the next page";
  const Json featured = ann.Data("PUT", "/auctions?featured=true&l=30&t=0", Json::object());
  EXPECT_EQ(featured.size(),
            std::ranges::count_if(auctions, [](auto& one) { return one["is_featured"] == true; }));
  EXPECT_TRUE(std::ranges::all_of(featured, [](auto& one) { return one["is_featured"] == true; }));
  const Json name = auctions[0]["card"]["card_name"];
  EXPECT_EQ(market({{"keyword", name}}).size(),
            std::ranges::count_if(auctions, [&](auto& one) { return one["card"]["card_name"] == name; }));
  const Json group = auctions[0]["card"]["group_id"];
  EXPECT_EQ(market({{"groups", {group}}}).size(),
            std::ranges::count_if(auctions, [&](auto& one) { return one["card"]["group_id"] == group; }));
  std::vector<int> prices[2];
  for (const int order : {1, 2}) {
    for (const Json& auction : market({{"sortBy", 0}, {"sortOrder", order}}))
      prices[order - 1].push_back(auction["cur_bid_coins"]);
  }
  EXPECT_TRUE(std::ranges::is_sorted(prices[0]) && std::ranges::is_sorted(prices[1], std::greater()));
  EXPECT_LT(prices[0].front(), prices[1].front());

  // Collectors outbid Ann, but never above what the card is worth to them.
  server.WithDatabase(
      [&](Database& db) { db.Run("update user set coins = 20000 where id = ?", {std::stoi(ann.id)}); });
  const Json fresh = auctions[auctions.size() - 1];
  const int multiplier = fresh["card"]["multiplier"], worth = multiplier * multiplier * kCoinsPerBaseCard;
  const QString path = "/auctions/" + Id(fresh["_id"]);
  ASSERT_GT(worth, 100);
  ASSERT_EQ(ann.Status("POST", path + "/bid", {{"bid_coins", worth - 100}}), 200);
  server.Advance((kBiddingPause + 1) * 1000);
  EXPECT_EQ(ann.Coins(), 20000);
  EXPECT_EQ(ann.Data("GET", path)["cur_bid_coins"], worth);
  ASSERT_EQ(ann.Status("POST", path + "/bid", {{"bid_coins", worth + 1}}), 200);
  server.Advance(24 * 3600 * 1000);
  EXPECT_TRUE(ann.Has(fresh["card"]["card_id"]));
}

TEST(Auctions, InvalidRequestsAreRejected) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann"), bob(server, "bob");
  const Json annsCards = ann.Cards(), bobsCards = bob.Cards();
  const QString path = "/auctions/" + Id(ann.Sell(annsCards[0], 500, 1000)["_id"]);
  const auto sale = [](const Json& card, int lowest, int price) {
    return Json{
        {"auctioned_cards", Json::array({{{"card_id", card}}})}, {"b_price", lowest}, {"sn_price", price}};
  };
  const StatusCase cases[] = {
      {"somebody else's card", 400, ann, "POST", "/auctions", sale(bobsCards[0], 100, 200)},
      {"a card that is already for sale", 400, ann, "POST", "/auctions", sale(annsCards[0], 100, 200)},
      {"a buy-now price that isn't above the minimum bid", 400, ann, "POST", "/auctions",
       sale(annsCards[1], 200, 200)},
      {"a minimum bid of zero", 400, ann, "POST", "/auctions", sale(annsCards[1], 0, 200)},
      {"a price above the limit", 400, ann, "POST", "/auctions", sale(annsCards[1], 200, 1000001)},
      {"a bid on her own card", 400, ann, "POST", path + "/bid", {{"bid_coins", 600}}},
      {"a bid below the minimum", 400, bob, "POST", path + "/bid", {{"bid_coins", 499}}},
      {"deleting another user's auction", 403, bob, "DELETE", path + "/delete", nullptr},
      {"an auction that doesn't exist", 404, bob, "GET", "/auctions/123456", nullptr},
  };
  for (const auto& [what, status, user, verb, address, attributes] : cases) {
    EXPECT_EQ(user.Status(verb, address, attributes), status) << what;
  }
  const auto setCoins = [&](int coins) {
    server.WithDatabase([&](Database& db) {
      db.Run("update user set coins = ? where id = ?", {coins, std::stoi(bob.id)});
    });
  };
  setCoins(499);
  EXPECT_EQ(bob.Status("POST", path + "/bid", {{"bid_coins", 500}}), 400) << "more coins than Bob has";
  EXPECT_EQ(bob.Coins(), 499);
  EXPECT_EQ(ann.Status("DELETE", path + "/delete"), 200);
  EXPECT_EQ(ann.Held(), 0u);

  // Users who raise their own bid pay only the difference.
  const QString next = "/auctions/" + Id(ann.Sell(annsCards[0], 500, 1000)["_id"]) + "/bid";
  setCoins(501);
  EXPECT_EQ(bob.Status("POST", next, {{"bid_coins", 500}}), 200);
  EXPECT_EQ(bob.Status("POST", next, {{"bid_coins", 502}}), 400);
  EXPECT_EQ(bob.Status("POST", next, {{"bid_coins", 501}}), 200);
  EXPECT_EQ(bob.Coins(), 0);
}
