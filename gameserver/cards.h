#pragma once
#include "gameserver/core/calls.h"

// The card copies that users own. Always use these functions to give, take or lock a card, because they also
// make the app reload the user's collection.
void AddCardTables(Database& db);

// Creates a copy with the next serial number of its design and returns its ID, or 0 if the print run is used
// up. Copies in unopened packs belong to user 0.
int PrintCard(ServerCall& call, const QString& design, int user, int pack = 0);
constexpr int kCaughtOnMap = -1;  // value of `pack` for cards caught in the card hunt
void TransferCard(ServerCall& call, int copy, int user);

// Locks a copy for a "trade", a "bid", an "auction" or a "contest" until UnlockCards() is called with the
// same source. The source is the ID of the trade, the auction or the contest team; for a bid, the ID of its
// trade. Rejects copies that don't belong to `owner`, that are already locked, or that are in the vault.
void LockCard(ServerCall& call, int copy, int owner, const QString& lockType, const QString& source);
void UnlockCards(ServerCall& call, const QString& lockType, const QString& source);

// IDs of copies, or of designs if any copy will do. Copies and designs never share an ID.
using CardIdList = JsonList<int>;

// Returns cards in the format used by trades and auctions, and marks those that the calling user owns.
Json CardsOnOffer(ServerCall& call, const CardIdList& ids);
// Returns a JSON list with the IDs of the designs that match the filter in the request body, or an empty
// string if there is no filter.
QString FilteredDesigns(ServerCall& call);

// Returns copies in the format of the app's card records. The SQL condition can use the aliases c (the copy)
// and d (its design).
Json Copies(ServerCall& call, const std::string& condition, const QVariantList& values);
// Returns one row for each design that a user owns, with the IDs of their copies. The request body and query
// define the filter, order and page.
Reply OwnedCards(ServerCall& call, int owner, bool onlyShowcase = false, bool onlyVault = false);

// Makes the app reload the user's cards.
void MarkCollectionChanged(ServerCall& call, int user);
