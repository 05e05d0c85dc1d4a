#pragma once
#include "gameserver/calls.h"

// The copies that people own. Whoever gives, takes or locks a card does it here, so that the app always
// learns that its collection has changed.
void AddCardTables(Database& db);

// A new copy with the next serial number. One that lies in an unopened pack belongs to nobody yet (user 0).
// Says 0 when the print run of the design is used up.
int PrintCard(ServerCall& call, const QString& design, int user, int pack = 0);
constexpr int caughtOnMap = -1;  // in place of a pack
void HandOver(ServerCall& call, int copy, int user);

// Holds a copy for a "trade", a "bid", an "auction" or a "contest" until the same source lets go of it; that
// of a bid is the trade that it is for. Refuses what isn't the user's own, is held already, or lies in his
// vault.
void LockCard(ServerCall& call, int copy, const QString& under, const QString& source);
void UnlockCards(ServerCall& call, const QString& under, const QString& source);

// Copies and designs (they never share an id) as a trade or an auction shows them: marked when the user has
// none.
Json CardsOnOffer(ServerCall& call, const QString& ids);
// The designs that the filter in the body lets through, as a JSON list; empty when it lets everything
// through.
QString FilteredDesigns(ServerCall& call);

// Cards as the app reads them, one row for each copy. The condition may name c (the copy) and d (its design).
Json Copies(ServerCall& call, const std::string& condition, const QVariantList& values);
// One row for each design that a user owns, with his copies of it; filtered, sorted and paged as the request
// says.
Reply OwnedCards(ServerCall& call, int owner, bool onlyShowcase = false, bool onlyVault = false);

// Tells the app that what a user owns has changed.
void Touch(ServerCall& call, int user);
