#include "gameserver/contests.h"

#include <set>

#include "gameserver/activities.h"
#include "gameserver/cards.h"
#include "gameserver/collectors.h"
#include "gameserver/contest_rules.h"
#include "gameserver/league/league.h"
#include "gameserver/league/schedule.h"
#include "gameserver/ledger.h"
#include "gameserver/purchases.h"
#include "gameserver/small_talk.h"
#include "gameserver/social.h"

namespace {

constexpr int kMinCards = 4;
constexpr int kRivals = 4;                // number of collectors (simulated users) in each contest
constexpr qint64 kReservationTime = 600;  // how long an unpaid seat stays reserved, in seconds

// ---- Lists

int SeatsTaken(ServerCall& call, const Contest& contest, int exceptUser = 0) {
  return int(call.db.Number(R"(select (select count(*) from contest_team where contest = ?1) +
                                 (select count(*) from seat where contest = ?1 and user <> ?2 and until > ?3))",
                            {contest.Id(), exceptUser, call.now}));
}

// Returns whether the user has paid for a seat, but hasn't entered a team for it yet.
bool HasPaidSeat(ServerCall& call, const Contest& contest) {
  return call.db.Number("select count(*) from seat where contest = ? and user = ? and paid and until > ?",
                        {contest.Id(), call.user, call.now});
}

Json ShowContest(ServerCall& call, const Contest& contest) {
  const ContestKind& kind = *contest.kind;
  const QString id = contest.Id(), entry = kind.entry;
  Json result = {{"season_id", id},
                 {"contest_id", id},
                 {"name", kind.name},
                 {"status", contest.Status(call.now)},
                 {"entry_mode", kind.entry},
                 {"coin_price", entry == "COINS" ? kind.coins : 0},
                 {"currency_price", kind.money},
                 {"bundle_name", entry == "INAPP" ? kind.ProductId() : ""},
                 {"joined", call.db.Number("select count(*) from contest_team where contest = ? and user = ?",
                                           {id, call.user}) > 0},
                 {"paid_seat", HasPaidSeat(call, contest)},
                 {"vip", kind.isVip},
                 {"chat", kind.hasChat},
                 {"t_slots", kind.seats},
                 {"f_slots", SeatsTaken(call, contest)},
                 {"freez_time", contest.Begins() * 1000},
                 {"team_specific", kind.isForTeamFans},
                 {"banner_image", kind.banner},
                 {"c_rewards", Prizes(call, kind)},
                 {"c_games", ShowGames(call, contest)},
                 {"total_multiplier", kind.budget}};
  if (!kind.allowsAllSeasons)
    result.update(
        call.db.Row(R"(select json_group_array(_id) as "collections[]" from collection where album_name = ?)",
                    {kCurrentSeason}));
  return result;
}

// Lists the contests in which the user has a paid seat without a team, and then those that they have joined,
// latest first.
Reply ListMyContests(ServerCall& call) {
  const QString status = call.Query("entry_mode");
  Json list = Json::array();
  if (call.Query("season_meta_id") == kCurrentSeason) {
    for (const Json& row : call.db.Rows(
             R"(select contest from (select contest, id from contest_team where user = ?1
                  union all select contest, 9e18 from seat where user = ?1 and paid and until > ?2)
                group by contest order by max(id) desc, contest limit 100)",
             {call.user, call.now})) {
      const std::optional<Contest> contest = ContestWithId(call, Text(row, "contest"));
      if (contest && (status == "ALL" || status == contest->Status(call.now)))
        list.push_back(ShowContest(call, *contest));
    }
  }
  return Json{{"season_mata_id", call.Query("season_meta_id")}, {"contest_schedules", std::move(list)}};
}

// Lists the user's cards that can play in a position, one copy per design. When the user edits a team, copies
// that are already on that team are also listed, and take precedence over other copies of the same design.
Reply EligibleCards(ServerCall& call) {
  const Json& request = call.Attributes();
  const Contest contest = FindContest(call, Text(request, "contest_id"));
  const auto slot = std::ranges::find(kLineupSlots, Text(request, "team_position"), &LineupSlot::key);
  if (slot == std::end(kLineupSlots)) Refuse("Position not found.");
  static const std::string condition =
      R"(c.id in (select first_value(id) over (partition by card_meta_id order by locked_under is null, id)
           from copy where user = ?1 and not vault
             and (locked_under is null or locked_under = 'contest' and locked_by = ?2))
         and ?3 in ('', d.album_name) and d.player_position in (select value from json_each(?4))
         and (?5 < 0 or d.multiplier <= ?5) and (?6 = '' or d.card_meta_id in (select value from json_each(?6)))
         order by iif(?7 = 2, d.multiplier, c.updated) * ?8, d.power_rank desc, c.id limit ?9 offset ?9 * ?10)";
  const qint64 limit = Number(request, "limit");
  return Copies(
      call, condition,
      {call.user, Text(request, "team_id"), contest.kind->allowsAllSeasons ? "" : kCurrentSeason,
       "[\"" + QString(slot->fits).replace(' ', "\",\"") + "\"]",
       request.contains("remaining_multiplier") ? Number(request, "remaining_multiplier") : -1,
       FilteredDesigns(call), Number(request, "sortBy"), Number(request, "sortOrder") == 2 ? -1 : 1,
       limit > 0 ? qMin(limit, qint64(200)) : 60, qBound<qint64>(0, Number(request, "page"), qint64(10000))});
}

// ---- Reserving a seat in a contest

void RequireNotBegun(const ServerCall& call, const Contest& contest) {
  if (call.now >= contest.Begins()) Refuse("Team selection is over.");
}

// Rejects the request if the user can't join this contest. Don't use this when a user edits an existing team:
// that is allowed even after their VIP time has expired, for example.
void RequireCanJoin(ServerCall& call, const Contest& contest) {
  RequireNotBegun(call, contest);
  if (contest.kind->isVip && !IsVip(call)) Refuse("This contest is for VIPs only.", 403);
  if (contest.team && call.db.Number("select team_id from user where id = ?", {call.user}) != contest.team)
    Refuse("This contest is for another team's fans.", 403);
}

// A row of the table "seat": a user's reservation for a team that they haven't entered yet.
struct ReservedSeat {
  FIELD(QString, contest)
  FIELD(int, user)
  FIELD(qint64, until)  // when the reservation expires, in seconds since 1970
  FIELD(bool, paid)
};

ReservedSeat FindSeat(ServerCall& call, const Contest& contest) {
  const auto seat = call.db.Find<ReservedSeat>(
      "select * from seat where contest = ? and user = ? and until > ?", {contest.Id(), call.user, call.now});
  if (!seat) Refuse("Reserve a spot in this contest first.");
  return *seat;
}

// Reserves a seat for ten minutes. A paid seat stays reserved until the games begin.
Reply ReserveSeat(ServerCall& call) {
  const Contest contest = FindContest(call, call.PathParameter("season"));
  RequireCanJoin(call, contest);
  if (contest.kind->seats && SeatsTaken(call, contest, call.user) >= contest.kind->seats &&
      !HasPaidSeat(call, contest))
    Refuse("This contest is full.");
  call.db.Run(
      R"(insert into seat (contest, user, until) values (?1, ?2, ?3) on conflict do update
           set until = max(until, ?3))",
      {contest.Id(), call.user, qMin(call.now + kReservationTime, contest.Begins())});
  return Json{{"paid", FindSeat(call, contest).paid}};
}

// Removes a reservation. If the user has paid for the seat, gives them a refund in coins.
void ReleaseSeat(ServerCall& call, const ReservedSeat& seat) {
  const Contest contest = FindContest(call, seat.contest);
  const int coins = contest.kind->coins, payee = CurrentAccountOf(call, seat.user);
  if (seat.paid && coins) {
    contest.kind->money ? Give(call, payee, "coins", coins) : Refund(call, payee, coins);
    Notify(call, payee,
           QString("You didn't use your spot in %1. Here's your refund: %2 coins.")
               .arg(contest.kind->name)
               .arg(coins),
           {{"t", "contest"}});
  }
  call.db.Run("delete from seat where contest = ? and user = ?", {contest.Id(), seat.user});
}

void TakePaidSeat(ServerCall& call, const Contest& contest) {
  call.db.Run("insert or replace into seat (contest, user, until, paid) values (?, ?, ?, 1)",
              {contest.Id(), call.user, contest.Begins()});
}

Reply PayWithCoins(ServerCall& call) {
  const Contest contest = FindContest(call, call.PathParameter("season"));
  RequireCanJoin(call, contest);
  if (QString(contest.kind->entry) == "INAPP") Refuse("You can't enter this contest with coins.");
  if (FindSeat(call, contest).paid) return {};  // already paid; don't charge the user again
  Pay(call, contest.kind->coins);
  TakePaidSeat(call, contest);
  return {};
}

// Returns whether the user has a paid entry that they haven't used yet ("paid"). If the games have already
// begun, returns the refund for that entry ("coins") instead.
Reply ShowUnused(ServerCall& call, const Contest& contest) {
  const bool isUnused = call.db.Number(
      R"(select (select count(*) from receipt where user = ?1 and answer = json_quote(?2)) >
                (select count(*) from contest_team where user = ?1 and contest = ?2))",
      {call.user, contest.Id()});
  const bool hasBegun = call.now >= contest.Begins();
  return Json{{"paid", isUnused && !hasBegun}, {"coins", isUnused && hasBegun ? contest.kind->coins : 0}};
}

Reply PayWithMoney(ServerCall& call, const QString& secret) {
  call.durability = Durability::BackedUp;
  const Contest contest = FindContest(call, call.PathParameter("season"));
  const Json receipt = CheckReceipt(call, secret);
  const QString order = Text(receipt, "orderId"), answer = '"' + contest.Id() + '"';
  const Json knownReceipt = call.db.Row("select * from receipt where order_id = ?", {order});
  if (!knownReceipt.is_null()) {
    call.RequireSelf(Text(knownReceipt, "user"));
    if (Text(knownReceipt, "answer") != answer) Refuse("This payment has already been used.");
    return ShowUnused(call, contest);
  }
  if (Text(receipt, "productId") != contest.kind->ProductId())
    Refuse("We couldn't match your payment to this contest.");
  call.db.Run("insert into receipt values (?, ?, ?)", {order, call.user, answer});
  // A paid entry always gets a seat, even if the reservation has expired. If the games have begun,
  // ReleaseSeat() refunds it in coins.
  const auto seat = call.db.Find<ReservedSeat>("select * from seat where contest = ? and user = ?",
                                               {contest.Id(), call.user});
  if (seat) ReleaseSeat(call, *seat);
  TakePaidSeat(call, contest);
  return ShowUnused(call, contest);
}

// ---- Teams

// A copy of a card, with the columns of its design that matter for a lineup.
struct LineupCard {
  FIELD(qint64, id)
  FIELD(QString, album_name)  // the season, such as "2026-27"
  FIELD(int, player_global_id)
  FIELD(QString, player_position)
  FIELD(QString, card_name)
  FIELD(int, multiplier)
};

struct Lineup {
  Json cards = Json::object();  // IDs of the card copies, by position
  QString captain;
  int multiplier = 0;
};

Lineup ReadLineup(ServerCall& call, const Contest& contest) {
  Lineup lineup;
  std::set<int> players;
  for (const LineupSlot& slot : kLineupSlots) {
    const Json entry = call.Attributes().value(slot.key, Json());
    const int copy = entry.is_object() ? Text(entry, "card_id").toInt() : 0;
    if (!copy) continue;
    const auto card = call.db.Find<LineupCard>(
        R"(select c.id, d.* from copy c join design d on d.card_meta_id = c.card_meta_id
             where c.id = ? and c.user = ?)",
        {copy, call.user});
    if (!card) Refuse("One of these cards isn't yours.");
    if (!contest.kind->allowsAllSeasons && card->album_name != kCurrentSeason)
      Refuse("Only this season's cards are eligible.");
    if (!slot.Allows(card->player_position)) Refuse(card->card_name + " can't play " + slot.name + '.');
    if (!players.insert(card->player_global_id).second) Refuse("Each player can only play one position.");
    lineup.cards[slot.key] = copy;
    lineup.multiplier += card->multiplier;
    if (!Number(entry, "captain")) continue;
    if (!lineup.captain.isEmpty()) Refuse("A team can only have one captain.");
    lineup.captain = slot.key;
  }
  if (int(lineup.cards.size()) < kMinCards) Refuse("You require a minimum of 4 cards to lock your team.");
  if (lineup.captain.isEmpty()) Refuse("Pick your captain.");
  if (lineup.multiplier > contest.kind->budget)
    Refuse("Your team's multiplier can't exceed " + QString::number(contest.kind->budget) + '.');
  return lineup;
}

void LockLineup(ServerCall& call, const Lineup& lineup, qint64 team) {
  const QString source = QString::number(team);
  UnlockCards(call, "contest", source);
  for (const Json& copy : lineup.cards) LockCard(call, copy.get<int>(), call.user, "contest", source);
}

void AddTeam(ServerCall& call, const Contest& contest, const Lineup& lineup) {
  call.db.Run(
      R"(insert into contest_team (contest, user, number, cards, captain, multiplier, ends)
         select ?1, ?2, 1 + count(*), ?3, ?4, ?5, ?6 from contest_team where contest = ?1 and user = ?2)",
      {contest.Id(), call.user, JsonText(lineup.cards), lineup.captain, lineup.multiplier, contest.Ends()});
}

ContestTeam FindContestTeam(ServerCall& call, const QString& id) {
  const auto team = call.db.Find<ContestTeam>("select * from contest_team where id = ?", {id.toInt()});
  if (!team) Refuse("Team not found.", 404);
  return *team;
}

ContestTeam FindMyTeam(ServerCall& call, const QString& id) {
  const ContestTeam team = FindContestTeam(call, id);
  if (team.user != call.user) Refuse("This isn't your team.", 403);
  return team;
}

Reply UpdateTeam(ServerCall& call) {
  const ContestTeam team = FindMyTeam(call, Text(call.Attributes(), "team_id"));
  const Contest contest = FindContest(call, team.contest);
  RequireNotBegun(call, contest);
  const Lineup lineup = ReadLineup(call, contest);
  LockLineup(call, lineup, team.id);
  call.db.Run("update contest_team set cards = ?, captain = ?, multiplier = ? where id = ?",
              {JsonText(lineup.cards), lineup.captain, lineup.multiplier, team.id});
  return {};
}

Reply ListTeams(ServerCall& call) {
  const Contest contest = FindContest(call, call.PathParameter("contest"));
  Json teams = Json::array();
  for (const ContestTeam& team :
       call.db.All<ContestTeam>("select * from contest_team where contest = ? and user = ? order by number",
                                {contest.Id(), call.user})) {
    Json row = {{"team_number", team.number},
                {"team_id", QString::number(team.id)},
                {"cards_multiplier", team.multiplier}};
    for (const LineupSlot& slot : kLineupSlots) row[slot.name] = 0;
    for (const Json& card : ScoredCards(call, contest, team.id)) {
      for (const LineupSlot& slot : kLineupSlots) {
        if (card["place"] == slot.key) row[slot.name] = card["multiplier"];
      }
    }
    teams.push_back(std::move(row));
  }
  return Json{{"total_multiplier", contest.kind->budget},
              {"teams", std::move(teams)},
              {"contest_name", contest.kind->name}};
}

Reply ShowTeam(ServerCall& call) {
  const ContestTeam team = FindMyTeam(call, call.PathParameter("team"));
  const Contest contest = FindContest(call, team.contest);
  const QString id = contest.Id();
  Json result = call.db.Row(
      "select id || '' as user_id, nick_name as user_nick_name, profile_picture as user_image_url from user "
      "where id = ?",
      {call.user});
  result.update({{"season_id", id},
                 {"contest_id", id},
                 {"vip", contest.kind->isVip},
                 {"team_id", QString::number(team.id)},
                 {"team_number", team.number}});
  Json points = Json::object();
  for (Json& card : ScoredCards(call, contest, team.id)) {
    for (const LineupSlot& slot : kLineupSlots) {
      if (card["place"] != slot.key) continue;
      points[slot.points] = card["points"];
      result[slot.key] = std::move(card);
      break;
    }
  }
  return Json{{"team", std::move(result)}, {"points", std::move(points)}};
}

// ---- Results

Reply LeaderBoard(ServerCall& call) {
  const int from = call.Query("range_from").toInt(), to = call.Query("range_to").toInt();
  Json others = Json::array(), mine = Json::array();
  for (const RankedTeam& team : Standings(call, FindContest(call, call.PathParameter("contest")))) {
    if (team.user == call.user) {
      mine.push_back(ShowStanding(call, team));
    } else if (team.rank >= from && team.rank <= to) {
      others.push_back(ShowStanding(call, team));
    }
  }
  return Json{{"other_users", std::move(others)}, {"current_user", std::move(mine)}};
}

Reply CardPoints(ServerCall& call) {
  const ContestTeam team = FindContestTeam(call, call.PathParameter("team"));
  const Contest contest = FindContest(call, team.contest);
  if (team.user != call.user && call.now < contest.Begins())
    Refuse("You can see this team after tip-off.", 403);
  return Json{{"user_points", ShowStanding(call, FindStanding(call, contest, team.id))},
              {"cards_points", ScoredCards(call, contest, team.id)}};
}

Reply Rewards(ServerCall& call) {
  const ContestTeam team = FindMyTeam(call, call.PathParameter("team"));
  const Contest contest = FindContest(call, team.contest);
  const int rank = FindStanding(call, contest, team.id).rank;
  return Json{{"name", contest.kind->name},
              {"rank", QString::number(rank)},
              {"team_number", team.number},
              {"reward_status", team.settled ? "PROCESSED" : "PENDING"},
              {"rewards", team.settled ? PrizeOf(call, *contest.kind, rank) : Json::array()}};
}

// ---- Scheduled tasks

// Returns the finished contests whose prizes haven't been awarded yet.
Json FinishedContests(ServerCall& call) {
  // The "+" keeps SQLite from using the index on `contest`, which would make it read all past teams.
  return call.db.Rows(
      R"(select distinct +contest as contest from contest_team where not settled and ends <= ?
           order by contest)",
      {call.now});
}

// Unlocks the cards of teams whose games have begun, so that users can enter them in the next contests. The
// cards still score points for these teams.
void UnlockTeams(ServerCall& call) {
  for (const ContestTeam& team : call.db.All<ContestTeam>(
           R"(select * from contest_team
                where id in (select locked_by from copy where locked_under = 'contest'))")) {
    const std::optional<Contest> contest = ContestWithId(call, team.contest);
    if (!contest || contest->Begins() <= call.now) UnlockCards(call, "contest", QString::number(team.id));
  }
}

// Returns a sentence that says what a team has won, or an empty string if it hasn't won anything.
QString PrizeText(const Json& rewards) {
  QStringList won;
  QString place;
  for (const Json& reward : rewards) {
    const QString count = Text(reward, "count"), name = Text(reward, "desc");
    if (reward["type"] == "packs") {
      won << (count == "1" ? "a " + name + " pack" : count + ' ' + name + " packs");
      place = " Check your album!";
    } else {
      won << count + ' ' + name.toLower();
    }
  }
  return won.isEmpty() ? QString() : " You won " + won.join(" and ") + '.' + place;
}

void AwardPrizes(ServerCall& call, const Json& row) {
  const Contest contest = FindContest(call, Text(row, "contest"));
  ServerCall callAtEnd = call;
  callAtEnd.now = contest.Ends();
  for (const RankedTeam& team : Standings(call, contest)) {
    if (call.db.Number("select count(*) from collector where id = ?", {team.user}))
      continue;  // collectors get no prizes
    const Json prize = PrizeOf(call, *contest.kind, team.rank);
    GiveAll(call, team.user, prize);
    // Only keeps the latest result of contests that take place several times a day. Otherwise, they would
    // push everything else out of the user's list.
    const auto notify = contest.kind->every < kSecondsPerDay ? UpdateNotification : Notify;
    notify(callAtEnd, team.user,
           QString(contest.kind->name) + " is over. Your final rank: #" + QString::number(team.rank) + '.' +
               PrizeText(prize),
           {{"t", "contest_Rewards"}, {"contest", contest.kind->id}});
  }
  call.db.Run("update contest_team set settled = 1 where contest = ?", {contest.Id()});
}

std::vector<ReservedSeat> ExpiredSeats(ServerCall& call) {
  return call.db.All<ReservedSeat>("select * from seat where until <= ?", {call.now});
}

// Builds a team from a user's own cards, in the format of a request to create a team. Each position gets the
// card with the highest multiplier that fits the budget. Among equal ones, the user chooses the strongest if
// `prefersStars` is true, and a random one otherwise.
Json BuildTeam(ServerCall& call, const Contest& contest, qint64 user, int budget, bool prefersStars) {
  const auto cards = call.db.All<LineupCard>(
      R"(select c.id, player_global_id, player_position, multiplier
         from copy c join design d on d.card_meta_id = c.card_meta_id
         where c.user = ? and not vault and album_name = ?
         order by multiplier desc, iif(?, power_rank, shuffled(d.card_meta_id + ?)) desc limit 60)",
      {user, kCurrentSeason, prefersStars, contest.round});
  Json team = {{"contest_id", contest.Id()}};
  std::set<int> players;
  int budgetLeft = budget;
  int slotsLeft = int(std::size(kLineupSlots));
  for (const LineupSlot& slot : kLineupSlots) {
    --slotsLeft;  // leave enough budget for a base card, which costs 1, in each remaining position
    for (const LineupCard& card : cards) {
      if (card.multiplier > budgetLeft - slotsLeft || players.contains(card.player_global_id) ||
          !slot.Allows(card.player_position)) {
        continue;
      }
      team[slot.key] = {{"card_id", card.id}, {"captain", players.empty()}};
      players.insert(card.player_global_id);
      budgetLeft -= card.multiplier;
      break;
    }
  }
  return team;
}

// Enters a team without locking its cards, so that they can still be traded.
bool EnterWithoutLocking(ServerCall& call, const Contest& contest, qint64 user, int budget,
                         bool prefersStars = true) {
  const auto enter = [&](ServerCall& userCall) -> Reply {
    AddTeam(userCall, contest, ReadLineup(userCall, contest));
    return {};
  };
  return ActAs(call, user, qMin(call.now, contest.Begins() - 1), enter,
               BuildTeam(call, contest, user, budget, prefersStars));
}

// Enters teams for some collectors, so that nobody plays alone. Their budgets range from the full amount to a
// small part of it, so that new users have a chance to win. One of them ignores which players are stars,
// because stars score so much that new users could hardly beat more than one rival otherwise.
void AddRivals(ServerCall& call, const Contest& contest) {
  if (call.db.Number("select count(*) from contest_team where contest = ? and user in collector",
                     {contest.Id()}))
    return;
  // Contests for one team's fans have only one or two rivals, so none of them gets the full budget.
  int rivalsLeft = contest.team ? kRivals - 1 : kRivals;
  for (const Json& row :
       call.db.Rows(R"(select c.id from collector c join user u on u.id = c.id
            where ?1 in (0, team_id + 0) order by shuffled(c.id * 31 + ?2) limit ?3)",
                    {contest.team, contest.round + (contest.kind - kContestKinds), kRivals})) {
    const int budget = qMax(kMinCards, contest.kind->budget * rivalsLeft / kRivals);
    EnterWithoutLocking(call, contest, Number(row, "id"), budget, rivalsLeft != 2);
    --rivalsLeft;
  }
  if (contest.kind->hasChat && call.now < contest.Begins()) OpenContestChat(call, contest.Id());
}

// Returns the contest that the user has joined in this round, or an empty string. Each team's fans have their
// own contest, and a user can join only one of them per round, even after choosing another favorite team.
QString JoinedInRound(ServerCall& call, const Contest& contest) {
  return call.db.Text("select contest from contest_team where user = ? and contest || '-' like ?",
                      {call.user, Contest{contest.kind, contest.round}.Id() + "-%"});
}

Reply CreateTeam(ServerCall& call) {
  const Contest contest = FindContest(call, Text(call.Attributes(), "contest_id"));
  RequireCanJoin(call, contest);
  if (contest.team && !call.db.Number("select count(*) from team where id = ?", {contest.team}))
    Refuse("Contest not found.", 404);
  const bool isFree = contest.kind->IsFree();
  if (isFree && !JoinedInRound(call, contest).isEmpty()) Refuse("You already have a team in this contest.");
  const Lineup lineup = ReadLineup(call, contest);
  if (contest.NeedsSeat()) {
    if (!FindSeat(call, contest).paid) Refuse("You haven't paid the entry fee yet.");
    call.db.Run("delete from seat where contest = ? and user = ?", {contest.Id(), call.user});
  }
  AddRivals(call, contest);
  AddTeam(call, contest, lineup);
  LockLineup(call, lineup, call.db.LastId());
  RecordActivity(call, call.user, isFree ? "contest_free_count" : "contest_paid_count");
  return {};
}

// Lists the contests that haven't begun, soonest first, and then those in progress.
Reply ListContests(ServerCall& call) {
  Json list = Json::array();
  const int team = call.Query("fav_team_id").toInt();
  if (call.Query("season_meta_id") == kCurrentSeason) {
    std::vector<Contest> contests;
    for (const ContestKind& kind : kContestKinds) {
      if (kind.isForTeamFans && !call.db.Number("select count(*) from team where id = ?", {team})) continue;
      Contest contest = NextContest(kind, call.now + kTimeToJoin, team);
      for (; call.now < contest.Ends(); --contest.round) {
        const QString joined = kind.isForTeamFans ? JoinedInRound(call, contest) : QString();
        if (joined.isEmpty() || joined == contest.Id()) contests.push_back(contest);
      }
    }
    const auto sortKey = [&](const Contest& contest) {
      return std::pair(contest.Begins() <= call.now, contest.Begins());
    };
    std::ranges::stable_sort(contests, {}, sortKey);
    for (const Contest& contest : contests) {
      AddRivals(call, contest);
      list.push_back(ShowContest(call, contest));
    }
  }
  return Json{{"season_mata_id", call.Query("season_meta_id")}, {"contest_schedules", std::move(list)}};
}

}  // namespace

void AddContestHistory(ServerCall& call) {
  const ContestKind& fans = kContestKinds[2];
  Contest contest = NextContest(fans, call.now - fans.length,
                                int(call.db.Number("select team_id from user where id = ?", {call.user})));
  do {
    --contest.round;
    AddRivals(call, contest);
    if (!EnterWithoutLocking(call, contest, call.user, contest.kind->budget)) return;
    call.db.Run("update contest_team set settled = 1 where contest = ?", {contest.Id()});
  } while (PrizeOf(call, *contest.kind, FindStanding(call, contest, call.db.LastId()).rank).empty());
}

void AddContests(Calls& calls) {
  calls.db.CreateTables(R"(
    create table if not exists contest_team (
      id integer primary key autoincrement, contest text, user integer, number integer, cards text, captain text,
      multiplier integer, ends integer, settled integer default 0);
    create index if not exists contest_team_contest on contest_team (contest);
    drop index if exists contest_team_user;  -- from an earlier build
    create index if not exists contest_team_entry on contest_team (user, contest);
    create index if not exists contest_team_open on contest_team (ends) where not settled;
    create table if not exists seat (
      contest text, user integer, until integer, paid integer default 0, primary key (contest, user));
  )");
  calls.db.IncludeInMerge({"contest_team", "seat"});
  // In earlier versions, some evening contests began later. Their IDs contain the date. Other contests have
  // much higher numbers there, so they don't change.
  calls.db.Upgrade("evening contests at 18:00 UTC", [](Database& db) {
    db.RunScript(R"(
      update seat set until = min(until, 86400 * substr(contest, instr(contest, '-') + 1) + 18 * 3600);
      update contest_team set ends = min(ends, 86400 * substr(contest, instr(contest, '-') + 1) + 22 * 3600)
        where not settled)");
  });
  for (const ContestKind& kind : kContestKinds) {
    if (!kind.money) continue;
    calls.db.Run(R"(insert into product select ?1, ?2, ?3, ?4, 'contest'
         where not exists (select 1 from product where app_bundle = ?1))",
                 {kind.ProductId(), QString("contest-") + kind.id, kind.name, kind.money});
  }
  calls.AddScheduledTask(UnlockTeams);
  calls.AddScheduledTask(FinishedContests, AwardPrizes);
  calls.AddScheduledTask(ExpiredSeats, ReleaseSeat);
  calls.Get("{remoteContestsDataURL}/season-metas", [](ServerCall&) -> Reply {
    return Json{{{"id", kCurrentSeason}, {"status", "RUNNING"}, {"info", kCurrentSeason}},
                {{"id", kLastSeason}, {"status", "COMPLETED"}, {"info", kLastSeason}}};
  });
  calls.Get("{remoteContestsDataURL}/all-contests", ListContests);
  calls.Get("{remoteContestsDataURL}/my-contests", ListMyContests);
  calls.Get("{remoteContestsDataURL}/contest/:contest/games", [](ServerCall& call) -> Reply {
    return ShowGames(call, FindContest(call, call.PathParameter("contest")));
  });

  calls.Post("{remoteContestseligibleTeamCardsURL}", EligibleCards);
  calls.Post("{remoteContestsDataURL}/team", CreateTeam);
  calls.Put("{remoteContestsDataURL}/team", UpdateTeam);
  calls.Get("{remoteContestsDataURL}/contest/:contest/teams", ListTeams);
  calls.Get("{remoteContestsDataURL}/team/:team", ShowTeam);

  calls.Get("{remoteContestsDataURL}/leaderboard/contest/:contest", LeaderBoard);
  calls.Get("{remoteContestsDataURL}/leaderboard/team/:team/cards", CardPoints);
  calls.Get("{remoteContestsDataURL}/contest/:contest/team/:team/rewards", Rewards);

  calls.Put("{remoteContestsDataURL}/season/:season/reserve", ReserveSeat);
  calls.Delete("{remoteContestsDataURL}/season/:season/unreserve", [](ServerCall& call) -> Reply {
    ReleaseSeat(call, FindSeat(call, FindContest(call, call.PathParameter("season"))));
    return {};
  });
  calls.Put("{remoteContestsDataURL}/season/:season/coin-payment", PayWithCoins);
  calls.Put("{remoteContestsDataURL}/season/:season/iap",
            [secret = calls.secret](ServerCall& call) { return PayWithMoney(call, secret); });
}
