#pragma once
#include "gameserver/calls.h"

// Signing in, registering, the user record and everything else about accounts.
void AddAccount(Calls& calls);

// Returns the user of a session token, or 0.
int UserOfToken(Database& db, const QByteArray& token);
// Starts a session and returns its "token" and "refreshToken".
Json StartSession(Database& db, int user);

void AddEmailLogin(Database& db, int user, const QString& email, const QString& password);

// Returns users in the format of the app's user records, with their relation to the calling user. The SQL
// condition can use the alias u for the user. Its own parameters start at ?3, because ?1 is the calling user
// and ?2 the current time.
Json Users(ServerCall& call, const std::string& condition, const QVariantList& values);
Json UserRecord(ServerCall& call, int user);
