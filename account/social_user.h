#pragma once
#include <QString>
#include <memory>

#include "api/models/account.h"

// What another service says about the user.
struct SNUserInfo {
  QString id, firstName, lastName, email;
  QString authToken;  // proves the user's identity to the game server
  QString profilePicURL;
};
// Shared, because the URL of the picture may arrive after the panel has received everything else.
using SocialUser = std::shared_ptr<SNUserInfo>;
