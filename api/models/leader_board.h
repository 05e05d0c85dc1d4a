#pragma once
#include "api/record.h"

// A team on a contest's leaderboard.
struct OtherUser {
  FIELD(QString, user_id)
  FIELD(QString, season_id)
  FIELD(QString, contest_id)
  FIELD(QString, user_nick_name)
  FIELD(QString, user_image_url)
  FIELD(double, points)
  FIELD(int, rank)
  FIELD(QString, u_team_id)
  FIELD(int, team_number)
};

struct UserPoints : OtherUser {};

struct LeaderBoardData {
  FIELD(std::vector<OtherUser>, other_users)
  FIELD(std::vector<OtherUser>, current_user)  // the user's own teams
};

struct CardsPoint {
  FIELD(QString, card_id)
  FIELD(double, points)
  FIELD(QString, thumb_image_url)
  FIELD(QString, player_name)
  FIELD(QString, player_position)
  FIELD(int, team_id)
  FIELD(int, speed)
  FIELD(int, skill)
  FIELD(int, power)
  FIELD(int, strength)
  FIELD(int, hands)
  FIELD(int, power_rank)
  FIELD(int, multiplier)
  FIELD(QString, image_url)
  FIELD(bool, captain)
};

struct CardWiseDetail {
  FIELD(UserPoints, user_points)
  FIELD(std::vector<CardsPoint>, cards_points)
};
