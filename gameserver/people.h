#pragma once
#include "gameserver/calls.h"

// The collectors who are there before the first player comes: with cards, showcases and wishes, following
// each other and talking. The one who can be played is demo@example.com, password "demo".
void Populate(Database& db);

// Those without a login (the view "collector") play by themselves, with the calls that the app makes. They
// act late, when somebody looks, but as of the time at which they were due. What one is refused never
// happened.
bool ActAs(ServerCall& call, qint64 collector, qint64 time, const Calls::Action& action,
           const Json& attributes = {}, const QMap<QString, QString>& parts = {});

// What cards are worth to them, counted in base cards: the square of the multiplier that everybody can see.
int Worth(ServerCall& call, const QString& ids);

// The best of a user's free cards of which he has another copy, with its "multiplier".
Json CardToSpare(ServerCall& call, int user);

// The free card that one of them puts up next, with its "user" and "multiplier": a base card or a better one,
// and the other kind only when there is none. It is the turn of whoever has such a card and has waited
// longest, by the rows of that table.
Json NextToOffer(ServerCall& call, const std::string& table, bool isBase);
