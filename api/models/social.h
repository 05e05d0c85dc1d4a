#pragma once
#include "api/models/user.h"

// One page of users, and the total number of users.
struct UserCountResponseModel {
  FIELD(std::vector<UserDetailsResponseModel>, list)
  FIELD(int, count)
};

struct BlockedUserDetails {
  FIELD(QString, user_id)
  FIELD(QString, nick_name)
  FIELD(QString, profile_picture)
};

struct BlockedUserResponseData {
  FIELD(int, count)
  FIELD(std::vector<BlockedUserDetails>, list)
};
