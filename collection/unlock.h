#pragma once
#include <vector>

struct NewGroup;

// A locked sub-collection opens once the user has enough of any that it needs.
bool IsUnlockEarned(const NewGroup& locked);
// Asks the server to open it, and tells him when it has.
void Unlock(const NewGroup& locked);
// The same for all of them that are earned: after a refusal not before he has more cards, after silence as
// soon as the list is shown again.
void UnlockEarned(const std::vector<NewGroup>& groups);
