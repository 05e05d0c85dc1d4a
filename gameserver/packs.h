#pragma once
#include "gameserver/calls.h"

// Packs and boxes: what is in them, and who has them. The cards of a pack are drawn when somebody gets it and
// are his once he opens it.
void AddPackTables(Database& db);

// How the cards of a pack are drawn. Each way keeps what the offer promises.
enum class PackCards {
  Random,
  Welcome,  // at least one rare card, and a player of the user's team
  Weak,     // hardly anything but the weakest cards
};

// Puts an unopened pack into a user's inventory.
int AddPack(ServerCall& call, int user, const QString& offer, PackCards choice = PackCards::Random);
// A box is the packs in it; says which.
QList<int> AddBox(ServerCall& call, int user, const QString& box);

// The cards of an own pack, which from here on belong to the user.
Json OpenPack(ServerCall& call, int pack);
// The cards in a pack, opened or not.
Json CardsInPack(ServerCall& call, int pack);

// Unopened packs of one type ("pack_wars"), or all that aren't meant for battles.
Json UnopenedPacks(ServerCall& call, const QString& type, qint64 before, int limit);
// A pack as the store shows it; with an owned pack's id also that pack. In SQL it is the view pack_info.
Json PackInfo(ServerCall& call, const QString& offer, int pack = 0);
