#pragma once
#include "gameserver/calls.h"

// Creates the users that exist before anybody signs up, with cards, showcases, wishlists, followers and
// chats. One of them is the demo account, with the login demo@example.com and the password "demo". The others
// are simulated by the server, and are called "collectors".
void CreateCollectors(Database& db);

// Makes a request as a collector. Collectors are all users without a login (view "collector"). The server
// simulates them whenever a real request arrives, and dates their actions back to when they were due. Returns
// false if the request is refused, and then undoes its changes.
bool ActAs(ServerCall& call, qint64 collector, qint64 time, const Calls::Action& action,
           const Json& attributes = {}, const QMap<QString, QString>& parts = {});

// Returns what cards are worth to a collector, as a number of base cards: the sum of their squared
// multipliers. `ids` is a JSON list of copies or designs.
int ValueInBaseCards(ServerCall& call, const QString& ids);

// Returns the best card that a user could trade away and still have another copy of, with its "multiplier".
Json CardToSpare(ServerCall& call, int user);

// Returns the card that a collector offers next, with its "user" and "multiplier". This is a base card or a
// better one, as `isBase` says, or the other kind if there is none. Collectors take turns: next is the one
// whose last row in `table` is the oldest.
Json NextToOffer(ServerCall& call, const std::string& table, bool isBase);
