#pragma once
#include "gameserver/calls.h"

// Trades between users. Anyone can bid on an open trade. A direct trade is offered to a friend, and a match
// to users who have the cards that its owner wants.
void AddTrading(Calls& calls);

// Ends all of a user's trades, and deletes their offers in other users' trades.
void LeaveTrades(ServerCall& call, int user);

constexpr int maxCardsPerSide = 9;
constexpr qint64 defaultTradeHours = 24;

// These functions handle the app's requests. The server also calls them on behalf of collectors (simulated
// users): see collector_trades.h.
Reply CreateTrade(ServerCall& call);
Reply BidOnTrade(ServerCall& call);
Reply AcceptOffer(ServerCall& call);
Reply DeclineOffer(ServerCall& call);
// Changes the cards in a trade. The trade's owner uses this to revise their proposal, and the other user to
// make a counteroffer. `news` is the notification for the other user, without the calling user's name.
Reply ChangeTrade(ServerCall& call, const QString& news);

// `trade` is a row of the table "trade". `row` can also be one of the table "offer".
bool IsRunning(const Json& row);
bool IsOpen(const Json& trade);
Json FindTrade(ServerCall& call, const QString& id);
// Locks the cards that users have offered in this trade. Cards requested from a user who still has to answer
// stay unlocked.
void LockProposedCards(ServerCall& call, const QString& id);
