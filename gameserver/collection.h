#pragma once
#include "gameserver/calls.h"

// Albums, collections, the user's cards, his wishlist, vault and showcase, and his unopened packs.
void AddCollection(Calls& calls);

// What complete sub-collections earn. Some of it ends or begins on a date, counted from now.
void PromiseRewards(Database& db);
