#include "gameserver/league/schedule.h"

#include <algorithm>

#include "engine/dice.h"
#include "gameserver/core/calls.h"

namespace {

// Returns the winning margins of a round's games. There is always a close game, a blowout, and everything in
// between, so that one of the games fits the story in the news.
QList<int> WinningMargins(qint64 round) {
  Dice dice{quint64(round)};
  QList<int> margins;
  for (const auto& [least, most] : {std::pair(1, 2), {3, 5}, {6, 8}, {9, 12}, {13, 17}, {18, 23}, {24, 30}}) {
    const int place = dice.Roll(int(margins.size()) + 1);
    margins.insert(place, dice.Between(least, most));
  }
  return margins;
}

}  // namespace

// Pairs the teams in a round-robin: one team stays in place, and the others rotate around it. So each team
// plays all others before a rematch.
QList<Game> GamesInRound(Database& db, qint64 round, qint64 begins, qint64 length) {
  const int teams = int(db.Number("select count(*) from team")), circle = teams - 1, count = teams / 2;
  // The remainder is never negative, even if the device's clock was reset to 1970.
  const auto remainder = [](qint64 value, int divisor) { return int((value % divisor + divisor) % divisor); };
  const auto teamAt = [&](qint64 place) { return remainder(place, circle) + 1; };
  const QList<int> margins = WinningMargins(round);
  QList<Game> games;
  for (int i = 0; i < count; ++i) {
    const int distance = remainder(round + i, count);
    Game game{.id = int(round * 100) + i,
              .home = teamAt(round + distance),
              .away = distance ? teamAt(round - distance) : teams,
              .begins = begins + i * length / 2 / count};
    game.ends = game.begins + length / 2;
    // In a rematch, the other team plays at home.
    if ((distance ? distance + round / circle : round) % 2) std::swap(game.home, game.away);
    Dice dice{quint64(game.id)};
    const int lower = dice.Between(84, 112), higher = lower + margins[i % margins.size()];
    const bool isHomeWin = dice.Roll(100) < 55;
    game.homePoints = isHomeWin ? higher : lower;
    game.awayPoints = isHomeWin ? lower : higher;
    games << game;
  }
  return games;
}

QList<Game> GamesOn(Database& db, qint64 date) {
  return GamesInRound(db, date, date * kSecondsPerDay + kTipOff, kEveningLength);
}

Game GameOf(Database& db, int team, qint64 date) {
  const QList<Game> games = GamesOn(db, date);
  return *std::ranges::find_if(games,
                               [&](const Game& game) { return game.home == team || game.away == team; });
}

Roster::Roster(Database& db, int team) : team_(team) {
  for (const Json& row : db.Rows("select id, skill, position in ('C', 'PF', 'F', 'F-C') as big from player "
                                 "where team = ? order by id",
                                 {team}))
    players_.push_back({int(Number(row, "id")), int(Number(row, "skill")), Number(row, "big") != 0});
}

QMap<int, int> Roster::Points(const Game& game, qint64 now) const {
  Dice dice(quint64(game.id) * 100 + quint64(team_));
  // Cumulative chances to score a point. They depend on the players' skills and on their form that day.
  std::vector<int> chances;
  int sum = 0;
  QMap<int, int> points;
  for (const Player& player : players_) {
    const int strength = player.skill - 40;
    chances.push_back(sum += strength * strength * dice.Between(20, 200));
    points[player.id] = 0;
  }
  for (int i = game.PointsOf(team_, now); i > 0; --i) {
    const auto scorer = std::ranges::upper_bound(chances, dice.Roll(sum)) - chances.begin();
    ++points[players_[size_t(scorer)].id];
  }
  return points;
}

Json Roster::Statistics(int player, const Game& game, qint64 now) const {
  const Player& athlete = *std::ranges::find(players_, player, &Player::id);
  Dice dice(quint64(game.id) * 1000 + quint64(player));
  const auto vary = [&](double average) { return average * dice.Between(40, 160) / 100; };
  const auto count = [&](double average) { return int(vary(average) * game.Progress(now)); };
  const double skill = athlete.skill;
  const int points = Points(game, now)[player], baskets = points / 2;
  const int shots = qRound(100 * baskets / (34 + vary(skill / 6)));
  return {{"points", points},
          {"rebounds", count(skill / (athlete.isBig ? 8 : 18))},
          {"assists", count(skill / (athlete.isBig ? 30 : 12))},
          {"fgc", shots ? 100 * baskets / shots : 0},
          {"blocks", count(skill / (athlete.isBig ? 40 : 100))},
          {"steals", count(skill / 50)}};
}

int Roster::TopScorer(const Game& game) const {
  const QMap<int, int> points = Points(game);
  return std::max_element(points.begin(), points.end()).key();
}
