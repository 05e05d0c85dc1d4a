#pragma once
#include "gameserver/core/calls.h"

// The home screen: levels and the features they unlock, daily coins, the free pack, the streak, quests,
// achievements and banners.
void AddHome(Calls& calls);

// Counts a user's activity toward their quests and achievements, and awards XP for it. Returns the XP
// awarded. Activities have the same names as in the quests: "pack", "box", "open_trade_complete",
// "pack_battle", "contest_free_count", "card_hunter", "mystery_box_count", "spin_wheel", "auction_create" …
int RecordActivity(ServerCall& call, int user, const QString& activity, int times = 1);
int DoneToday(ServerCall& call, int user, const QString& activity);

// Call this when a guest signs in to an existing account. If necessary, delays the account's next daily coins
// until the guest's would have been ready. If both have claimed coins in the last 24 hours, returns the
// guest's amount, which the caller must take back; otherwise returns 0.
int MergeDailyCoins(ServerCall& call, int guest);

// Unlocks all activities for every user, as if that had happened at this time.
void UnlockAllModules(Database& db, qint64 time);
