#pragma once
#include <QString>
#include <memory>

#include "api/models/account.h"

// The user's profile on another service, such as Google.
struct SNUserInfo {
  QString id, firstName, lastName, email;
  QString authToken;  // proves the user's identity to the game server
  QString profilePicURL;
};
// Shared, because the picture's URL may arrive after the panel has received the rest of the profile.
using SocialUser = std::shared_ptr<SNUserInfo>;
