#pragma once
#include "gameserver/calls.h"

// Trades between users. Anyone can bid on an open trade. A direct trade is offered to a friend, and a match
// to users who have the cards that its owner wants.
void AddTrading(Calls& calls);

// Collectors (simulated users) answer a bid or a proposal after `thinkingTime` seconds. They accept if they
// get at least as much value as they give. Otherwise, they decline a bid, and answer a proposal with one fair
// counteroffer before declining.
//
// They also bid on an open trade `thinkingTime` seconds after it was created. While a bid is pending, another
// one follows every `bidderPause` seconds, so that the trade's owner can choose between several bids.
constexpr int thinkingTime = 120, bidderPause = 2 * 3600;

// Seconds between the trades that collectors propose to a user. They don't propose another trade while an
// earlier one is still pending. The table "proposal" stores when the next one is due.
constexpr int proposalPause = 1800;

// Ends all of a user's trades, and deletes their offers in other users' trades.
void LeaveTrades(ServerCall& call, int user);
