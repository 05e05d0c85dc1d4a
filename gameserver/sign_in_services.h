#pragma once
#include "gameserver/core/calls.h"

// Simulates the external services that users can sign in with. Each has one user, a consent page, and
// endpoints for tokens and the user's profile.
void AddSignInServices(Calls& calls);

// Returns whether a provider issued this credential for this user.
bool IsCredentialValid(Database& db, const QString& provider, const QString& user, const QString& credential);
