#pragma once
#include <QStringList>

#include "api/models/request_body.h"

// A position on a contest team, and the card that fills it.
struct Position {
  FIELD(QString, card_id)
  FIELD(QString, card_meta_id)
  FIELD(QString, player_position)
  FIELD(QString, player_global_id)
  FIELD(QString, thumb_image_url)
  FIELD(int, team_id)
  FIELD(int, multiplier)
  FIELD(bool, captain)
  FIELD(QString, player_name)
  FIELD(QString, speed)
  FIELD(QString, skill)
  FIELD(QString, power)
  FIELD(QString, power_rank)
  FIELD(QString, strength)
  FIELD(QString, hands)
  FIELD(QString, team_name)
  FIELD(QString, card_serial_number)
  FIELD(QString, card_limit)
  FIELD(QString, image_url)
  FIELD(QString, collection_id)
  FIELD(QString, group_id)
  FIELD(QString, player_first_name)
  FIELD(QString, player_last_name)
  FIELD(QString, added_on)
  FIELD(QString, card_name)
  FIELD(bool, locked)
};

// A team that enters a contest. Empty positions are omitted from the request.
struct CreateTeamBody {
  FIELD(QString, season_id)
  FIELD(QString, contest_id)
  FIELD(QString, user_id)
  FIELD(QString, user_nick_name)
  FIELD(QString, user_image_url)
  FIELD(bool, vip)
  FIELD(std::optional<Position>, point_guard)
  FIELD(std::optional<Position>, shooting_guard)
  FIELD(std::optional<Position>, small_forward)
  FIELD(std::optional<Position>, power_forward)
  FIELD(std::optional<Position>, center)
  FIELD(std::optional<Position>, guard)
  FIELD(std::optional<Position>, forward)
  FIELD(std::optional<Position>, flex1)
  FIELD(std::optional<Position>, flex2)
  FIELD(std::optional<QString>, team_id)  // only set when the user edits a saved team
};

struct TeamBody : CreateTeamBody {
  FIELD(int, team_number)
};

struct CardPoints {
  FIELD(double, pg_points)
  FIELD(double, sg_points)
  FIELD(double, sf_points)
  FIELD(double, pf_points)
  FIELD(double, c_points)
  FIELD(double, g_points)
  FIELD(double, fwd_points)
  FIELD(double, flex1_points)
  FIELD(double, flex2_points)
};

struct ContestTeamDetail {
  FIELD(TeamBody, team)
  FIELD(CardPoints, points)
};

// A row in the list of the user's teams.
struct ContestTeamData {
  FIELD(int, PG)
  FIELD(int, SG)
  FIELD(int, SF)
  FIELD(int, PF)
  FIELD(int, C)
  FIELD(int, G)
  FIELD(int, F)
  FIELD(int, FLEX1)
  FIELD(int, FLEX2)
  FIELD(int, team_number)
  FIELD(QString, team_id)
  FIELD(int, cards_multiplier)
};

struct TeamDataList {
  FIELD(int, total_multiplier)
  FIELD(std::vector<ContestTeamData>, teams)
};

// Requests the cards that can fill one position on a team.
struct ContestFilterBodyAttributes {
  FIELD(int, level)
  FIELD(QString, keyword)
  FIELD(QStringList, albumNames)
  FIELD(QStringList, teams)
  FIELD(QString, collections)
  FIELD(QStringList, collectionIds)
  FIELD(QStringList, groups)
  FIELD(int, sortBy)
  FIELD(int, sortOrder, 1)
  FIELD(bool, is_featured)
  FIELD(bool, is_L_N, true)
  FIELD(int, usr_crds_cnt)
  FIELD(QString, contest_id)
  FIELD(QString, team_position)
  FIELD(int, page)
  FIELD(int, limit)
  FIELD(QString, team_id)
  FIELD(int, remaining_multiplier)
};

struct ContestFilterBody : RequestBody<ContestFilterBodyAttributes> {};
