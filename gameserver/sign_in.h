#pragma once
#include "gameserver/calls.h"

// The other services with which one can sign in, each with one user: a page on which he agrees or refuses,
// the tokens that come of it, and what they open.
void AddSignIn(Calls& calls);

// Whether a credential was handed out for this user of a service.
bool IsVouchedFor(Database& db, const QString& service, const QString& user, const QString& credential);
