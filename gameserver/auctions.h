#pragma once
#include "gameserver/core/calls.h"

// Auctions of single cards for coins. The highest bid after 24 hours wins, unless someone buys the card for
// the seller's buy-now price first.
void AddAuctions(Calls& calls);

// Collectors (simulated users) bid in all auctions. If nobody has bid for `kBiddingPause` seconds, one of
// them bids the next multiple of 100 coins, but never more than the card's value: `kCoinsPerBaseCard` times
// ValueInBaseCards() (see collectors.h), plus 25% if the auction is featured. If the buy-now price is no
// higher than that, they buy the card.
//
// Cards are worth more to collectors than they cost in packs. That is why collectors pay the full value only
// in the first `kAuctionsPaidInFullPerDay` auctions that a seller starts each day, and a quarter of it in all
// others. If they paid a third, users could make endless profits by selling the cards from certain packs.
constexpr int kBiddingPause = 300, kCoinsPerBaseCard = 100, kAuctionsPaidInFullPerDay = 5;

// Gives the user two running auctions: one in which they are selling a card, and one in which they are the
// highest bidder.
void AddAuctionHistory(ServerCall& call);
