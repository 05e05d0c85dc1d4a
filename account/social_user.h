#pragma once
#include <QString>
#include <memory>

#include "api/models/account.h"

// Who another service says the user is.
struct SNUserInfo {
  QString id, firstName, lastName, email;
  QString authToken;  // proves it to the game server
  QString profilePicURL;
};
// A picture's address may still arrive after the panel was told, so both hold the same one.
using SocialUser = std::shared_ptr<SNUserInfo>;
