#pragma once
#include "gameserver/core/calls.h"

// Lets collectors (simulated users) answer offers and bid on open trades. Call this before AddTrading(), so
// that they answer the offers that were made before the app was closed, even if these have expired since
// then.
//
// Collectors answer a bid or a proposal `kThinkingTime` seconds after the user has made it or opened it
// again, but not before the user has stopped writing about it for half that time. They decline if the user
// had doubts and hasn't confirmed the trade, and accept if they get at least as much value as they give.
// Otherwise, they decline a bid, and answer a proposal with one fair counteroffer before declining.
//
// They also bid on an open trade `kThinkingTime` seconds after it was created. While a bid is pending,
// another one follows every `kBidderPause` seconds, so that the trade's owner can choose between several
// bids.
void AddCollectorAnswers(Calls& calls);
constexpr int kThinkingTime = 120, kBidderPause = 2 * 3600;

// Lets collectors offer trades themselves. Call this after AddTrading(), so that expired trades have ended,
// and their cards are free again.
void AddCollectorTrades(Calls& calls);

// Seconds between the trades that collectors propose to a user. They don't propose another trade while an
// earlier one is still pending. The table "proposal" stores when the next one is due.
constexpr int kProposalPause = 1800;

// Proposes a swap to a user on behalf of a collector. Both get a card that they don't have, and give one that
// they own at least twice. Doesn't ask for a copy in the user's showcase, for a card that another pending
// offer asks for, or for one that the user has recently declined to give. Alternates between direct trades
// and trade matches (offers to several users).
void ProposeSwap(ServerCall& call, qint64 user);
