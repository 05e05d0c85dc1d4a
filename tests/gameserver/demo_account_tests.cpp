#include <gtest/gtest.h>

#include "gameserver/core/calls.h"
#include "tests/api_client.h"

namespace {

// Queries that return the contradictions in the demo account's made-up history. ?1 is the demo user.
constexpr std::pair<const char*, const char*> kContradictions[] = {
    {"The profile's counters match the history.",
     R"(select * from user where id = ?1
          and (trades <> (select count(*) from trade where user = ?1 and status = 'successful')
            or badges <> (select count(*) from claimed where user = ?1 and what glob '*/*'
              and what not glob 'module/*' and what not glob 'streak/*')))"},
    {"The achievements match what the user has done.",
     R"(select activity, sum(times) as times from done where user = ?1 group by activity
        having times <> case activity
          when 'open_trade_complete' then
            (select count(*) from trade where user = ?1 and type = 'open' and status = 'successful')
          when 'contest_free_count' then (select count(*) from contest_team where user = ?1)
          when 'card_hunter' then (select count(*) from copy where user = ?1 and pack = -1)
          when 'pack_battle' then (select won + lost + drawn from warrior where user = ?1)
          else times end)"},
    {"The quest for open trades counts the one that exists.",
     R"(select id from trade t where user = ?1 and type = 'open' and status = 'running' and not exists (
          select 1 from done
          where user = ?1 and activity = 'open_trade_participate' and day = t.created / 86400))"},
    {"Users had their cards when they offered them, and got those of a completed trade at that time.",
     R"(select t.id, c.id as copy
        from trade t join offer o on o.trade = t.id, json_each(o.gives) g, json_each(o.takes) r
        join copy c on c.id in (g.value, r.value) where t.user = ?1 and t.status <> 'running'
          and iif(t.status = 'rejected',
                  c.updated > t.created or c.user = iif(c.id = g.value, t.user, o.user),
                  c.updated <> t.updated or c.user = iif(c.id = g.value, o.user, t.user)))"},
    {"Cards from a trade weren't in an earlier contest.",
     R"(select t.id from trade t, json_each(t.wants) w where t.user = ?1
          and w.value in (select value from contest_team team, json_each(team.cards) where team.user = ?1))"},
    {"Nobody wants to undo a trade.",
     R"(select o.id from offer o join trade t on t.id = o.trade,
          json_each(iif(t.user = ?1, o.gives, o.takes)) offered join copy c on c.id = offered.value
        where o.status = 'running' and ?1 in (t.user, o.user) and c.card_meta_id in (
          select card_meta_id from trade past, json_each(past.gives) g join copy on copy.id = g.value
          where past.user = ?1 and past.status = 'successful'))"},
    {"Collectors decline only unfair offers.",
     R"(select t.id from trade t, json_each(gives) g, json_each(wants) w
          join copy given on given.id = g.value join design a on a.card_meta_id = given.card_meta_id
          join copy wanted on wanted.id = w.value join design b on b.card_meta_id = wanted.card_meta_id
        where t.user = ?1 and t.status = 'rejected' and a.multiplier >= b.multiplier)"},
    {"The user bids only against others.",
     R"(select auction from auction_bid group by auction having count(distinct user) = max(user = ?1))"},
    {"Collectors want players of several teams, and never the one that they offer.",
     R"(select group_concat(wanted.card_name) as wanted from trade t
          join copy c on c.id = t.gives ->> 0 join design offered on offered.card_meta_id = c.card_meta_id
          join design wanted on wanted.card_meta_id = t.wants ->> 0
        where type = 'open' and t.user in collector
        having max(offered.player_global_id = wanted.player_global_id) or count(distinct wanted.team_id) < 5)"},
    {"Collectors have badges for their packs and trades.",
     "select id from user where id in collector and badges < iif(trades < 10, 3, 4)"},
    {"Whoever praises a showcase has one, with a card that the other collector wishes for.",
     R"(select m.id from message m where text like '%Check out my showcase%' and not exists (
          select 1 from copy c join wish w on w.card_meta_id = c.card_meta_id
            join message q on q.sender = w.user and q.text like '%Looking for Playmakers%'
          where c.user = m.sender and c.showcase
            and m.sender not in (select other from block where user = ?1)))"},
};

}  // namespace

// The user can sign in to the demo account at any time of the day, and long after the game was started.
TEST(DemoAccount, HasAConsistentHistory) {
  for (const int hour : {0, 3, 12, 23, 24 * 9 + 5}) {
    GameServer server(InMemory());
    ApiClient{server}.PlayAsGuest().Me();
    server.Advance(3600'000 * hour);
    ApiClient demo{server};
    const Json me = demo.PlayAsDemo().Me();
    server.WithDatabase([&](Database& db) {
      for (const auto& [claim, query] : kContradictions) {
        const Json found = db.Rows(query, {std::stoi(me["user_id"].get<std::string>())});
        EXPECT_TRUE(found.empty()) << claim << " Signed in after " << hour << " hours: " << found.dump();
      }
      EXPECT_EQ(db.Number("select count(*) from message where text like '%Check out my showcase%'"), 1);
      EXPECT_EQ(db.Number("select count(*) from auction_bid where user = ?", {Text(me, "user_id")}), 1);
      EXPECT_EQ(db.Number("select count(*) from trade where user = ? and status = 'rejected'",
                          {Text(me, "user_id")}),
                1);
    });
  }
}
