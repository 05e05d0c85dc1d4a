#pragma once
#include <QMap>

#include "gameserver/core/database.h"

// The games of the simulated basketball league. Contests, card backs, the news and collectors' messages all
// refer to them, so that they agree. Games aren't stored: everything about a game follows from its ID.
struct Game {
  int id, home, away;          // `home` and `away` are the IDs of the teams
  int homePoints, awayPoints;  // the final score, which is never a tie
  qint64 begins, ends;

  int Winner() const { return homePoints > awayPoints ? home : away; }
  int Loser() const { return homePoints > awayPoints ? away : home; }
  int Margin() const { return qAbs(homePoints - awayPoints); }
  double Progress(qint64 now) const { return qBound(0.0, double(now - begins) / double(ends - begins), 1.0); }
  int PointsOf(int team) const { return team == home ? homePoints : awayPoints; }
  int PointsOf(int team, qint64 now) const { return int(PointsOf(team) * Progress(now)); }  // so far
};

// Each team plays once every evening. `kTipOff` is the start of the first game, in seconds after midnight
// UTC, and `kEveningLength` the time until the end of the last one, in seconds.
constexpr qint64 kTipOff = 18 * 3600, kEveningLength = 4 * 3600;

// Returns the games on a date, which is in days since 1970.
QList<Game> GamesOn(Database& db, qint64 date);
Game GameOf(Database& db, int team, qint64 date);
// Returns the games in one round of another series, such as the hourly games. Each team plays once.
QList<Game> GamesInRound(Database& db, qint64 round, qint64 begins, qint64 length);

// The players of one team, who together score all of its points.
class Roster {
 public:
  Roster(Database& db, int team);
  // Returns how many points each player has scored so far, by player ID.
  QMap<int, int> Points(const Game& game, qint64 now) const;
  QMap<int, int> Points(const Game& game) const { return Points(game, game.ends); }
  // Returns all numbers of a player in a game so far, with the names that card backs use.
  Json Statistics(int player, const Game& game, qint64 now) const;
  // Returns the ID of the game's top scorer in this team.
  int TopScorer(const Game& game) const;

 private:
  struct Player {
    int id, skill;
    bool isBig;
  };
  int team_;
  std::vector<Player> players_;
};
