#pragma once
#include <optional>

#include "api/models/sign_in.h"
#include "api/models/user.h"

// Returns the session that is saved on this device, if any.
std::optional<TokenModel> MySession();

// Returns the signed-in user's record: the server's latest version, plus changes that the app has made since.
// The record is blank until it has been loaded.
UserDetailsResponseModel& Me();
// Returns the signed-in user's record, or nullopt if it hasn't been loaded yet.
std::optional<UserDetailsResponseModel>& MyRecord();
