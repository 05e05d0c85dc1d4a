#include <gtest/gtest.h>

#include <ctime>

#include "tests/player.h"

// Whoever looks in each day finds as much going on after two years as in the first week.
TEST(League, GoesOnWhenNobodyPlays) {
  GameServer server(InMemory());
  Player player{server};
  player.PlayAsGuest();
  const auto isSeen = [&](const char* list) { return player.Data("PUT", list).size(); };
  size_t auctions = 0, trades = 0;
  for (int day = 0; day < 700; ++day) {
    if (day < 7 || day >= 693) {
      const size_t sold = isSeen("/auctions?l=100"), offered = isSeen("/trades/v5/trade?l=100");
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

TEST(League, AnswersAsFastWhenItIsOld) {
  GameServer server(InMemory());
  Player player{server};
  player.PlayAsGuest();
  // The processor's time, for others may be at work on the machine.
  const auto fastest = [&] {
    std::clock_t fastest = 60 * CLOCKS_PER_SEC;
    for (int i = 0; i < 20; ++i) {
      const std::clock_t before = std::clock();
      player.Ask("GET", "/contests/season-metas");
      fastest = std::min(fastest, std::clock() - before);
    }
    return fastest;
  };
  const std::clock_t young = fastest();
  server.Visit([](Database& db) {
    db.Run(R"(
      with recursive n (i) as (select 1 union all select i + 1 from n where i < 500000)
      insert into contest_team (contest, user, ends, settled) select 'daily-' || i, 0, i, 1 from n)");
  });
  EXPECT_LT(fastest(), 5 * young);
}
