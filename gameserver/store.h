#pragma once
#include "gameserver/calls.h"

// What can be bought, with coins or with money, and the packs that come of it.
void AddStore(Calls& calls);

// Puts an unopened pack into a user's inventory. Its cards are drawn now and are his once he opens it.
int AddPack(Call& call, int user, const QString& offer);
// A box is the packs in it; says which.
QList<int> AddBox(Call& call, int user, const QString& box);

// The cards of an own pack, which from here on belong to the user.
Json OpenPack(Call& call, int pack);
// The cards in a pack, opened or not.
Json CardsInPack(Call& call, int pack);

// Unopened packs of one kind ("pack_wars"), or all that aren't meant for battles.
Json UnopenedPacks(Call& call, const QString& type, qint64 before, int limit);
// A pack as the store shows it; with an owned pack's id also that pack.
Json PackInfo(Call& call, const QString& offer, int pack = 0);
