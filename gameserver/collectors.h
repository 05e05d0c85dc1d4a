#pragma once
#include "gameserver/cards.h"

// Runs a call as if `user` had made it at the given time. If the call is refused, undoes its changes and
// returns false. The server uses this to simulate collectors (the users without a login): before each real
// call, it runs the calls that collectors would have made since the last one.
bool ActAs(ServerCall& call, qint64 user, qint64 time, const Calls::Action& action,
           const Json& attributes = {}, const QMap<QString, QString>& pathParameters = {});

// Returns what cards are worth to a collector, in base cards: the sum of their squared multipliers.
int ValueInBaseCards(ServerCall& call, const CardIdList& ids);

// Returns the best card of which the user has more than one copy, so that they can trade one away: its "id"
// and its "multiplier" (for points in contests).
Json CardToSpare(ServerCall& call, int user);

// Returns the next card for a collector to offer in a trade or an auction, with its "user" and "multiplier":
// a base card if `isBase` is true, and a better card otherwise, but none from a showcase. If collectors have
// no such card left, one of them gets a new one. Collectors take turns: the next one is the collector whose
// latest row in `table` is the oldest.
Json NextToOffer(ServerCall& call, const std::string& table, bool isBase);
