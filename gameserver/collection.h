#pragma once
#include "gameserver/core/calls.h"

// Albums, collections and wishlists, and the user's cards, vault, showcase and unopened packs.
void AddCollection(Calls& calls);

// Creates the rewards for completing sub-collections, unless they already exist. Some have a deadline or a
// start date, relative to the current time.
void CreateCompletionRewards(Database& db);
