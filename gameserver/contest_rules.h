#pragma once
#include <optional>

#include "gameserver/core/calls.h"
#include "gameserver/league/schedule.h"

// The rules of contests: when they take place, which cards a team can have, and how it earns points and
// prizes.

constexpr qint64 kSecondsPerHour = 3600;
// If a contest begins within this many seconds, the next one of the same kind is listed, too.
constexpr qint64 kTimeToJoin = 180;

struct ContestKind {
  const char *id, *name, *entry = "FREE";
  // In seconds: the interval between two contests of this kind, the start of the first game within that
  // interval, and the total duration of the games.
  qint64 every = kSecondsPerDay, kickOff = every < kSecondsPerDay ? 0 : kTipOff, length = kEveningLength;
  int coins = 0;  // entry fee in coins; for real-money entries, the refund if the user doesn't enter a team
  double money = 0;
  int seats = 0, budget;
  int pot;  // the winner's prize in coins; the next two teams get half and a quarter of it
  bool isVip = false, isForTeamFans = false, hasChat = false;
  bool allowsAllSeasons = false;
  const char* banner = "";
  bool IsFree() const { return QString(entry) == "FREE"; }
  // Returns the ID under which the app store sells an entry. Only for contests that cost real money.
  QString ProductId() const { return QString("zkl.contest.") + id; }
};
// "inline", because contests point to their kind: the array must have the same address in all files.
inline constexpr ContestKind kContestKinds[] = {
    {.id = "quick",
     .name = "Fast Break",
     .every = kSecondsPerHour,
     .length = kSecondsPerHour / 4,
     .budget = 15,
     .pot = 200},
    {.id = "daily", .name = "Daily Tip-Off", .budget = 20, .pot = 500, .hasChat = true},
    {.id = "fans", .name = "Fan Cup", .budget = 20, .pot = 500, .isForTeamFans = true},
    {.id = "clash",
     .name = "Coin Clash",
     .entry = "COINS",
     .coins = 200,
     .seats = 24,
     .budget = 25,
     .pot = 800},
    {.id = "velvet", .name = "Velvet Court", .seats = 50, .budget = 30, .pot = 1500, .isVip = true},
    {.id = "gold",
     .name = "Gold Court",
     .entry = "INAPP",
     .coins = 1000,
     .money = 0.99,
     .seats = 20,
     .budget = 30,
     .pot = 3000,
     .banner = "{server}/pictures/banner_court.png"},
    {.id = "pickup",
     .name = "Pickup Game",
     .every = kSecondsPerHour / 6,
     .length = kSecondsPerHour / 12,
     .budget = 15,
     .pot = 100,
     .allowsAllSeasons = true}};

struct LineupSlot {
  const char *key, *name, *points, *fits;
  // Returns whether a player with this position can play here.
  bool Allows(const QString& position) const { return QString(fits).split(' ').contains(position); }
};
constexpr LineupSlot kLineupSlots[] = {{"point_guard", "PG", "pg_points", "PG G G-F"},
                                       {"shooting_guard", "SG", "sg_points", "SG G G-F"},
                                       {"small_forward", "SF", "sf_points", "SF F G-F"},
                                       {"power_forward", "PF", "pf_points", "PF F F-C"},
                                       {"center", "C", "c_points", "C F-C"},
                                       {"guard", "G", "g_points", "PG SG G G-F"},
                                       {"forward", "F", "fwd_points", "SF PF F G-F F-C"},
                                       {"flex1", "FLEX1", "flex1_points", "PG SG SF PF C G F G-F F-C"},
                                       {"flex2", "FLEX2", "flex2_points", "PG SG SF PF C G F G-F F-C"}};

// A single contest. Its ID, such as "fans-20650-3", consists of its kind, `round` and `team`. `round` counts
// the intervals (`ContestKind::every`) since 1970. Only fans of `team` can join, or everybody if it's 0.
struct Contest {
  const ContestKind* kind;
  qint64 round;
  int team = 0;

  QString Id() const {
    const QString id = QString(kind->id) + '-' + QString::number(round);
    return team ? id + '-' + QString::number(team) : id;
  }
  qint64 Begins() const { return round * kind->every + kind->kickOff; }
  qint64 Ends() const { return Begins() + kind->length; }
  const char* Status(qint64 now) const {
    return now < Begins() ? "SCHEDULED" : now < Ends() ? "RUNNING" : "COMPLETED";
  }
  bool NeedsSeat() const { return kind->seats || !kind->IsFree(); }
};

// A row of the table "contest_team": a team that a user has entered in a contest.
struct ContestTeam {
  FIELD(qint64, id)
  FIELD(QString, contest)
  FIELD(int, user)
  FIELD(int, number)       // counts the user's teams in this contest, starting at 1
  FIELD(QString, cards)    // JSON object with the IDs of the copies, by position
  FIELD(QString, captain)  // position of the card whose points count double
  FIELD(int, multiplier)   // sum of the cards' multipliers
  FIELD(qint64, ends)      // when the contest ends, in seconds since 1970
  FIELD(bool, settled)     // the prizes have been awarded
};

struct RankedTeam : ContestTeam {
  FIELD(qint64, points)
  FIELD(int, rank)
};

Contest NextContest(const ContestKind& kind, qint64 now, int team);
// Returns the contest with this ID, or nothing if there is none. Saved games can contain teams in contests
// that no longer exist.
std::optional<Contest> ContestWithId(ServerCall& call, const QString& id);
Contest FindContest(ServerCall& call, const QString& id);

Json ShowGames(ServerCall& call, const Contest& contest);
// Returns the cards of one team with their positions and points. If `team` is 0, returns the cards of all
// teams in the contest.
Json ScoredCards(ServerCall& call, const Contest& contest, qint64 team = 0);
// Returns all teams of a contest, best first. If points are equal, users come before collectors (simulated
// users).
std::vector<RankedTeam> Standings(ServerCall& call, const Contest& contest);
RankedTeam FindStanding(ServerCall& call, const Contest& contest, qint64 team);
Json ShowStanding(ServerCall& call, const RankedTeam& team);

// Returns the prizes by rank. There are always fewer prizes than entries. Contests for one team's fans have
// only two or three entries, so only the winner gets a prize.
Json Prizes(ServerCall& call, const ContestKind& kind);
Json PrizeOf(ServerCall& call, const ContestKind& kind, qint64 rank);
