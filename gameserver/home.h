#pragma once
#include "gameserver/calls.h"

// The home screen: levels and modules, daily coins, the free pack, the streak, quests, achievements, banners.
void AddHome(Calls& calls);

// Something a user did. Counts for his quests and achievements and earns him XP: so much. The activities bear
// the names of the quests: "pack", "box", "open_trade_complete", "pack_battle", "contest_free_count",
// "card_hunter", "mystery_box_count", "spin_wheel", "auction_create" …
int Count(ServerCall& call, int user, const QString& activity, int times = 1);
int DoneToday(ServerCall& call, int user, const QString& activity);

// A guest joins the user's account, which then waits for its next daily coins as long as either. Says how
// many the guest has had that the account has had, too.
int JoinDailyCoins(ServerCall& call, int guest);

// The user's counters, as his record and some replies carry them.
Json ScoreOf(ServerCall& call, int user);
