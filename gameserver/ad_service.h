#pragma once
#include "gameserver/core/calls.h"

// A simulated ad network that pays users coins for completing offers and watching videos. It serves the day's
// ads and accepts signed reports of completed ones. Users claim their coins in the store.
void AddAdService(Calls& calls);
