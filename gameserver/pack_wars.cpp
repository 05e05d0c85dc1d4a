#include "gameserver/pack_wars.h"

#include <QLoggingCategory>

#include "api/models/battle.h"
#include "gameserver/activities.h"
#include "gameserver/cards.h"
#include "gameserver/packs.h"
#include "gameserver/store.h"

Q_DECLARE_LOGGING_CATEGORY(serverLog)

namespace {

constexpr int rounds = 5;

// ---- Battles

Json FindBattle(ServerCall& call, const QString& id) {
  Json battle = call.db.Row("select * from battle where id = ?", {id.toInt()});
  if (battle.is_null()) Refuse("Battle not found.", 404);
  if (Number(battle, "one") != call.user && Number(battle, "two") != call.user)
    Refuse("This isn't your battle.", 403);
  return battle;
}

// Returns the cards that one side hasn't played yet, in the order in which they were dealt.
Json Hand(ServerCall& call, const Json& battle, const char* pack) {
  return call.db.Rows(
      R"(select c.id as copy, d.* from copy c join design d on d.card_meta_id = c.card_meta_id
         where c.pack = ?1 and not exists (
           select 1 from battle_round where battle = ?2 and c.id in (one, two))
         order by c.id)",
      {Number(battle, pack), Number(battle, "id")});
}

Json CardOf(const Json& hand, qint64 copy) {
  for (const Json& card : hand) {
    if (Number(card, "copy") == copy) return card;
  }
  return {};
}

std::vector<Card> CardsFromRows(const Json& hand) {
  std::vector<Card> cards;
  for (const Json& row : hand) {
    Card& card = cards.emplace_back();
    card.card_id = Text(row, "copy");
    card.speed = int(Number(row, "speed"));
    card.skill = int(Number(row, "skill"));
    card.power = int(Number(row, "power"));
    card.hands = int(Number(row, "hands"));
    card.strength = int(Number(row, "strength"));
  }
  return cards;
}

int RoundsPlayed(ServerCall& call, const Json& battle) {
  return int(call.db.Number("select count(*) from battle_round where battle = ?", {Number(battle, "id")}));
}

// Adds a finished battle to a user's statistics. `won` and `lost` are numbers of rounds.
void AddToBattleRecord(ServerCall& call, qint64 user, int won, int lost) {
  call.db.Run("insert or ignore into warrior values (?, 0, 0, 0)", {user});
  call.db.Run("update warrior set won = won + ?, lost = lost + ?, drawn = drawn + ? where user = ?",
              {won > lost, won < lost, won == lost, user});
  RecordActivity(call, int(user), "pack_battle");
}

// Plays a round: compares two cards by the sum of the two chosen values, and gives both cards to the winner.
// Returns false if one of the cards has already been played, or if the chosen values aren't valid.
bool PlayRound(ServerCall& call, const Json& battle, const Json& pair) {
  static const QStringList parameters = {"speed", "skill", "power", "hands", "strength"};
  const QString first = Text(pair, "aone"), second = Text(pair, "atwo");
  const Json one = CardOf(Hand(call, battle, "pack_one"), Number(pair, "one")),
             two = CardOf(Hand(call, battle, "pack_two"), Number(pair, "two"));
  if (one.is_null() || two.is_null() || first == second || !parameters.contains(first) ||
      !parameters.contains(second)) {
    return false;
  }
  const auto sum = [&](const Json& card) {
    return Number(card, first.toLatin1()) + Number(card, second.toLatin1());
  };
  const qint64 difference = sum(one) - sum(two), id = Number(battle, "id");
  const int userOne = int(Number(battle, "one")), userTwo = int(Number(battle, "two"));
  call.db.Run(
      R"(insert into battle_round select ?1, 1 + count(*), ?2, ?3, ?4, ?5, ?6 from battle_round
         where battle = ?1)",
      {id, Number(one, "copy"), Number(two, "copy"), first, second,
       difference > 0   ? userOne
       : difference < 0 ? userTwo
                        : 0});
  // An opponent who never joined the battle can't lose cards. Their cards stay in the pack, and the user wins
  // new copies instead.
  const bool isJoined = Number(battle, "joined");
  TransferCard(call, int(Number(one, "copy")), isJoined && difference < 0 ? userTwo : userOne);
  if (isJoined)
    TransferCard(call, int(Number(two, "copy")), difference > 0 ? userOne : userTwo);
  else if (difference > 0)
    PrintCard(call, Text(two, "card_meta_id"), userOne);
  if (RoundsPlayed(call, battle) < rounds) return true;

  const auto wins = [&](int user) {
    return int(
        call.db.Number("select count(*) from battle_round where battle = ? and winner = ?", {id, user}));
  };
  call.db.Run("update battle set ended = ? where id = ?", {call.now, id});
  AddToBattleRecord(call, userOne, wins(userOne), wins(userTwo));
  if (isJoined) AddToBattleRecord(call, userTwo, wins(userTwo), wins(userOne));
  return true;
}

// Returns the next round of a battle between two users: the cards they have played, or an automatic choice
// for a user who has left. Returns null if a user still has to play.
Json NextPair(ServerCall& call, const Json& battle, bool isOneGone, bool isTwoGone) {
  const int round = RoundsPlayed(call, battle) + 1;
  struct Side {
    const char *user, *pack;
    bool isGone;
  };
  Side leader = {"one", "pack_one", isOneGone}, follower = {"two", "pack_two", isTwoGone};
  if (round % 2 == 0) std::swap(leader, follower);  // the users take turns leading
  const auto played = [&](const Side& side) {
    return call.db.Row("select * from duel_play where battle = ? and round = ? and user = ?",
                       {Number(battle, "id"), round, Number(battle, side.user)});
  };
  const Json lead = played(leader), answer = played(follower);
  if ((lead.is_null() && !leader.isGone) || (answer.is_null() && !follower.isGone)) return {};
  Json pair;
  if (lead.is_null()) {
    const CardPlay play = PickCard(CardsFromRows(Hand(call, battle, leader.pack)));
    pair = {{leader.user, play.card_id.toInt()}, {"aone", NameOf(play.first)}, {"atwo", NameOf(play.second)}};
  } else {
    pair = {{leader.user, lead["copy"]}, {"aone", lead["aone"]}, {"atwo", lead["atwo"]}};
  }
  if (answer.is_null()) {
    pair[follower.user] =
        PickCardFromCardParameter(CardsFromRows(Hand(call, battle, follower.pack)),
                                  ParameterOf(Text(pair, "aone")), ParameterOf(Text(pair, "atwo")))
            .toInt();
  } else {
    pair[follower.user] = answer["copy"];
  }
  return pair;
}

// Returns the battle's row in the table "duel", or null if the battle wasn't arranged in a battle room (see
// battle_room.h).
Json DuelOf(ServerCall& call, const Json& battle) {
  return call.db.Row("select * from duel where battle = ?", {Number(battle, "id")});
}

// Finishes an abandoned battle. With each round, the app also sends a simulation of the remaining rounds,
// which is used if the opponent is a collector. Otherwise, or without a simulation, picks cards
// automatically.
void FinishBattle(ServerCall& call, const Json& battle) {
  const bool isDuel = !DuelOf(call, battle).is_null();
  if (!isDuel)
    for (const Json& pair : Json::parse(Text(battle, "summary").toStdString())) PlayRound(call, battle, pair);
  while (RoundsPlayed(call, battle) < rounds)
    if (!PlayRound(call, battle, NextPair(call, battle, true, true)))
      throw std::runtime_error("no cards left for this battle");
}

Json AbandonedBattles(ServerCall& call) {
  return call.db.Rows("select * from battle where not ended and until <= ?", {call.now});
}

void RestartRoundTimeout(ServerCall& call, qint64 battle) {
  // Users get more time for their first battle, because it includes a tutorial.
  const bool isFirst = !call.db.Number("select is_pack_battle from user where id = ?", {call.user});
  call.db.Run("update battle set until = ? where id = ?",
              {call.now + (isFirst ? firstBattleRoundTimeout : roundTimeout), battle});
}

// ---- Requests during a battle

Json BattleInfo(ServerCall& call, const Json& battle) {
  const qint64 ended = Number(battle, "ended");
  Json list = Json::array();
  for (const Json& round :
       call.db.Rows("select * from battle_round where battle = ? order by round", {Number(battle, "id")})) {
    // If a round is tied, shows the calling user's own card as the winning one.
    const qint64 winner = Number(round, "winner");
    const bool isTwo = (winner ? winner : call.user) == Number(battle, "two");
    Json shown = {{"wid", std::to_string(winner)}, {"aone", round["aone"]}, {"atwo", round["atwo"]}};
    for (const auto& [mark, copy] :
         {std::pair("w_", round[isTwo ? "two" : "one"]), std::pair("l_", round[isTwo ? "one" : "two"])}) {
      const Json card = call.db.Row(
          "select d.* from copy c join design d on d.card_meta_id = c.card_meta_id where c.id = ?",
          {copy.get<qint64>()});
      const std::string side = mark;
      shown[side + "cid"] = copy.dump();
      shown[side + "cim"] = card["thumb_image_url"];
      shown[side + "aone_v"] = card[round["aone"].get<std::string>()];
      shown[side + "atwo_v"] = card[round["atwo"].get<std::string>()];
    }
    list.push_back(std::move(shown));
  }
  return {{"_id", Text(battle, "id")},
          {"uoid", Text(battle, "one")},
          {"utid", Text(battle, "two")},
          {"pmid", Text(battle, "offer")},
          {"uopid", Text(battle, "pack_one")},
          {"utpid", Text(battle, "pack_two")},
          {"created_at", battle["created"]},
          {"ended_at", ended ? ended : Number(battle, "until")},
          {"status", ended ? "ended" : "running"},
          {"cards_distributed", std::move(list)}};
}

}  // namespace

Json FindBattlePack(ServerCall& call, const QString& pack, qint64 user) {
  Json found = call.db.Row(
      R"(select p.id, p.offer from pack p join pack_offer o on o._id = p.offer
         where p.id = ? and p.user = ? and not p.opened and o.pack_type = 'pack_wars')",
      {pack.toInt(), user});
  if (found.is_null()) Refuse("This battle pack isn't available.");
  return found;
}

namespace {

void MarkPackOpened(ServerCall& call, qint64 pack) {
  call.db.Run("update pack set opened = 1 where id = ?", {pack});
}

Json OpenBattles(ServerCall& call, int user) {
  return call.db.Rows("select * from battle where not ended and (one = ?1 or two = ?1 and joined)", {user});
}

void LeaveBattles(ServerCall& call, int user) {
  for (const Json& battle : OpenBattles(call, user)) FinishBattle(call, battle);
}

}  // namespace

void EndLastBattle(ServerCall& call) {
  for (const Json& old : OpenBattles(call, call.user)) {
    const Json duel = DuelOf(call, old);
    if (!duel.is_null() && (!Number(duel, "gone") || Number(duel, "gone") == call.user))
      Refuse("Your last battle is still going. Try again in a minute.");
    FinishBattle(call, old);
  }
}

Reply CreateBattle(ServerCall& call) {
  const Json& request = call.Attributes();
  call.RequireSelf(request.value("uoid", Json()));
  const Json ownPack = FindBattlePack(call, Text(request, "uopid"), call.user);
  const QString offer = Text(ownPack, "offer");
  const bool isAgainstCollector = Text(request, "utid").isEmpty();
  EndLastBattle(call);

  qint64 opponent = Text(request, "utid").toInt(), pack = 0;
  if (isAgainstCollector) {
    // If the request names no opponent, the user plays against a collector (a simulated user), who opens a
    // pack of the same kind.
    opponent = call.db.Number("select id from collector order by shuffled(id + ?) limit 1",
                              {ownPack["id"].get<int>()});
    // Gives the collector a weak pack if the user has never finished a battle, so that the user wins their
    // first one.
    const bool isBeginner = !call.db.Number("select count(*) from warrior where user = ?", {call.user});
    pack = AddPack(call, int(opponent), offer, isBeginner ? PackCards::Weak : PackCards::Random);
    MarkPackOpened(call, pack);
  } else {
    // The opponent must be the other user in the battle room. Both must play with the packs that they
    // selected when they entered the room.
    if (!call.db.Number(
            "select count(*) from duel where id = (select max(id) from duel where one = ?1) and two = ?2"
            " and pack_one = ?3 and pack_two = ?4 and not battle",
            {call.user, opponent, Number(ownPack, "id"), Text(request, "utpid").toInt()}))
      Refuse("You haven't been matched with this opponent.");
    const Json opponentPack = FindBattlePack(call, Text(request, "utpid"), opponent);
    if (Text(opponentPack, "offer") != offer) Refuse("Both sides need the same kind of pack.");
    pack = Number(opponentPack, "id");
  }
  MarkPackOpened(call, Number(ownPack, "id"));
  call.db.Run(
      "insert into battle (offer, one, two, pack_one, pack_two, joined, created) values (?, ?, ?, ?, ?, ?, "
      "?)",
      {offer, call.user, opponent, Number(ownPack, "id"), pack, isAgainstCollector, call.now});
  const qint64 battle = call.db.LastId();
  if (!isAgainstCollector)
    call.db.Run("update duel set battle = ? where id = (select max(id) from duel where one = ?)",
                {battle, call.user});
  RestartRoundTimeout(call, battle);
  return Json{{"battle_info", BattleInfo(call, FindBattle(call, QString::number(battle)))}};
}

namespace {

// Called when a user requests the cards for a battle. If the battle was created by their opponent, records
// that the user has joined it. Until then, they can't lose any cards.
void JoinBattle(ServerCall& call, const Json& battle) {
  if (Number(battle, "joined") || Number(battle, "two") != call.user) return;
  if (Number(battle, "ended") || RoundsPlayed(call, battle) ||
      Number(DuelOf(call, battle), "gone") == call.user)
    Refuse("This battle started without you.");
  MarkPackOpened(call, Number(FindBattlePack(call, Text(battle, "pack_two"), call.user), "id"));
  call.db.Run("update battle set joined = 1 where id = ?", {Number(battle, "id")});
}

}  // namespace

Reply DealHand(ServerCall& call) {
  const Json battle = FindBattle(call, call.PathParameter("battle"));
  JoinBattle(call, battle);
  const auto cards = [&](const char* pack, const char* user) {
    Json list = Copies(call, "c.pack = ? order by c.id", {Number(battle, pack)});
    for (Json& card : list) card["user_id"] = Text(battle, user);
    return list;
  };
  return Json{{"cards",
               {{"user_one_cards", cards("pack_one", "one")}, {"user_two_cards", cards("pack_two", "two")}}}};
}

namespace {

// Checks the report of a round in a battle between two users. It must match the cards that the battle room
// has recorded for them. If one user has left, the other user's card doesn't have to be recorded yet.
void CheckReport(ServerCall& call, const Json& battle, const Json& duel, const Json& played) {
  const qint64 gone = Number(duel, "gone");
  const bool isOne = Number(battle, "one") == call.user;
  if (gone == call.user) Refuse("You left this battle.");
  if (!gone && !isOne) Refuse("Only your opponent can report this round.");
  if (gone) {
    const int round = RoundsPlayed(call, battle) + 1;
    call.db.Run("insert or ignore into duel_play values (?, ?, ?, ?, ?, ?)",
                {Number(battle, "id"), round, call.user, Number(played, isOne ? "one" : "two"),
                 Text(played, "aone"), Text(played, "atwo")});
  }
  const Json pair = NextPair(call, battle, gone == Number(battle, "one"), gone == Number(battle, "two"));
  for (const char* key : {"one", "two", "aone", "atwo"})
    if (pair.is_null() || Text(pair, key) != Text(played, key))
      Refuse("This doesn't match the cards played.");
}

}  // namespace

Reply ExchangeCards(ServerCall& call) {
  const Json battle = FindBattle(call, call.PathParameter("battle"));
  const Json& report = call.Attributes();
  const bool isTwo = Number(battle, "two") == call.user;
  if (isTwo && !Number(battle, "joined")) Refuse("This battle started without you.");
  const auto pair = [&](const Json& placed) {
    return Json{{"one", Number(placed, isTwo ? "utcid" : "uocid")},
                {"two", Number(placed, isTwo ? "uocid" : "utcid")},
                {"aone", Text(placed, "aone")},
                {"atwo", Text(placed, "atwo")}};
  };
  const Json played = pair(report);
  // A round can be reported more than once, and by both users. Reports of a round that was already recorded
  // change nothing.
  const Json recorded = call.db.Row(
      "select * from battle_round where battle = ? and (round = ? or one = ? and two = ?)",
      {Number(battle, "id"), Number(report, "round"), Number(played, "one"), Number(played, "two")});
  if (!recorded.is_null()) {
    if (recorded["one"] != played["one"] || recorded["two"] != played["two"])
      Refuse("You already played this round with different cards.");
    return {};
  }
  if (Number(battle, "ended")) Refuse("This battle is over.");
  const Json duel = DuelOf(call, battle);
  if (!duel.is_null()) CheckReport(call, battle, duel, played);
  if (!PlayRound(call, battle, played)) Refuse("You can't play these cards.");
  Json summary = Json::array();
  for (const Json& placed : report.value("summary", Json::array())) {
    if (placed.is_object() && summary.size() < rounds) summary.push_back(pair(placed));
  }
  call.db.Run("update battle set summary = ? where id = ?",
              {QString::fromStdString(summary.dump()), Number(battle, "id")});
  RestartRoundTimeout(call, Number(battle, "id"));
  return {};
}

namespace {

void NoteBattleSeen(ServerCall& call, const Json& battle) {
  call.db.Run(
      "update battle set seen_one = seen_one or one = ?1, seen_two = seen_two or two = ?1 where id <= ?2",
      {call.user, Number(battle, "id")});
}

Reply UpdateBattle(ServerCall& call) {
  const Json battle = FindBattle(call, Text(call.Attributes(), "battle_id"));
  if (Text(call.Attributes(), "status") != "ended") Refuse("This status isn't valid.");
  const Json duel = DuelOf(call, battle);
  // If the battle is already over, this request only confirms that the user has seen the result.
  if (Number(battle, "ended"))
    NoteBattleSeen(call, battle);
  else if (!duel.is_null() && !Number(duel, "gone"))  // the user leaves, but the opponent plays on
    call.db.Run("update duel set gone = ? where id = ?", {call.user, Number(duel, "id")});
  else if (duel.is_null() || Number(duel, "gone") != call.user)
    FinishBattle(call, battle);
  return {};
}

// ---- Results and rankings

Reply Summary(ServerCall& call) { return BattleInfo(call, FindBattle(call, call.PathParameter("battle"))); }

// Returns a battle that is still in progress or that ended while the user was away, if there is one.
Reply PendingBattles(ServerCall& call) {
  // The app requests pending battles only when the user isn't playing, so the user has left any unfinished
  // battle. If it is their first one, its long timeout is shortened to the normal one.
  call.db.Run("update battle set until = ?2 where one = ?1 and not ended and until > ?2",
              {call.user, call.now + roundTimeout});
  const qint64 packs = qint64(UnopenedPacks(call, "pack_wars", 0, 200).size());
  const Json battle = call.db.Row(
      R"(select * from battle where one = ?1 and not seen_one or two = ?1 and joined and not seen_two
         order by id desc limit 1)",
      {call.user});
  if (battle.is_null()) return Reply(Json::object()).With("count", packs);
  return Reply(BattleInfo(call, battle)).With("count", packs);
}

// Updates the records of the collectors (simulated users) as if each of them played about three battles a
// day. New collectors start with the battles of up to 23 days. After a long break, only one week of battles
// is added, so that users can still catch up.
void AddCollectorBattles(ServerCall& call) {
  constexpr int week = 7 * 24;
  const qint64 hour = call.now / 3600, last = call.db.Number("select max(hour) from collector_battles");
  if (hour == last) return;
  call.db.Run(
      R"(insert into warrior
           select id, ?2 / win - start / win, ?2 / loss - start / loss, 0
           from (select id, 12 + id * 7 % 13 as win, 16 + id * 5 % 9 as loss,  -- hours from one to the next
                   iif(id in (select user from warrior), ?1, ?2 - 24 * (1 + id % 23)) as start
                 from collector)
           where true
         on conflict do update set won = won + excluded.won, lost = lost + excluded.lost)",
      {last ? qMax(last, hour - week) : hour, hour});
  call.db.Run("insert or replace into collector_battles values (1, ?)", {hour});
}

Json BattleRanking(ServerCall& call, const char* condition, const QVariantList& values) {
  AddCollectorBattles(call);
  const std::string sql =
      R"(select u.id || '' as _id, u.id || '' as user_id, nick_name, first_name, last_name, profile_picture,
           json_object('b_cnt', won + lost + drawn, 'wins', won, 'd_cnt', drawn, 'pnt', points, 'rnk', place,
             'w_p', percent) as "battle[]"
         from (select *, row_number() over (order by points desc, won desc, user) as place
               from (select w.*, 3 * won + drawn as points, 100 * won / max(1, won + lost) as percent
                     from warrior w join user on id = w.user where active)) w
         join user u on u.id = w.user )" +
      std::string(condition);
  return call.db.Rows(sql.c_str(), values);
}

Reply BattleHistory(ServerCall& call) {
  const Json rows = BattleRanking(call, "where u.id = ?", {call.user});
  return rows.empty()
             ? call.db.Row("select id || '' as user_id, nick_name from user where id = ?", {call.user})
             : rows[0];
}

Reply FreePack(ServerCall& call) {
  const Json offer = FindOffer(call, "pack", Text(call.Attributes(), "item_id"));
  if (Text(offer, "pack_type") != "pack_wars" || offer["pack_price"] != 0) Refuse("This pack isn't free.");
  if (!call.db.Run("update user set pft = ? where id = ? and pft <= ?",
                   {call.now + freeBattlePackWait, call.user, call.now})) {
    Refuse("Your next free battle pack isn't ready yet.");
  }
  return Deliver(call, "pack", offer, 1);
}

void AddBattlePacks(Database& db) {
  if (db.Number("select count(*) from pack_offer where pack_type = 'pack_wars'")) return;
  const auto add = [&](const char* id, const char* name, const char* text, const char* more, double price,
                       const QString& bundle, int rares, int luck, int vipHours) {
    db.Run(
        R"(insert into pack_offer
           select ?1, ?2, 100 + ?1 % 100, 100000, 0, 5, ?3, ?4, 'pack_wars', ?5, ?6, 0, 0, 0, json_group_array(_id),
             '[]', ?7, 'tip-off-1', 0, ?8, ?9, ?10, ?11
           from collection where album_id = '1')",
        {id, name, price, bundle.isEmpty() ? "coins" : "cash", text, more, bundle, vipHours ? 1.5 : 1.0,
         vipHours, rares, luck});
  };
  add("5901", "Free Warm-Up", "5 cards, free every few hours",
      "5 players ready for battle. Win a round to take both cards.", 0, {}, 0, 3, 0);
  add("5902", "Street Clash", "5 cards, with a shot at a rare one",
      "Your 5 players take on your opponent's 5.", 350, {}, 0, 10, 0);
  add("5903", "Rivals", "5 cards, 1 rare or better",
      "5 cards, 1 rare or better. Your opponent puts up the same.", 900, {}, 1, 15, 0);
  add("5904", "Finals", "5 cards, 3 rare or better", "5 cards, 3 of them rare or better.", 2.99,
      "zkl.pack.5904", 3, 25, 24);
  db.Run("insert into product values ('zkl.pack.5904', '5904', 'Finals', 2.99, 'pack')");
}

}  // namespace

void AddPackWars(Calls& calls) {
  calls.db.CreateTables(R"(
    create table if not exists battle (
      id integer primary key autoincrement, offer text, one integer, two integer, pack_one integer,
      pack_two integer, joined integer, created integer, until integer, ended integer default 0,
      seen_one integer default 0, seen_two integer default 0, summary text default '[]');
    create index if not exists battle_one on battle (one);
    create index if not exists battle_two on battle (two);
    create index if not exists battle_open on battle (until) where not ended;
    create table if not exists battle_round (
      battle integer, round integer, one integer, two integer, aone text, atwo text, winner integer,
      primary key (battle, round)) without rowid;
    create table if not exists duel (
      id integer primary key autoincrement, one integer, two integer, pack_one integer, pack_two integer,
      battle integer default 0, gone integer default 0);
    create index if not exists duel_battle on duel (battle);
    create table if not exists duel_play (
      battle integer, round integer, user integer, copy integer, aone text, atwo text,
      primary key (battle, round, user)) without rowid;
    create table if not exists warrior (user integer primary key, won integer, lost integer, drawn integer);
    -- A single row with the time of the last AddCollectorBattles(), in hours since 1970.
    create table if not exists collector_battles (id integer primary key, hour integer);
  )");
  calls.db.ExcludeFromMerge({"duel_play", "warrior"});
  AddBattlePacks(calls.db);
  calls.AddTimedRule(AbandonedBattles, FinishBattle);
  calls.AddRemovalRule(LeaveBattles);

  calls.Get("{listingpackwarinstore}", [](ServerCall& call) -> Reply {
    // For in-app purchases, the app also expects the pack's ID as pack_id.
    return call.db.Rows(
        R"(select *, _id as pack_id from pack_info where pack_type = 'pack_wars' and "vip?" = ?
           order by store_order limit ?)",
        {call.Query("vip") == "true", call.Limit(100)});
  });
  calls.Get("{listingpackwarininventory}", [](ServerCall& call) -> Reply {
    Json packs = UnopenedPacks(call, "pack_wars", ParseCursor(call.Query("t")), call.Limit(100));
    const size_t count = packs.size();
    return Reply(std::move(packs)).With("count", count);
  });
  calls.Post("{freeBattlePack}", FreePack);

  calls.Post("{createbattle}", CreateBattle);
  calls.Get("{fetchcardsinbattle}:battle", DealHand);
  calls.Put("{exchangecards}:battle", ExchangeCards);
  calls.Put("{updatebattle}", UpdateBattle);
  calls.Get("{battleSummary}:battle", Summary);
  calls.Get("{fetchPendingbattleinfo}", PendingBattles);

  calls.Get("{userbattlesHistory}", BattleHistory);
  calls.Get("{leaderBoardBP}", [](ServerCall& call) -> Reply {
    return BattleRanking(call, "order by place limit ?1 offset ?1 * ?2", {call.Limit(50), call.Page()});
  });
  calls.Get("{winperLeaderBoard}", [](ServerCall& call) -> Reply {
    return BattleRanking(call,
                         "order by won + lost + drawn < 10, percent desc, place limit ?1 offset ?1 * ?2",
                         {call.Limit(50), call.Page()});
  });
  calls.Put("{logPackWarNetworkError}", [](ServerCall& call) -> Reply {
    call.RequireSelf(call.body.value("user_id", Json()));
    qCInfo(serverLog, "user %d reported a battle error: %s", call.user,
           qPrintable(Text(call.body, "error").left(200)));
    return {};
  });
}
