#include <gtest/gtest.h>

#include <ctime>

#include "tests/player.h"

// Even if the server gets few requests for two years, the number of auctions and trades stays the same.
TEST(LongRunningServer, KeepsTheNumberOfMarketListingsStable) {
  GameServer server(InMemory());
  Player player{server};
  player.PlayAsGuest();
  const auto countListed = [&](const char* list) { return player.Data("PUT", list).size(); };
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
      player.Ask("GET", "/user/v4/user");
    }
    server.Advance(86400'000);
  }
}

TEST(LongRunningServer, StaysFastWithALargeDatabase) {
  GameServer server(InMemory());
  Player player{server};
  player.PlayAsGuest();
  // Measures CPU time instead of elapsed time, which would include delays caused by other programs.
  const auto fastest = [&] {
    std::clock_t fastest = 60 * CLOCKS_PER_SEC;
    for (int i = 0; i < 20; ++i) {
      const std::clock_t before = std::clock();
      player.Ask("GET", "/contests/season-metas");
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
  Player player{server};
  player.PlayAsGuest().Me();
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
  EXPECT_EQ(player.Ask("GET", "/user/v4/user")["status"], 200);
  EXPECT_GT(count(overdueTrades), 0);
  EXPECT_EQ(count(tradesWithoutCards), 0) << "the failed task changed nothing";
  EXPECT_EQ(count("auction where status = 'running' and expires <= now()"), 0) << "other tasks still run";
  server.WithDatabase([](Database& db) { db.RunScript("drop trigger bad"); });
  player.Me();
  EXPECT_EQ(count(overdueTrades), 0);
}
