#pragma once
#include "gameserver/trading.h"

// Trades of collectors (simulated users). AddTrading() schedules these tasks.

// Collectors answer a bid or a proposal after `thinkingTime` seconds. They accept if they get at least as
// much value as they give. Otherwise, they decline a bid, and answer a proposal with one fair counteroffer
// before declining.
//
// They also bid on an open trade `thinkingTime` seconds after it was created. While a bid is pending, another
// one follows every `bidderPause` seconds, so that the trade's owner can choose between several bids.
constexpr int thinkingTime = 120, bidderPause = 2 * 3600;

std::vector<Offer> OffersToAnswer(ServerCall& call);
void AnswerOffer(ServerCall& call, const Offer& offer);
std::vector<Trade> TradesToBidOn(ServerCall& call);
void PlaceCollectorBids(ServerCall& call, const Trade& trade);

// Makes sure that there are always enough open trades by collectors. In each of them, a collector offers a
// card in exchange for one of equal value that they don't have yet. Two out of three offered cards are base
// cards.
void RefillOpenTrades(ServerCall& call);

// Seconds between the trades that collectors propose to a user. They don't propose another trade while an
// earlier one is still pending. The table "proposal" stores when the next one is due.
constexpr int proposalPause = 1800;

// Every half hour, a collector proposes a trade to the calling user, unless an earlier proposal is still
// pending.
void ProposeTrades(ServerCall& call);
