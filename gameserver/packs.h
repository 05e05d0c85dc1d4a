#pragma once
#include "gameserver/core/calls.h"

// Packs and boxes, the cards in them, and who owns them. A pack's cards are chosen when a user gets the pack,
// but belong to the user only after it has been opened.
void AddPackTables(Database& db);

// How a pack's cards are chosen. All packs contain at least the rare cards that the store guarantees.
enum class PackCards {
  Random,
  Welcome,  // at least one rare card, and a player from the user's favorite team
  Weak,     // mostly the weakest cards
};

// Adds an unopened pack to a user's inventory and returns its ID. If the pack prefers cards that the user
// doesn't have yet, it starts with those from `groups`, a JSON list of sub-collections.
int AddPack(ServerCall& call, int user, const QString& offer, PackCards choice = PackCards::Random,
            const QString& groups = "[]");
// Replaces base cards with rare ones in unopened packs that have fewer rare cards than their description
// promises, because an older version sold them.
void AddMissingRares(ServerCall& call);
// Adds the packs of a box to a user's inventory and returns their IDs.
QList<int> AddBox(ServerCall& call, int user, const QString& box);

// Opens one of the calling user's packs and returns its cards, which now belong to the user.
Json OpenPack(ServerCall& call, int pack);
// Returns the cards in a pack, even if it isn't open yet.
Json CardsInPack(ServerCall& call, int pack);

// Returns the user's unopened packs of a type such as "pack_wars", newest first. An empty type means all
// packs except those for battles. If `before` isn't 0, only returns packs from before that Unix time.
Json UnopenedPacks(ServerCall& call, const QString& type, qint64 before, int limit);
// Returns the store's data about a pack. `offer` is the pack's ID in the store. `pack` is the ID of a pack
// that a user owns, and is included in the result unless it is 0. SQL queries can use the view pack_info
// instead.
Json PackInfo(ServerCall& call, const QString& offer, int pack = 0);
