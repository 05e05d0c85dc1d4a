#pragma once
#include "gameserver/calls.h"

// Albums, collections, the user's cards, his wishlist, vault and showcase, and his unopened packs.
void AddCollection(Calls& calls);
