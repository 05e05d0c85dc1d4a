#pragma once
#include "gameserver/calls.h"

// Trades: open ones that anybody may bid on, direct ones with a friend, and matches with who has a wanted
// card.
void AddTrading(Calls& calls);

// A collector of the league answers a bid or a proposal after this time: he takes what is worth at least as
// much as what he gives. To a proposal that is worth less he says once what would be fair, before he
// declines. One of them also bids on an open trade, with what it wants or with what he can spare; others
// follow after the longer pause, so that its owner has something to choose from.
constexpr int thinkingTime = 120, bidderPause = 2 * 3600;

// So long after the last time one of them proposes a trade to a player (the table "proposal" says when it is
// due), if no other proposal of theirs waits for his answer.
constexpr int proposalPause = 1800;

// Ends what a user offers, and what others wait for him to answer.
void LeaveTrades(ServerCall& call, int user);
