#pragma once
#include <optional>

#include "api/models/sign_in.h"
#include "api/models/user.h"

// The session that this device keeps.
std::optional<TokenModel> MySession();

// The signed-in user's record: as the server last sent it, with what the app has counted since. A blank one
// while there is none.
UserDetailsResponseModel& Me();
// The same where it matters whether there is one: none until it was first fetched.
std::optional<UserDetailsResponseModel>& MyRecord();
