#pragma once
#include "gameserver/core/calls.h"

// The home screen: the features that each level unlocks, daily coins, the free pack, the streak, quests,
// achievements and banners.
void AddHome(Calls& calls);

// Call this when a guest signs in to an existing account. If necessary, delays the account's next daily coins
// until the guest's would have been ready. If both have claimed coins in the last 24 hours, returns the
// guest's amount, which the caller must take back; otherwise returns 0.
int MergeDailyCoins(ServerCall& call, int guest);

// Unlocks all features for every user, as if that had happened at this time.
void UnlockAllModules(Database& db, qint64 time);
