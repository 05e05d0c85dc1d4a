#pragma once
#include "gameserver/calls.h"

// Auctions of single cards for coins. The highest bid after 24 hours wins, unless someone buys the card for
// the seller's buy-now price first.
void AddAuctions(Calls& calls);

// Collectors (simulated users) bid in all auctions. If nobody has bid for `biddingPause` seconds, one of them
// bids the next multiple of 100 coins, up to what the card is worth: `coinsPerBaseCard` for each base card
// that it equals (see Worth() in people.h), plus 25% if the auction is featured. If the buy-now price is no
// higher than that, they buy the card.
//
// That is more than cards cost in packs, so collectors pay it only for the first `auctionsPaidInFullPerDay`
// auctions that a seller starts on a day. For all others, they pay a quarter. If they paid a third, users
// could buy certain packs and sell the cards at a profit forever.
constexpr int biddingPause = 300, coinsPerBaseCard = 100, auctionsPaidInFullPerDay = 5;

// Gives the user an auction history: they are selling a card, and are the highest bidder in the most
// expensive auction of a collector.
void AddAuctionHistory(ServerCall& call);

// Cancels a user's auctions, and withdraws their bids where they are the highest bidder.
void LeaveAuctions(ServerCall& call, int user);
