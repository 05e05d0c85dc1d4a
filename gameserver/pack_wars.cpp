#include "gameserver/pack_wars.h"

#include <QLoggingCategory>
#include <cmath>

#include "api/models/battle.h"
#include "gameserver/activities.h"
#include "gameserver/cards.h"
#include "gameserver/packs.h"
#include "gameserver/store.h"

Q_DECLARE_LOGGING_CATEGORY(serverLog)

namespace {

constexpr int kRounds = 5;

// ---- Battles

// The cards that the two users play in a round, and the two stats on which they are compared.
struct CardPair {
  FIELD(qint64, one)
  FIELD(qint64, two)
  FIELD(QString, aone)
  FIELD(QString, atwo)
  bool operator==(const CardPair&) const = default;
};

// A row of the table "battle".
struct PackBattle {
  FIELD(qint64, id)
  FIELD(QString, offer)  // store ID of the pack type that both users play with
  FIELD(int, one)        // the user who created the battle
  FIELD(int, two)        // the opponent
  FIELD(qint64, pack_one)
  FIELD(qint64, pack_two)
  FIELD(bool, joined)  // the opponent has joined; until then, they can't lose any cards
  FIELD(qint64, created)
  FIELD(qint64, until)                // when the server finishes the battle if no more rounds are played
  FIELD(qint64, ended)                // 0 while the battle is in progress
  FIELD(JsonList<CardPair>, summary)  // the app's simulation of the remaining rounds
};

// A row of the table "duel", which has one for each battle that was arranged in a battle room (see
// battle_room.h).
struct Duel {
  FIELD(qint64, id)
  FIELD(int, gone)  // the user who has left the battle, or 0
};

// A row of the table "battle_round".
struct BattleRound : CardPair {
  FIELD(int, winner)  // a user ID, or 0 after a tie
};

PackBattle FindBattle(ServerCall& call, qint64 id) {
  const auto battle = call.db.Find<PackBattle>("select * from battle where id = ?", {id});
  if (!battle) Refuse("Battle not found.", 404);
  if (battle->one != call.user && battle->two != call.user) Refuse("This isn't your battle.", 403);
  return *battle;
}

// Returns the cards in one side's pack that haven't been played yet, in the order in which they were dealt.
std::vector<Card> Hand(ServerCall& call, const PackBattle& battle, qint64 pack) {
  return call.db.All<Card>(
      R"(select c.id as card_id, d.* from copy c join design d on d.card_meta_id = c.card_meta_id
         where c.pack = ?1 and not exists (
           select 1 from battle_round where battle = ?2 and c.id in (one, two))
         order by c.id)",
      {pack, battle.id});
}

std::optional<Card> FindInHand(ServerCall& call, const PackBattle& battle, qint64 pack, qint64 copy) {
  for (const Card& card : Hand(call, battle, pack))
    if (card.card_id.toLongLong() == copy) return card;
  return {};
}

int RoundsPlayed(ServerCall& call, const PackBattle& battle) {
  return int(call.db.Number("select count(*) from battle_round where battle = ?", {battle.id}));
}

// Adds a finished battle to a user's statistics. `won` and `lost` are numbers of rounds.
void AddToBattleRecord(ServerCall& call, int user, int won, int lost) {
  call.db.Run("insert or ignore into warrior values (?, 0, 0, 0)", {user});
  call.db.Run("update warrior set won = won + ?, lost = lost + ?, drawn = drawn + ? where user = ?",
              {won > lost, won < lost, won == lost, user});
  RecordActivity(call, user, "pack_battle");
}

// Plays a round: compares two cards by the sum of the two chosen values, and gives both cards to the winner.
// Returns false if one of the cards has already been played, or if the chosen values aren't valid.
bool PlayRound(ServerCall& call, const PackBattle& battle, const CardPair& pair) {
  const auto one = FindInHand(call, battle, battle.pack_one, pair.one),
             two = FindInHand(call, battle, battle.pack_two, pair.two);
  const ECardParameter first = ParameterOf(pair.aone), second = ParameterOf(pair.atwo),
                       none = ECardParameter::none;
  if (!one || !two || first == second || first == none || second == none) return false;
  const auto sum = [&](const Card& card) { return ValueOf(card, first) + ValueOf(card, second); };
  const int difference = sum(*one) - sum(*two);
  call.db.Run(
      R"(insert into battle_round select ?1, 1 + count(*), ?2, ?3, ?4, ?5, ?6 from battle_round
         where battle = ?1)",
      {battle.id, pair.one, pair.two, pair.aone, pair.atwo,
       difference > 0   ? battle.one
       : difference < 0 ? battle.two
                        : 0});
  // An opponent who never joined the battle can't lose cards. Their cards stay in the pack, and the user wins
  // new copies instead.
  TransferCard(call, int(pair.one), battle.joined && difference < 0 ? battle.two : battle.one);
  if (battle.joined)
    TransferCard(call, int(pair.two), difference > 0 ? battle.one : battle.two);
  else if (difference > 0)
    PrintCard(call, two->card_meta_id, battle.one);
  if (RoundsPlayed(call, battle) < kRounds) return true;

  const auto wins = [&](int user) {
    return int(call.db.Number("select count(*) from battle_round where battle = ? and winner = ?",
                              {battle.id, user}));
  };
  call.db.Run("update battle set ended = ? where id = ?", {call.now, battle.id});
  AddToBattleRecord(call, battle.one, wins(battle.one), wins(battle.two));
  if (battle.joined) AddToBattleRecord(call, battle.two, wins(battle.two), wins(battle.one));
  return true;
}

// Returns the next round of a battle between two users: the cards they have played, or an automatic choice
// for a user who has left. Returns nullopt if a user still has to play.
std::optional<CardPair> NextPair(ServerCall& call, const PackBattle& battle, bool isOneGone, bool isTwoGone) {
  const int round = RoundsPlayed(call, battle) + 1;
  struct Side {
    std::optional<DuelPlay> play;
    qint64 pack;
  };
  Side one = {FindPlay(call, battle.id, round, battle.one), battle.pack_one},
       two = {FindPlay(call, battle.id, round, battle.two), battle.pack_two};
  if ((!one.play && !isOneGone) || (!two.play && !isTwoGone)) return {};
  Side &leader = round % 2 ? one : two, &follower = round % 2 ? two : one;  // the users take turns leading
  if (!leader.play) {
    const CardPlay play = PickCard(Hand(call, battle, leader.pack));
    leader.play = {play.card_id.toInt(), NameOf(play.first), NameOf(play.second)};
  }
  const QString first = leader.play->aone, second = leader.play->atwo;
  if (!follower.play) {
    const QString card =
        PickCardFromCardParameter(Hand(call, battle, follower.pack), ParameterOf(first), ParameterOf(second));
    follower.play = {card.toInt(), first, second};
  }
  return CardPair{one.play->copy, two.play->copy, first, second};
}

// Returns nullopt if the battle wasn't arranged in a battle room.
std::optional<Duel> DuelOf(ServerCall& call, const PackBattle& battle) {
  return call.db.Find<Duel>("select * from duel where battle = ?", {battle.id});
}

// Finishes an abandoned battle. With each round, the app also sends a simulation of the remaining rounds,
// which is used if the opponent is a collector. Otherwise, or without a simulation, picks cards
// automatically.
void FinishBattle(ServerCall& call, const PackBattle& battle) {
  if (!DuelOf(call, battle))
    for (const CardPair& pair : battle.summary) PlayRound(call, battle, pair);
  while (RoundsPlayed(call, battle) < kRounds)
    if (!PlayRound(call, battle, NextPair(call, battle, true, true).value()))
      throw std::runtime_error("no cards left for this battle");
}

std::vector<PackBattle> AbandonedBattles(ServerCall& call) {
  return call.db.All<PackBattle>("select * from battle where not ended and until <= ?", {call.now});
}

void RestartRoundTimeout(ServerCall& call, qint64 battle) {
  // Users get more time for their first battle, because it includes a tutorial.
  const bool isFirst = !call.db.Number("select is_pack_battle from user where id = ?", {call.user});
  call.db.Run("update battle set until = ? where id = ?",
              {call.now + (isFirst ? kFirstBattleRoundTimeout : kRoundTimeout), battle});
}

// ---- Requests during a battle

Json BattleInfo(ServerCall& call, const PackBattle& battle) {
  Json list = Json::array();
  for (const BattleRound& round :
       call.db.All<BattleRound>("select * from battle_round where battle = ? order by round", {battle.id})) {
    // If a round is tied, shows the calling user's own card as the winning one.
    const bool isTwo = (round.winner ? round.winner : call.user) == battle.two;
    Json shown = {{"wid", std::to_string(round.winner)}, {"aone", round.aone}, {"atwo", round.atwo}};
    for (const auto& [mark, copy] :
         {std::pair("w_", isTwo ? round.two : round.one), std::pair("l_", isTwo ? round.one : round.two)}) {
      const Json card = call.db.Row(
          "select d.* from copy c join design d on d.card_meta_id = c.card_meta_id where c.id = ?", {copy});
      const std::string side = mark;
      shown[side + "cid"] = std::to_string(copy);
      shown[side + "cim"] = card["thumb_image_url"];
      shown[side + "aone_v"] = card[round.aone.toStdString()];
      shown[side + "atwo_v"] = card[round.atwo.toStdString()];
    }
    list.push_back(std::move(shown));
  }
  return {{"_id", std::to_string(battle.id)},
          {"uoid", std::to_string(battle.one)},
          {"utid", std::to_string(battle.two)},
          {"pmid", battle.offer},
          {"uopid", std::to_string(battle.pack_one)},
          {"utpid", std::to_string(battle.pack_two)},
          {"created_at", battle.created},
          {"ended_at", battle.ended ? battle.ended : battle.until},
          {"status", battle.ended ? "ended" : "running"},
          {"cards_distributed", std::move(list)}};
}

}  // namespace

BattlePack FindBattlePack(ServerCall& call, qint64 id, int user) {
  const auto pack = call.db.Find<BattlePack>(
      R"(select p.id, p.offer from pack p join pack_offer o on o._id = p.offer
         where p.id = ? and p.user = ? and not p.opened and o.pack_type = 'pack_wars')",
      {id, user});
  if (!pack) Refuse("This battle pack isn't available.");
  return *pack;
}

std::optional<DuelPlay> FindPlay(ServerCall& call, qint64 battle, int round, int user) {
  return call.db.Find<DuelPlay>("select * from duel_play where battle = ? and round = ? and user = ?",
                                {battle, round, user});
}

namespace {

void MarkPackOpened(ServerCall& call, qint64 pack) {
  call.db.Run("update pack set opened = 1 where id = ?", {pack});
}

// Opens one of the calling user's packs for a battle, which decides who gets its cards.
void OpenBattlePack(ServerCall& call, const BattlePack& pack) {
  MarkPackOpened(call, pack.id);
  RecordActivity(call, call.user, "pack");
}

std::vector<PackBattle> OpenBattles(ServerCall& call, int user) {
  return call.db.All<PackBattle>("select * from battle where not ended and (one = ?1 or two = ?1 and joined)",
                                 {user});
}

void LeaveBattles(ServerCall& call, int user) {
  for (const PackBattle& battle : OpenBattles(call, user)) FinishBattle(call, battle);
}

}  // namespace

void EndLastBattle(ServerCall& call) {
  for (const PackBattle& old : OpenBattles(call, call.user)) {
    const auto duel = DuelOf(call, old);
    if (duel && (!duel->gone || duel->gone == call.user))
      Refuse("Your last battle is still going. Try again in a minute.");
    FinishBattle(call, old);
  }
}

int ChooseCollector(ServerCall& call, int user, qint64 seed) {
  return int(call.db.Number(
      R"(select id from collector
         order by id in (select other from blocked_pair where user = ?), shuffled(id + ?) limit 1)",
      {user, seed}));
}

Reply CreateBattle(ServerCall& call) {
  const Json& request = call.Attributes();
  call.RequireSelf(Text(request, "uoid"));
  const BattlePack ownPack = FindBattlePack(call, Text(request, "uopid").toInt(), call.user);
  const bool isAgainstCollector = Text(request, "utid").isEmpty();
  EndLastBattle(call);

  int opponent = Text(request, "utid").toInt();
  qint64 pack = Text(request, "utpid").toInt();
  if (isAgainstCollector) {
    // If the request names no opponent, the user plays against a collector (a simulated user), who opens a
    // pack of the same kind.
    opponent = ChooseCollector(call, call.user, ownPack.id);
    // Gives the collector a weak pack if the user has never finished a battle, so that the user usually
    // wins their first one.
    const bool isBeginner = !call.db.Number("select count(*) from warrior where user = ?", {call.user});
    pack = AddPack(call, opponent, ownPack.offer, isBeginner ? PackCards::Weak : PackCards::Random);
    MarkPackOpened(call, pack);
  } else {
    // The opponent must be the other user in the battle room. Both must play with the packs that they
    // selected when they entered the room.
    if (!call.db.Number(
            "select count(*) from duel where id = (select max(id) from duel where one = ?1) and two = ?2"
            " and pack_one = ?3 and pack_two = ?4 and not battle",
            {call.user, opponent, ownPack.id, pack}))
      Refuse("You haven't been matched with this opponent.");
    if (FindBattlePack(call, pack, opponent).offer != ownPack.offer)
      Refuse("Both sides need the same kind of pack.");
  }
  OpenBattlePack(call, ownPack);
  call.db.Run(
      "insert into battle (offer, one, two, pack_one, pack_two, joined, created) values (?, ?, ?, ?, ?, ?, "
      "?)",
      {ownPack.offer, call.user, opponent, ownPack.id, pack, isAgainstCollector, call.now});
  const qint64 battle = call.db.LastId();
  if (!isAgainstCollector)
    call.db.Run("update duel set battle = ? where id = (select max(id) from duel where one = ?)",
                {battle, call.user});
  RestartRoundTimeout(call, battle);
  return Json{{"battle_info", BattleInfo(call, FindBattle(call, battle))}};
}

namespace {

// Called when a user requests the cards for a battle. If the battle was created by their opponent, records
// that the user has joined it. Until then, they can't lose any cards.
void JoinBattle(ServerCall& call, const PackBattle& battle) {
  if (battle.joined || battle.two != call.user) return;
  const auto duel = DuelOf(call, battle);
  if (battle.ended || RoundsPlayed(call, battle) || (duel && duel->gone == call.user))
    Refuse("This battle started without you.");
  OpenBattlePack(call, FindBattlePack(call, battle.pack_two, call.user));
  call.db.Run("update battle set joined = 1 where id = ?", {battle.id});
}

}  // namespace

Reply DealHand(ServerCall& call) {
  const PackBattle battle = FindBattle(call, call.PathParameter("battle").toInt());
  JoinBattle(call, battle);
  const auto cards = [&](qint64 pack, int user) {
    Json list = Copies(call, "c.pack = ? order by c.id", {pack});
    for (Json& card : list) card["user_id"] = std::to_string(user);
    return list;
  };
  return Json{{"cards",
               {{"user_one_cards", cards(battle.pack_one, battle.one)},
                {"user_two_cards", cards(battle.pack_two, battle.two)}}}};
}

namespace {

// Checks the report of a round in a battle between two users. It must match the cards that the battle room
// has recorded for them. If one user has left, the other user's card doesn't have to be recorded yet.
void CheckReport(ServerCall& call, const PackBattle& battle, const Duel& duel, const CardPair& played) {
  const bool isOne = battle.one == call.user;
  if (duel.gone == call.user) Refuse("You left this battle.");
  if (!duel.gone && !isOne) Refuse("Only your opponent can report this round.");
  if (duel.gone) {
    const int round = RoundsPlayed(call, battle) + 1;
    call.db.Run("insert or ignore into duel_play values (?, ?, ?, ?, ?, ?)",
                {battle.id, round, call.user, isOne ? played.one : played.two, played.aone, played.atwo});
  }
  if (NextPair(call, battle, duel.gone == battle.one, duel.gone == battle.two) != played)
    Refuse("This doesn't match the cards played.");
}

}  // namespace

Reply ExchangeCards(ServerCall& call) {
  const PackBattle battle = FindBattle(call, call.PathParameter("battle").toInt());
  const Json& report = call.Attributes();
  const bool isTwo = battle.two == call.user;
  if (isTwo && !battle.joined) Refuse("This battle started without you.");
  const auto pair = [&](const Json& placed) {
    return CardPair{Number(placed, isTwo ? "utcid" : "uocid"), Number(placed, isTwo ? "uocid" : "utcid"),
                    Text(placed, "aone"), Text(placed, "atwo")};
  };
  const CardPair played = pair(report);
  // A round can be reported more than once, and by both users. Reports of a round that was already recorded
  // change nothing.
  const auto recorded = call.db.Find<BattleRound>(
      "select * from battle_round where battle = ? and (round = ? or one = ? and two = ?)",
      {battle.id, Number(report, "round"), played.one, played.two});
  if (recorded) {
    if (recorded->one != played.one || recorded->two != played.two)
      Refuse("You already played this round with different cards.");
    return {};
  }
  if (battle.ended) Refuse("This battle is over.");
  if (const auto duel = DuelOf(call, battle)) CheckReport(call, battle, *duel, played);
  if (!PlayRound(call, battle, played)) Refuse("You can't play these cards.");
  JsonList<CardPair> summary;
  for (const Json& placed : report.value("summary", Json::array())) {
    if (placed.is_object() && summary.size() < kRounds) summary.push_back(pair(placed));
  }
  call.db.Run("update battle set summary = ? where id = ?", {summary, battle.id});
  RestartRoundTimeout(call, battle.id);
  return {};
}

namespace {

void NoteBattleSeen(ServerCall& call, const PackBattle& battle) {
  call.db.Run(
      "update battle set seen_one = seen_one or one = ?1, seen_two = seen_two or two = ?1 where id <= ?2",
      {call.user, battle.id});
}

Reply UpdateBattle(ServerCall& call) {
  const PackBattle battle = FindBattle(call, Text(call.Attributes(), "battle_id").toInt());
  if (Text(call.Attributes(), "status") != "ended") Refuse("This status isn't valid.");
  const auto duel = DuelOf(call, battle);
  // If the battle is already over, this request only confirms that the user has seen the result.
  if (battle.ended)
    NoteBattleSeen(call, battle);
  else if (duel && !duel->gone)  // the user leaves, but the opponent plays on
    call.db.Run("update duel set gone = ? where id = ?", {call.user, duel->id});
  else if (!duel || duel->gone != call.user)
    FinishBattle(call, battle);
  return {};
}

// ---- Results and rankings

Reply Summary(ServerCall& call) {
  return BattleInfo(call, FindBattle(call, call.PathParameter("battle").toInt()));
}

// Returns a battle that is still in progress or that ended while the user was away, if there is one.
Reply PendingBattles(ServerCall& call) {
  // The app requests pending battles only when the user isn't playing, so the user has left any unfinished
  // battle. If it is their first one, its long timeout is shortened to the normal one.
  call.db.Run("update battle set until = ?2 where one = ?1 and not ended and until > ?2",
              {call.user, call.now + kRoundTimeout});
  const qint64 packs = qint64(UnopenedPacks(call, "pack_wars", 0, 200).size());
  const auto battle = call.db.Find<PackBattle>(
      R"(select * from battle where one = ?1 and not seen_one or two = ?1 and joined and not seen_two
         order by id desc limit 1)",
      {call.user});
  return Reply(battle ? BattleInfo(call, *battle) : Json::object()).With("count", packs);
}

// Updates the records of the collectors (simulated users) as if each of them played one to three battles a
// day. New collectors start with the battles of up to 23 days. After a long break, only one week of battles
// is added, so that users can still catch up.
void AddCollectorBattles(ServerCall& call) {
  constexpr int kWeek = 7 * 24;
  const qint64 hour = call.now / 3600, last = call.db.Number("select max(hour) from collector_battles");
  if (hour == last) return;
  call.db.Run(
      R"(insert into warrior
           select id, ?2 / win - start / win, ?2 / loss - start / loss, 0
           -- "win" and "loss" are the hours from one to the next.
           from (select id, 12 + 4 * (id * 7 % 13) as win, 16 + 4 * (id * 5 % 9) as loss,
                   iif(id in (select user from warrior), ?1, ?2 - 24 * (1 + id % 23)) as start
                 from collector)
           where true
         on conflict do update set won = won + excluded.won, lost = lost + excluded.lost)",
      {last ? qMax(last, hour - kWeek) : hour, hour});
  call.db.Run("insert or replace into collector_battles values (1, ?)", {hour});
}

Json BattleRanking(ServerCall& call, const char* condition, const QVariantList& values) {
  AddCollectorBattles(call);
  const std::string sql =
      R"(select u.id || '' as _id, u.id || '' as user_id, nick_name, first_name, last_name, profile_picture,
           json_object('b_cnt', won + lost + drawn, 'wins', won, 'd_cnt', drawn, 'pnt', points, 'rnk', place,
             'w_p', percent) as "battle[]"
         from (select *, row_number() over (order by points desc, won desc, user) as place
               from (select w.*, 3 * won + drawn as points, 100.0 * won / max(1, won + lost) as percent
                     from warrior w join user on id = w.user where active)) w
         join user u on u.id = w.user )" +
      std::string(condition);
  Json rows = call.db.Rows(sql.c_str(), values);
  for (Json& row : rows) {
    Json& percent = row["battle"]["w_p"];
    percent = int(std::nearbyint(percent.get<double>()));  // rounds like the app's LeaderBoardAlertView
  }
  return rows;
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
                   {call.now + kFreeBattlePackWait, call.user, call.now})) {
    Refuse("Your next free battle pack isn't ready yet.");
  }
  return Deliver(call, "pack", offer, 1);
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
  calls.AddScheduledTask(AbandonedBattles, FinishBattle);
  calls.AddRemovalTask(LeaveBattles);

  calls.Get("{listingpackwarinstore}", [](ServerCall& call) -> Reply {
    // For in-app purchases, the app also expects the pack's ID as pack_id.
    return call.db.Rows(
        R"(select *, _id as pack_id from pack_info
           where pack_type = 'pack_wars' and brand_id <> '' and "vip?" = ? order by store_order limit ?)",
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
    call.RequireSelf(Text(call.body, "user_id"));
    qCInfo(serverLog, "user %d reported a battle error: %s", call.user,
           qPrintable(Text(call.body, "error").left(200)));
    return {};
  });
}
