#include "gameserver/demo_account.h"

#include "gameserver/activities.h"
#include "gameserver/auctions.h"
#include "gameserver/cards.h"
#include "gameserver/collector_trades.h"
#include "gameserver/collectors.h"
#include "gameserver/contests.h"
#include "gameserver/home.h"
#include "gameserver/ledger.h"
#include "gameserver/packs.h"
#include "gameserver/pictures.h"
#include "gameserver/small_talk.h"
#include "gameserver/social.h"
#include "gameserver/trading.h"

namespace {

void CreateUsers(Database& db, qint64 now) {
  static const char* const names[] = {
      "DemoPlayer",   "HoopQueen",    "BaselineBen",  "CrossoverKim", "DunkMaster9",  "FullCourtFay",
      "GlassCleaner", "HalfCourtHal", "InsideOut",    "JumpShotJo",   "KeyToTheKey",  "LayupLou",
      "MidRangeMia",  "NetRipper",    "OpenThreeOle", "PivotPaula",   "QuickRelease", "ReboundRay",
      "StepBackSam",  "TripleTess",   "UpAndUnder",   "VetMinimum",   "WingSpanWill", "ZoneBuster"};
  const int count = int(std::size(names));
  for (int i = 0; i < count; ++i) {
    const int level = 4 + i * 7 % 19;
    db.Run(
        R"(insert into user (created, nick_name, profile_picture, source, on_boarding_v2,
             on_boarding_step_count_v2, is_pack_battle, played_hot_shot, level, xp, coins, trades, packs,
             team_id, fav_team)
           select ?1, ?2, ?3, 'Email', 1, 6, 1, 1, ?4, ?5, ?6, ?7, ?7 + 30, id || '', city || ' ' || name
           from team
           where id = ?8)",
        {now - (count - i) * kSecondsPerDay, names[i],
         "{server}/pictures/avatar_" + QString::number(i % kAvatarCount + 1) + ".png", level,
         LevelStart(level), 4000 + i * 731, i * 5 % 23 + 1, i % 14 + 1});
  }
}

void AddDemoLogin(ServerCall& demo) {
  // The precomputed hash of the password "demo". Hashing is slow on purpose, and would take as long as the
  // rest of CreateCollectors().
  demo.db.Run(
      "insert into login (provider, name, lock, user) values ('email', 'demo@example.com', ?, ?)",
      {"5a6b4c20746970206f66662032303236:67f334c78e30a5c36d23d5ba8b29191a1fa1413219cb246bfd92c7cc7451a6ce",
       demo.user});
  demo.db.Run(
      R"(update user
         set first_name = 'Dana', last_name = 'Demo', email_id = 'demo@example.com', coins = 24350,
           level = 12, xp = 6900, played_hot_shot = 0
         where id = ?)",
      {demo.user});
}

// The demo account has a four-day streak and some badges, and can claim a gold one. It has claimed
// yesterday's quests. The counters must match the trades in AddTradeHistory(), the contests and the captured
// cards.
void AddDemoProgress(ServerCall& demo) {
  demo.db.Run("update user set streak = 4, streak_day = ? where id = ?",
              {demo.now - kSecondsPerDay, demo.user});
  demo.db.Run("insert into claimed select ?, 'streak/' || value, ? from json_each('[1, 2, 3, 4]')",
              {demo.user, demo.now - kSecondsPerDay});
  demo.db.Run(
      R"(insert into done select ?1, key, ?2, value from json_each('{"pack": 54, "box": 4,
           "open_trade_complete": 1, "pack_battle": 23}')
         union all select ?1, 'contest_free_count', ?2, count(*) from contest_team where user = ?1
         union all select ?1, 'card_hunter', ?2, count(*) from copy where user = ?1 and pack = ?3)",
      {demo.user, Day::Of(demo.now - kSecondsPerDay).number, kCaughtOnMap});
  demo.db.Run(
      R"(insert into claimed select ?, value, ? from json_each('["collector/bronze", "collector/silver",
           "unboxer/bronze", "trader/bronze", "warrior/bronze", "warrior/silver", "strategist/bronze",
           "hunter/bronze", "hunter/silver", "fresh-air", "tip-off", "box-office", "explorer"]'))",
      {demo.user, demo.now - kSecondsPerDay});
  // 12 wins, 9 losses and 2 ties; must add up to the demo account's 23 pack battles ("pack_battle" above)
  demo.db.Run("insert into warrior values (?, 12, 9, 2)", {demo.user});
  demo.db.Run("update user set badges = 9, trades = 3, packs = 54, boxes = 4 where id = ?", {demo.user});
}

// Gives cards and wishlists to all users, and unopened packs to the demo user.
void GiveCards(ServerCall& demo) {
  // Gives every user copies of some designs, and duplicates of a few of them to trade. The copies are at
  // least two days old, so that the app doesn't show them as new.
  demo.db.Run(R"(
    insert into copy (card_meta_id, user, pack, serial, created, updated, showcase)
    select d.card_meta_id, u.id, 0, row_number() over (partition by d.card_meta_id order by u.id), ?1 - d.card_meta_id * 1800,
      ?1 - d.card_meta_id * 1800,
      d.kind <> 'base' and u.id % 3 <> 2 and n = 0 and (d.card_meta_id + u.id) % 2 = 0
    from design d join user u join (select 0 as n union select 1) twice
    where (d.card_meta_id * 7919 + u.id * 104729) % iif(d.kind = 'base', 7, 11) = 0
      and (n = 0 or (d.card_meta_id + u.id) % 3 = 0))",
              {demo.now - 2 * kSecondsPerDay});
  // The demo account captured some of its cards on the map.
  demo.db.Run(
      R"(update copy set pack = ? where id in (
           select id from copy join design using (card_meta_id)
           where user = ? and album_id = '1' and kind = 'base' order by shuffled(id) limit 12))",
      {kCaughtOnMap, demo.user});
  // Gives the demo account all the cards that it still needs to complete this season's "Rookies"
  // sub-collection.
  demo.db.Run(
      R"(insert into copy (card_meta_id, user, pack, serial, created, updated)
         select card_meta_id, ?1, 0, (select 1 + count(*) from copy c where c.card_meta_id = d.card_meta_id), ?2, ?2
         from design d
         where group_name = 'Rookies' and album_id = '1'
           and not exists (select 1 from copy c where c.card_meta_id = d.card_meta_id and user = ?1))",
      {demo.user, demo.now - 3600});
  // Puts the demo account's best cards into its showcase.
  demo.db.Run(
      R"(update copy set showcase = 1 where id in (
           select min(id) from copy join design using (card_meta_id) where user = ?
           group by card_meta_id order by multiplier desc, power_rank desc limit 12))",
      {demo.user});
  for (const char* pack : {"Rookie Pack", "Team Spirit", "Rim Royalty"})
    AddPack(demo, demo.user, demo.db.Text("select min(_id) from pack_offer where pack_name = ?", {pack}));
  demo.db.Run(
      R"(insert into wish select u.id, d.card_meta_id, ?1 - d.card_meta_id from design d join user u
         where d.kind <> 'base' and (d.card_meta_id * 31 + u.id * 17) % 13 = 0
           and not exists (select 1 from copy c where c.user = u.id and c.card_meta_id = d.card_meta_id))",
      {demo.now});
}

void AddFollowers(ServerCall& demo) {
  demo.db.Run(
      R"(insert into follow (user, other) select a.id, b.id from user a join user b
         where a.id <> b.id and (a.id * 13 + b.id * 7) % 5 = 0)");
  demo.db.Run("insert into block values (?, ?, ?)", {demo.user, demo.user + 9, demo.now - kSecondsPerDay});
}

void AddMessages(ServerCall& demo) {
  const auto addMessage = [&](int sender, const char* channel, const char* text, int recipient = 0) {
    SendChatMessage(demo.db, demo.now - 3600, demo.user + sender, recipient, channel, text);
  };
  // The senders who praise the Comets and the Herons have these favorite teams in their profiles.
  addMessage(1, "tolmGroup", "Welcome, everybody! Who are you rooting for?");
  addMessage(14, "tolmGroup", "Comets all the way. I've already ironed my jersey.");
  addMessage(15, "tolmGroup", "Herons have the deeper bench. Just watch.");
  // The first sender wishes for all Playmakers that they don't have, the second one has some in their
  // showcase, and the demo user has blocked the third one.
  demo.db.Run(
      R"(insert or ignore into wish select ?1, card_meta_id, ?2 from design
         where group_name = 'Playmakers'
           and card_meta_id not in (select card_meta_id from copy where user = ?1))",
      {demo.user + 2, demo.now - kSecondsPerDay});
  addMessage(2, "tolmTradeGroup", "Looking for Playmakers. I've got a whole drawer of extras.");
  addMessage(8, "tolmTradeGroup", "I might have what you need. Check out my showcase.");
  addMessage(9, "tolmTradeGroup", "WHO WANTS TO TRADE??? ANYBODY??? HELLO???");
  addMessage(5, "tolmCollectionGroup", "My team's page has more gaps than cards. I call it a rebuild.");
  addMessage(7, "tolmPackBattleGroup", "Save your best card for the last round.");
  addMessage(2, "", "Looking for Playmakers. I've got a whole drawer of extras.", demo.user);
}

// Creates completed, declined and pending trades for the demo account.
void AddTradeHistory(ServerCall& call) {
  const auto add = [&](const char* type, const CardIdList& gives, const CardIdList& wants, qint64 time,
                       const char* status, const QVariant& partner = {}) {
    const bool isSuccessful = QString(status) == "successful";
    call.db.Run(
        R"(insert into trade (type, user, message, gives, wants, created, updated, expires, status, winner)
             values (?1, ?2, '', ?3, ?4, ?5, ?5, ?5 + ?6, ?7, ?8))",
        {type, call.user, gives, wants, time, kDefaultTradeHours * 3600, status,
         isSuccessful ? partner : QVariant()});
    const qint64 id = call.db.LastId();
    if (!partner.isNull()) {
      call.db.Run(
          "insert into offer (trade, user, gives, takes, turn, updated, status) values (?, ?, ?, ?, ?, ?, ?)",
          {id, partner, wants, gives, partner, time, status});
    }
    return id;
  };
  const auto list = [](const Json& card) { return CardIdList{int(Number(card, "id"))}; };
  // In each completed trade, the user got a good card for a duplicate of an equally good one. Chooses other
  // cards and another collector each time.
  const std::pair<const char*, int> past[] = {{"direct", 5}, {"open", 30}, {"matching", 52}};
  for (const auto& [type, hours] : past) {
    ServerCall earlierCall = call;
    earlierCall.now -= 3600 * hours;
    const Json swap = call.db.Row(
        R"(with own as (
             select min(id) as copy, card_meta_id, multiplier, count(*) as copies, pack
             from copy join design using (card_meta_id) where user = ?1 and multiplier > 1
             group by card_meta_id)
           select got.copy as id, given.card_meta_id as design, c.id as user
           from own got join own given on given.multiplier = got.multiplier join collector c
           where got.copies = 1 and got.pack <> ?2 and given.copies > 1
             and got.copy not in (select value from contest_team t, json_each(t.cards) where t.user = ?1)
             and c.id not in (select other from blocked_pair where user = ?1)
             and not exists (select 1 from copy where user = c.id and card_meta_id = given.card_meta_id)
             and not exists (
               select 1 from trade t, json_each(t.gives) g, json_each(t.wants) w
               join copy x on x.id in (g.value, w.value)
               where t.user = ?1
                 and (t.winner = c.id or x.card_meta_id in (got.card_meta_id, given.card_meta_id)))
           order by got.multiplier desc, got.copy, given.card_meta_id, shuffled(c.id) limit 1)",
        {call.user, kCaughtOnMap});
    if (swap.is_null()) break;
    const int partner = int(Number(swap, "user")),
              given = PrintCard(earlierCall, Text(swap, "design"), partner);
    call.db.Run("update copy set updated = ? where id = ?", {earlierCall.now, Number(swap, "id")});
    add(type, {given}, list(swap), earlierCall.now, "successful", partner);
  }
  // A collector declined to give a better card for the user's spare one. Now collectors are bidding on it in
  // an open trade.
  const Json spare = CardToSpare(call, call.user),
             wished = call.db.Row(
                 R"(select c.id, c.user from wish w join copy c on c.card_meta_id = w.card_meta_id
                    join design d on d.card_meta_id = w.card_meta_id
                    where w.user = ?1 and c.user in collector and multiplier > ?2
                      and c.user not in (select other from blocked_pair where user = ?1)
                    order by multiplier, c.id limit 1)",
                 {call.user, Number(spare, "multiplier")});
  if (!wished.is_null())
    add("matching", list(spare), list(wished), call.now - 9 * 3600, "rejected", Number(wished, "user"));
  ServerCall earlierCall = call;
  earlierCall.now -= 2 * kBidderPause + 3600;
  LockProposedCards(call, add("open", list(spare), {}, earlierCall.now, "running"));
  RecordActivity(earlierCall, call.user, "open_trade_participate");
  // Two pending trade proposals to the user.
  for (const int minutes : {50, 20}) {
    earlierCall.now = call.now - 60 * minutes;
    ProposeSwap(earlierCall, call.user);
  }
}

// Adds the demo account's trades and auctions when its user makes their first call. If they were created with
// the account, they could already be over by then. In a game that was saved before the table "proposal"
// existed, the account may have been used already, or its profile may show no trades.
void AddOngoingHistory(ServerCall& call) {
  if (!call.db.Number(
          R"(select id = (select min(id) from user) and trades > 0
               and not exists (select 1 from proposal where user = ?1)
               and not exists (select 1 from trade where ?1 in (user, winner))
             from user where id = ?1)",
          {call.user}))
    return;
  AddAuctionHistory(call);  // first, so that no collector asks for the card that is up for auction
  AddTradeHistory(call);
}

}  // namespace

void CreateCollectors(Database& db) {
  if (db.Number("select count(*) from user")) return;
  const qint64 now = db.Number("select now()");
  CreateUsers(db, now);
  ServerCall demo{.db = db, .now = now, .user = int(db.Number("select min(id) from user"))};
  AddDemoLogin(demo);
  // The demo user and the collectors have all features, as if they had leveled up.
  UnlockAllModules(db, now - kSecondsPerDay);
  GiveCards(demo);
  AddFollowers(demo);
  AddContestHistory(demo);
  AddDemoProgress(demo);
  AddMessages(demo);
}

void AddDemoAccount(Calls& calls) { calls.AddScheduledTask(AddOngoingHistory); }
