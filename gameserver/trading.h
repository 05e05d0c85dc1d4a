#pragma once
#include "gameserver/calls.h"

// Trades between users: open ones that everybody can bid on, direct ones with a friend, and matches with
// users who have a wanted card.
void AddTrading(Calls& calls);

// Collectors (simulated users) answer a bid or a proposal after `thinkingTime` seconds. They accept if they
// get at least as much value as they give. Otherwise they decline, but first make one fair counteroffer if it
// was a proposal.
//
// They also bid on new open trades after this time. More bids follow every `bidderPause` seconds, so that the
// owner has a choice.
constexpr int thinkingTime = 120, bidderPause = 2 * 3600;

// Seconds between the trades that collectors propose to a user. They don't propose another trade while an
// earlier one is still pending. The table "proposal" stores when the next one is due.
constexpr int proposalPause = 1800;

// Ends all trades of a user, and deletes their offers in the trades of others.
void LeaveTrades(ServerCall& call, int user);
