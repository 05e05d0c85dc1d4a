#pragma once
#include "gameserver/calls.h"

// Packs and boxes, the cards in them, and who owns them. The cards are chosen when a user gets a pack, but
// belong to the user only once the pack is open.
void AddPackTables(Database& db);

// How the cards of a pack are chosen. Each option includes the rare cards that the store guarantees.
enum class PackCards {
  Random,
  Welcome,  // at least one rare card, and a player of the user's favorite team
  Weak,     // mostly the weakest cards
};

// Adds an unopened pack to a user's inventory and returns its id.
int AddPack(ServerCall& call, int user, const QString& offer, PackCards choice = PackCards::Random);
// Adds the packs of a box to a user's inventory and returns their ids.
QList<int> AddBox(ServerCall& call, int user, const QString& box);

// Opens a pack of the calling user and returns its cards, which now belong to them.
Json OpenPack(ServerCall& call, int pack);
// Returns the cards in a pack, even if it isn't open yet.
Json CardsInPack(ServerCall& call, int pack);

// Returns the user's unopened packs of a type such as "pack_wars", newest first. An empty type means all
// packs except those for battles. Only returns packs from before the Unix time `before`, unless it is 0.
Json UnopenedPacks(ServerCall& call, const QString& type, qint64 before, int limit);
// Returns a pack as the store shows it. If `pack` isn't 0, it is the id of an owned pack and is added to the
// result. SQL queries can use the view pack_info instead.
Json PackInfo(ServerCall& call, const QString& offer, int pack = 0);
