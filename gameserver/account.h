#pragma once
#include "gameserver/calls.h"

// Sign-in, registration, the user's record, and all around the account.
void AddAccount(Calls& calls);

// Who holds a session token; 0 for nobody.
int UserOfToken(Database& db, const QByteArray& token);
// A new session of his: "token" and "refreshToken".
Json StartSession(Database& db, int user);

void AddEmailLogin(Database& db, int user, const QString& email, const QString& password);

// Users as the app reads them, each with his relation to who asks. The condition may name u (the user); its
// values start at ?3, for ?1 is who asks and ?2 the time.
Json Users(ServerCall& call, const std::string& condition, const QVariantList& values);
Json UserRecord(ServerCall& call, int user);
