#pragma once
#include "gameserver/calls.h"

// Adds the calls for accounts: sign-in and sign-up, user records, promo codes, support tickets and account
// deletion.
void AddAccount(Calls& calls);

// Returns the ID of the user to whom a session token belongs, or 0 if the token isn't valid.
int UserOfToken(Database& db, const QByteArray& token);
// Starts a session and returns its "token" and "refreshToken".
Json StartSession(Database& db, int user);

void AddEmailLogin(Database& db, int user, const QString& email, const QString& password);

// Returns users in the format of the app's user records, with their relation to the calling user. The SQL
// condition can refer to the user as u. Its own parameters start at ?3, because ?1 is the calling user and ?2
// the current time.
Json Users(ServerCall& call, const std::string& condition, const QVariantList& values);
Json UserRecord(ServerCall& call, int user);
