#pragma once
#include "gameserver/core/calls.h"

// Auctions of single cards for coins. The highest bid after 24 hours wins, unless someone buys the card for
// the seller's buy-now price first.
void AddAuctions(Calls& calls);

// Collectors (simulated users) bid in all auctions. If nobody has bid for `kBiddingPause` seconds, one of
// them bids the next multiple of 100 coins, but never more than the card's value: `kCoinsPerBaseCard` times
// ValueInBaseCards() (see collectors.h). For a featured card, they pay up to `kFeaturedBonus` coins more. If
// the buy-now price is no higher than that, they buy the card. The bonus is more than `kFeatureFee`, but not
// enough to make a profit by buying cards at auction and selling them featured.
//
// Cards are worth more to collectors than they cost in packs. That is why collectors pay these prices only in
// the first `kAuctionsPaidInFullPerDay` auctions that a seller starts each day. In all others, they pay a
// fifth of the card's value, featured or not. If they paid a quarter, VIPs could make endless profits by
// buying spins on the prize wheel and selling the cards. The limit is the same for everybody, so that
// auctions still bring the full price if the seller's VIP time has ended since.
constexpr int kBiddingPause = 300, kCoinsPerBaseCard = 100, kFeaturedBonus = 100,
              kAuctionsPaidInFullPerDay = 10;

// Gives the user two running auctions: one in which they are selling a card, and one in which they are the
// highest bidder.
void AddAuctionHistory(ServerCall& call);
