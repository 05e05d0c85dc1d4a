#include "gameserver/contest_rules.h"

Contest NextContest(const ContestKind& kind, qint64 now, int team) {
  return {&kind, (now - kind.kickOff) / kind.every + 1, kind.isForTeamFans ? team : 0};
}

std::optional<Contest> ContestWithId(ServerCall& call, const QString& id) {
  const QStringList parts = id.split('-');
  for (const ContestKind& kind : kContestKinds) {
    if (parts[0] != kind.id || parts.size() != (kind.isForTeamFans ? 3 : 2)) continue;
    const Contest contest = {&kind, parts[1].toLongLong(), parts.value(2).toInt()};
    if (contest.Id() == id && contest.round > 0 &&
        contest.round <= NextContest(kind, call.now + kTimeToJoin, 0).round)
      return contest;
  }
  return {};
}

Contest FindContest(ServerCall& call, const QString& id) {
  const std::optional<Contest> contest = ContestWithId(call, id);
  if (!contest) Refuse("Contest not found.", 404);
  return *contest;
}

// ---- Games and points

namespace {

// Returns a contest's games. All evening contests have the same ones.
QList<Game> GamesOf(ServerCall& call, const Contest& contest) {
  return GamesInRound(call.db, contest.round, contest.Begins(), contest.kind->length);
}

// Returns how many points each player has scored so far, by player ID.
QMap<int, int> PointsOfPlayers(ServerCall& call, const Contest& contest) {
  QMap<int, int> points;
  for (const Game& game : GamesOf(call, contest)) {
    for (const int team : {game.home, game.away}) points.insert(Roster(call.db, team).Points(game, call.now));
  }
  return points;
}

}  // namespace

Json ShowGames(ServerCall& call, const Contest& contest) {
  Json list = Json::array();
  for (const Game& game : GamesOf(call, contest)) {
    const auto name = [&](int team) {
      return call.db.Text("select city || ' ' || name from team where id = ?", {team});
    };
    list.push_back({{"match_id", game.id},
                    {"home_team_id", game.home},
                    {"away_team_id", game.away},
                    {"home_team_name", name(game.home)},
                    {"away_team_name", name(game.away)},
                    {"home_team_points", game.PointsOf(game.home, call.now)},
                    {"away_team_points", game.PointsOf(game.away, call.now)},
                    {"match_date", game.begins * 1000},
                    {"game_status", call.now < game.begins ? "scheduled"
                                    : call.now < game.ends ? "inprogress"
                                                           : "closed"}});
  }
  return list;
}

Json ScoredCards(ServerCall& call, const Contest& contest, qint64 team) {
  const QMap<int, int> points = PointsOfPlayers(call, contest);
  Json cards = call.db.Rows(
      R"(select t.id as team, j.key as place, c.id || '' as card_id, c.serial as card_serial_number,
           j.key = t.captain as "captain?", d.card_name as player_name, d.*
         from contest_team t, json_each(t.cards) j join copy c on c.id = j.value
         join design d on d.card_meta_id = c.card_meta_id
         where t.contest = ? and ? in (0, t.id))",
      {contest.Id(), team});
  for (Json& card : cards) {
    card["points"] = points[int(Number(card, "player_global_id"))] * Number(card, "multiplier") *
                     (Number(card, "captain") ? 2 : 1);
  }
  return cards;
}

std::vector<RankedTeam> Standings(ServerCall& call, const Contest& contest) {
  QMap<qint64, qint64> points;
  for (const Json& card : ScoredCards(call, contest)) points[Number(card, "team")] += Number(card, "points");
  auto teams = call.db.All<RankedTeam>(
      R"(select t.* from contest_team t join user u on u.id = t.user where contest = ?
           order by user in collector, t.id)",
      {contest.Id()});
  for (RankedTeam& team : teams) team.points = points[team.id];
  std::ranges::stable_sort(teams, std::greater(), &RankedTeam::points);
  for (size_t i = 0; i < teams.size(); ++i) teams[i].rank = int(i) + 1;
  return teams;
}

RankedTeam FindStanding(ServerCall& call, const Contest& contest, qint64 team) {
  for (const RankedTeam& standing : Standings(call, contest)) {
    if (standing.id == team) return standing;
  }
  Refuse("Team not found.", 404);
}

Json ShowStanding(ServerCall& call, const RankedTeam& team) {
  return call.db.Row(
      R"(select ?1 as id, id || '' as user_id, ?2 as season_id, ?2 as contest_id, nick_name as user_nick_name,
           profile_picture as user_image_url, ?1 || '' as u_team_id, ?3 as team_number, ?4 as points, ?5 as rank
         from user where id = ?6)",
      {team.id, team.contest, team.number, team.points, team.rank, team.user});
}

// ---- Prizes

Json Prizes(ServerCall& call, const ContestKind& kind) {
  const auto coins = [&](int count) {
    return Json{{"type", "coins"}, {"count", count}, {"value", count}, {"desc", "Coins"}, {"img_url", ""}};
  };
  Json prizes = Json::array();
  for (int rank = 1; rank <= (kind.isForTeamFans ? 1 : 3); ++rank) {
    prizes.push_back(
        {{"rank_from", rank}, {"rank_to", rank}, {"rewards", Json::array({coins(kind.pot >> (rank - 1))})}});
  }
  if (kind.every < kSecondsPerDay) return prizes;
  const QString pack =
      call.db.Text("select _id from pack_offer where pack_name = 'Rim Royalty' order by store_order limit 1");
  prizes[0]["rewards"].push_back({{"type", "packs"},
                                  {"count", 1},
                                  {"value", 1},
                                  {"meta_id", pack},
                                  {"desc", "Rim Royalty"},
                                  {"img_url", "{server}/pictures/pack_" + pack + "_small.png"}});
  return prizes;
}

Json PrizeOf(ServerCall& call, const ContestKind& kind, qint64 rank) {
  for (const Json& row : Prizes(call, kind)) {
    if (rank >= Number(row, "rank_from") && rank <= Number(row, "rank_to")) return row["rewards"];
  }
  return Json::array();
}
