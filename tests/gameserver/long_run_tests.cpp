#include <gtest/gtest.h>

#include <ctime>

#include "tests/card_owner.h"

// Even if the server gets few requests for two years, the number of auctions and trades stays the same.
TEST(LongRunningServer, KeepsTheNumberOfMarketListingsStable) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  const auto countListed = [&](const char* list) { return client.Data("PUT", list).size(); };
  size_t auctions = 0, trades = 0;
  for (int day = 0; day < 700; ++day) {
    if (day < 7 || day >= 693) {
      const size_t sold = countListed("/auctions?l=100"), offered = countListed("/trades/v5/trade?l=100");
      if (!day) auctions = sold, trades = offered;
      EXPECT_GT(sold, 10u);
      EXPECT_GT(offered, 10u);
      EXPECT_EQ(sold, auctions) << day;
      EXPECT_EQ(offered, trades) << day;
    } else if (day % 4 == 0) {
      client.Ask("GET", "/user/v4/user");
    }
    server.Advance(86400'000);
  }
}

// Collectors sell different cards each time, but none from their showcases. If somebody buys up the market,
// they get new cards to sell.
TEST(LongRunningServer, KeepsTheMarketVaried) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  // Counts the cards on the market for which an SQL condition is true.
  const auto count = [&](const std::string& condition) {
    client.Me();
    return server.WithDatabase([&](Database& db) {
      return db.Number(("select count(distinct copy) from auction join copy c on c.id = copy "
                        "join design using (card_meta_id) where " +
                        condition)
                           .c_str());
    });
  };
  const char isGood[] = "status = 'running' and kind <> 'base'";
  for (int day = 0; day < 30; ++day) {
    EXPECT_EQ(count("status = 'running' and showcase"), 0);
    server.Advance(86400'000);
  }
  EXPECT_GT(count("true"), 250) << "of more than 400 auctions";
  const qint64 before = count(isGood);
  server.WithDatabase([](Database& db) {
    db.Run(
        "update copy set user = 0 where card_meta_id in (select card_meta_id from design where multiplier > "
        "2)");
  });
  server.Advance(2 * 86400'000);
  EXPECT_GE(count(isGood), before - 1);
}

TEST(LongRunningServer, StaysFastWithALargeDatabase) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest();
  // Measures CPU time instead of elapsed time, which would include delays caused by other programs.
  const auto fastest = [&] {
    std::clock_t fastest = 60 * CLOCKS_PER_SEC;
    for (int i = 0; i < 20; ++i) {
      const std::clock_t before = std::clock();
      client.Ask("GET", "/contests/season-metas");
      fastest = std::min(fastest, std::clock() - before);
    }
    return fastest;
  };
  const std::clock_t initialTime = fastest();
  server.WithDatabase([](Database& db) {
    db.Run(R"(
      with recursive n (i) as (select 1 union all select i + 1 from n where i < 500000)
      insert into contest_team (contest, user, ends, settled) select 'daily-' || i, 0, i, 1 from n)");
  });
  EXPECT_LT(fastest(), 5 * initialTime);
}

// The server has no timer for scheduled tasks, such as ending expired trades. It runs them when a request
// arrives.
TEST(LongRunningServer, KeepsWorkingWhenAScheduledTaskFails) {
  GameServer server(InMemory());
  ApiClient client{server};
  client.PlayAsGuest().Me();
  const auto count = [&](const char* rows) {
    return server.WithDatabase(
        [&](Database& db) { return db.Number((std::string("select count(*) from ") + rows).c_str()); });
  };
  const char overdueTrades[] = "trade where status = 'running' and expires <= now()",
             tradesWithoutCards[] = R"(trade t where status = 'running' and not exists (
                             select 1 from copy where locked_under = 'trade' and locked_by = t.id))";
  server.WithDatabase([](Database& db) {
    db.RunScript("create trigger bad before update on trade begin select raise(abort, 'a bad row'); end");
  });
  server.Advance(3 * 86400'000);
  EXPECT_EQ(client.Ask("GET", "/user/v4/user")["status"], 200);
  EXPECT_GT(count(overdueTrades), 0);
  EXPECT_EQ(count(tradesWithoutCards), 0) << "the failed task changed nothing";
  EXPECT_EQ(count("auction where status = 'running' and expires <= now()"), 0) << "other tasks still run";
  server.WithDatabase([](Database& db) { db.RunScript("drop trigger bad"); });
  client.Me();
  EXPECT_EQ(count(overdueTrades), 0);
}

// Ann offers a card to a collector, and the spare copy of another card to everyone. Then she closes the app
// for days. The collector answers before her offer expires, and the spare copy is free again for a new
// proposal.
TEST(LongRunningServer, CatchesUpOnTradesAfterTheAppWasClosed) {
  GameServer server(InMemory());
  CardOwner ann(server, "ann");
  const Json cards = ann.Cards();
  const Json wanted = server.WithDatabase([&](Database& db) {
    db.Run("insert into copy (card_meta_id, user) select card_meta_id, user from copy where id = ?",
           {Id(cards[0])});
    return db.Row(R"(
      select id || '' as id, user || '' as user from copy join design using (card_meta_id)
      where user in collector and kind = 'base' and card_meta_id > 6 and locked_under is null limit 1)");
  });
  ann.Offer("direct", {cards[1]}, {wanted["id"]}, {{"friend_id", wanted["user"]}});
  const Json open = ann.Offer("open", {cards[0]}, {"1"});
  server.Advance(5 * 86400'000);
  const Json trades = ann.Trades("new_trade?t=0&l=30&type=alert");
  EXPECT_TRUE(ann.Has(wanted["id"])) << "the collector accepted in time";
  ASSERT_EQ(trades.size(), 1u) << "the open trade has ended";
  EXPECT_NE(trades[0]["_id"], open["_id"]);
  EXPECT_EQ(trades[0]["preferred_cards"].size(), 1u);
}
