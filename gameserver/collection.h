#pragma once
#include "gameserver/core/calls.h"

// Albums, collections and wishlists, and the user's cards, vault, showcase and unopened packs.
void AddCollection(Calls& calls);

// Lets a user claim the rewards of their complete sub-collections even after giving away some of the cards.
// Call this before the first card of a trade or sale changes hands.
void KeepRewards(ServerCall& call, int user);

// Creates the rewards for completing sub-collections, unless they already exist. Some have a deadline or a
// start date, relative to the current time.
void CreateCompletionRewards(Database& db);
