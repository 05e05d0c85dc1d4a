#pragma once
#include <vector>

struct NewGroup;

// Returns true if the user has enough cards to unlock this sub-collection.
bool CanUnlock(const NewGroup& locked);
// Asks the server to unlock a sub-collection, and notifies the user on success.
void Unlock(const NewGroup& locked);
// Unlocks all sub-collections for which the user has enough cards. If the server refuses, doesn't try again
// until the user has more cards. After a timeout, the next call tries again.
void UnlockWherePossible(const std::vector<NewGroup>& groups);
