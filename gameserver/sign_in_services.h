#pragma once
#include "gameserver/core/calls.h"

// Simulates the external services that users can sign in with. Each has one user, a consent page, and
// endpoints for tokens and the user's profile.
void AddSignIn(Calls& calls);

// Returns whether a service issued this credential for this user.
bool IsCredentialValid(Database& db, const QString& service, const QString& user, const QString& credential);
