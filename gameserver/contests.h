#pragma once
#include "gameserver/calls.h"

// Contests: teams of own cards that score on the league's games. Each kind of contest has its rounds by the
// clock: teams are taken until the first game begins, then the games are played, then the prizes are given.
void AddContests(Calls& calls);

// The last contests of somebody who has been here for a while, back to one that he has won something in.
void RememberContests(ServerCall& call);
