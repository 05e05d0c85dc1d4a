#pragma once
#include "gameserver/calls.h"

// Contests: teams of own cards that score on the league's games. Each kind of contest has its rounds by the
// clock: teams are taken until the first game begins, then the games are played, then the prizes are given.
void AddContests(Calls& calls);

// How his team's fans have done lately who has been here for a while, back to the day on which he won.
void RememberContests(ServerCall& call);
