#pragma once
#include "gameserver/core/calls.h"

// Purchases with coins, and the rules that apply to all purchases.
void AddStore(Calls& calls);

// Returns a pack or box from the store. `type` is "pack" or "box".
Json FindOffer(ServerCall& call, const QString& type, const QString& item);
// Refuses the purchase if the item is sold out, or if the user can't buy it, for example because it is only
// for VIP members.
void CheckSale(ServerCall& call, const Json& offer, int quantity);
bool HasBought(ServerCall& call, int user, const QString& item);
// Returns how many more times the user can buy a deal today, or ever if it is a one-time offer.
qint64 DealsLeft(ServerCall& call, const QString& deal);
// Gives the user the packs or boxes they have paid for. Returns them in the format that the app expects.
Json Deliver(ServerCall& call, const QString& type, const Json& offer, int quantity);
// Gives the user the VIP time and the bigger daily coins that come with an item from the store.
void GiveVIPBonus(ServerCall& call, const Json& offer, int quantity);
// Records a sale, reduces the stock, and gives the user the VIP time that comes with the item.
void RecordSale(ServerCall& call, const Json& offer, int quantity);
