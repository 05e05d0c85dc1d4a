#pragma once
#include "gameserver/core/calls.h"

// Creates the users that exist before anybody signs up, with cards, showcases, wishlists, followers and
// chats. One of them is the demo account, with the login demo@example.com and the password "demo". All other
// users created here are simulated by the server, and are called "collectors".
void CreateCollectors(Database& db);

// Adds the demo account's trades and auctions when its user makes their first call. Call this before
// AddCollectorTrades(), which marks the user as known in the table "proposal".
void AddDemoAccount(Calls& calls);
