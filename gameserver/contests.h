#pragma once
#include "gameserver/core/calls.h"

// Contests: users enter teams of their own cards, which score points in the league's games. Each kind of
// contest repeats on a fixed schedule. Users can enter until the first game begins, and get their prizes
// after the last one.
void AddContests(Calls& calls);

// Fills the demo account's contest history with past Fan Cups, going back until there is one in which the
// user won a prize.
void AddContestHistory(ServerCall& call);
