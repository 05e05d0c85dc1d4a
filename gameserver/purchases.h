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
