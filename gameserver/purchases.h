#pragma once
#include "gameserver/core/calls.h"

// Purchases with real money: reserves products before the payment, checks receipts (each can be used only
// once) and lists all products. Modules add whatever they sell for real money to the table "product".
void AddPurchases(Calls& calls);

// Returns the data in the request's body after checking its signature (see api/receipt.h). Rejects the
// request if the signature is invalid.
const Json& VerifySignedBody(const ServerCall& call, const QString& appSecret);
// Like VerifySignedBody(), but also checks that the calling user is the buyer.
const Json& CheckReceipt(const ServerCall& call, const QString& appSecret);

// Coins for a user who invites a friend (referralCoins) and for that friend (invitedCoins). Both get them if
// the friend's first purchase costs at least `referralPrice` dollars.
constexpr double referralPrice = 4.99;
constexpr int referralCoins = 2500, invitedCoins = 1000;
