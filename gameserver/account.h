#pragma once
#include "gameserver/core/calls.h"

// Adds the calls for accounts: sign-in and sign-up, user records, promo codes, support tickets and account
// deletion.
void AddAccount(Calls& calls);

// Returns the ID of the user to whom a session token belongs, or 0 if the token isn't valid.
int UserOfToken(Database& db, const QByteArray& token);
// Starts a session and returns its "token" and "refreshToken".
Json StartSession(Database& db, int user);

void AddEmailLogin(Database& db, int user, const QString& email, const QString& password);

// Returns all active users who match `condition` as user records for the app, including their relationship to
// the calling user. In this SQL condition, `u` is the user, ?1 the calling user's ID, ?2 the current time,
// and ?3 the first of `values`.
Json Users(ServerCall& call, const std::string& condition, const QVariantList& values);
Json UserRecord(ServerCall& call, int user);

// Coins for a user who invites a friend (kReferralCoins) and for that friend (kInvitedCoins). Both get them
// if the friend's first purchase costs at least `kReferralPrice` dollars.
constexpr double kReferralPrice = 4.99;
constexpr int kReferralCoins = 2500, kInvitedCoins = 1000;
