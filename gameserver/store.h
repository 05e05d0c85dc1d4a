#pragma once
#include "gameserver/calls.h"

// What can be bought with coins, and the rules of every sale.
void AddStore(Calls& calls);

// A "pack" or a "box" in the store.
Json FindOffer(ServerCall& call, const QString& type, const QString& item);
// Refuses what is sold out or reserved for others, a second one of what each may have once, and what is for
// members.
void CheckSale(ServerCall& call, const Json& offer, int quantity);
bool HasBought(ServerCall& call, int user, const QString& item);
// How many more times the user may buy a deal today, or ever if it is a one-time offer.
qint64 DealsLeft(ServerCall& call, const QString& deal);
// Hands over what has been paid for, in the shape that the item's own screen reads.
Json Deliver(ServerCall& call, const QString& type, const Json& offer, int quantity);
// Takes it off the stock and gives the VIP time that comes with it.
void RecordSale(ServerCall& call, const Json& offer, int quantity);
