#pragma once
#include "gameserver/calls.h"

// Purchases with real money: the catalogue, reservations, and receipts that are believed once. Rooms that
// sell something for money add it to the table "product".
void AddPurchases(Calls& calls);

// What a call tells under the seal of api/receipt.h, once that has been checked …
const Json& CheckSeal(const ServerCall& call, const QString& appSecret);
// … and whether the buyer is who asks.
const Json& CheckReceipt(const ServerCall& call, const QString& appSecret);

// What inviting a friend is worth, once he buys something for this price or more.
constexpr double referralPrice = 4.99;
constexpr int referralCoins = 2500, invitedCoins = 1000;
