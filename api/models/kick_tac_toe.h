#pragma once
#include "api/models/request_body.h"
#include "api/models/reward.h"

struct KickTacToeKick {
  FIELD(int, kick_num)
  FIELD(bool, is_goal)
};

// The state of the basketball mini-game: the user's shots, the rewards and the time of the next free game.
struct KickTacToeData {
  FIELD(QString, _id)
  FIELD(QString, u_id)
  FIELD(QString, game_id)
  FIELD(int, entry_fee)
  FIELD(bool, is_free_game)
  FIELD(qint64, next_free_game)  // milliseconds since 1970
  FIELD(std::vector<KickTacToeKick>, kicks)
  FIELD(bool, claimed)
  FIELD(bool, enabled)
  FIELD(std::vector<QuestReward>, rewards)
  FIELD(bool, paid)
  FIELD(int, c_goals_count)
  FIELD(int, timer)
  FIELD(int, game_timer)
};

struct UpdateKickTacToeBodyAttributes {
  FIELD(QString, u_game_id)
  FIELD(bool, is_goal)
  FIELD(int, timer)
};

struct UpdateKickTacToeBody : RequestBody<UpdateKickTacToeBodyAttributes> {};

// The reward for a made shot.
struct UpdateKickData {
  FIELD(QString, type)
  FIELD(int, count)
  FIELD(int, streak_no)
  FIELD(int, kick_num)
};
