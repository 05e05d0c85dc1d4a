#pragma once
#include "gameserver/calls.h"

// Auctions: one card, sold for coins to who bids most within a day, or at once for the price that the seller
// asks.
void AddAuctions(Calls& calls);

// Collectors of the league bid the next hundred when this time has passed since the last bid, up to what the
// card is worth to them: a hundred coins for each base card (see people.h), and a quarter more when it is
// featured. A price that isn't more they pay at once. That is more than cards cost in packs, so they do it
// for the first few auctions that one seller begins on a day. For all others they pay a quarter: with a
// third, there are packs whose cards would bring more than they cost, without end.
constexpr int biddingPause = 300, coinsPerBaseCard = 100, auctionsPaidInFullPerDay = 5;

// A collector with a history sells a card, and leads in the dearest auction of another.
void RememberAuctions(ServerCall& call);

// Calls off a user's auctions, and takes back the bids with which he leads in others.
void LeaveAuctions(ServerCall& call, int user);
