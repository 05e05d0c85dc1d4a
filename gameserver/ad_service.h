#pragma once
#include "gameserver/calls.h"

// Who pays players for offers and films: the ads that there are today, and what was earned with them, which
// only counts under the service's seal. The user claims his coins in the store.
void AddAdService(Calls& calls);
