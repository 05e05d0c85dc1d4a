#pragma once
#include "gameserver/calls.h"

// Sign-in, registration, the user's record, and all around the account.
void AddAccount(Calls& calls);

// Who holds a session token; 0 for nobody.
int UserOfToken(Database& db, const QByteArray& token);

// A user as the app reads him. The viewer sees his relation to him; only the user himself sees everything.
Json UserRecord(Call& call, int user);
