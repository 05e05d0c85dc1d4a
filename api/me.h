#pragma once
#include <optional>

#include "api/models/sign_in.h"
#include "api/models/user.h"

// Returns the session that is saved on this device, if any.
std::optional<TokenModel> MySession();

// Returns the signed-in user's record, as last received from the server and updated by the app since then.
// The record is blank if there is none yet.
UserDetailsResponseModel& Me();
// Returns the signed-in user's record, or nullopt if it hasn't been loaded yet.
std::optional<UserDetailsResponseModel>& MyRecord();
