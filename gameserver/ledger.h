#pragma once
#include "gameserver/calls.h"

// What a user owns besides his cards. Every balance is changed here and nowhere else; only the league's own
// collectors begin with theirs (people.cpp).

// Who gets what a user is owed: the account that he has joined since as a guest, or he himself.
int Payee(ServerCall& call, int user);

// Takes coins, or refuses when there are too few.
void Pay(ServerCall& call, int coins);
// Takes "coins", "hard_covers", "sleeves" or "free_spin"; when there are too few it takes none, and says so.
bool Take(ServerCall& call, const QString& type, int count);
// Takes as much of a gift as is left of it: any of these, or "vip".
void TakeBack(ServerCall& call, int user, const QString& type, int count);
// Gives a reward of any kind: "xp", "coins", "vip" (hours), "hard_covers", "sleeves", "free_spin", and
// "packs" or "boxes" with the id of what is in the store.
void Give(ServerCall& call, int user, const QString& type, int count, const QString& item = {});

// Rewards as the lists of the app hold them: {"type", "count", "meta_id"} each.
void GiveAll(ServerCall& call, int user, const Json& rewards);

// Coins from advertisements wait until they are claimed, those for films apart. False: there are none.
void KeepEarned(ServerCall& call, int user, int coins, bool isForFilm);
bool ClaimEarned(ServerCall& call);

// All that a guest has becomes the user's.
void Inherit(ServerCall& call, int guest);

bool IsVip(ServerCall& call);

// XP that a level starts with; the levels of the league end at 50.
int LevelStart(int level);
constexpr int lastLevel = 50;

// What auctions cost, in coins and in per cent, and how many somebody may list a day who is no VIP.
constexpr int listingFee = 20, featureFee = 100, saleFeePercent = 5, noBidRefundPercent = 50,
              auctionsPerDay = 5;
