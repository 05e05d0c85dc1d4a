#pragma once
#include "gameserver/core/calls.h"

// The home screen: the features that each level unlocks, daily coins, the free pack, the streak, quests,
// achievements and banners.
void AddHome(Calls& calls);

// How long users wait for the next daily gift, such as coins or a free spin, in seconds. This is less than a
// day, so that someone who plays every evening gets it each time, even if they are a bit earlier.
constexpr int kDailyWait = 20 * 3600;

// Call this when a guest signs in to an existing account. If necessary, delays the account's next daily coins
// until the guest's would have been ready. If neither's next coins are ready yet, returns the guest's latest
// amount, which the caller must take back; otherwise returns 0.
int MergeDailyCoins(ServerCall& call, int guest);

// Unlocks all features for every user, as if that had happened at this time.
void UnlockAllModules(Database& db, qint64 time);
