#pragma once
#include "gameserver/cards.h"

// Trades between users. Anyone can bid on an open trade. A direct trade is offered to a friend, and a match
// to users who have the cards that its owner wants.
void AddTrading(Calls& calls);

// A row of the table "trade".
struct Trade {
  FIELD(qint64, id)
  FIELD(QString, type)  // "open", "direct" or "matching"
  FIELD(int, user)      // the trade's owner, who created it
  FIELD(QString, message)
  FIELD(CardIdList, gives)
  FIELD(CardIdList, wants)
  FIELD(qint64, created)
  FIELD(qint64, updated)
  FIELD(qint64, expires)
  FIELD(QString, status)  // "running" until the trade ends
  FIELD(int, winner)
  bool IsRunning() const { return status == "running"; }
  bool IsOpen() const { return type == "open"; }
};

// A row of the table "offer": a bid on an open trade, or the proposal to one partner in any other trade.
struct Offer {
  FIELD(qint64, id)
  FIELD(qint64, trade)
  FIELD(int, user)
  FIELD(CardIdList, gives)
  FIELD(CardIdList, takes)
  FIELD(int, turn)  // the user who has to answer
  FIELD(qint64, updated)
  FIELD(QString, status)  // "running" until the offer ends
  FIELD(int, revisions)
  FIELD(int, haggled)    // number of cards that a collector's counteroffer has added to the ones they get
  FIELD(bool, unseen)    // the user who has to answer hasn't seen the latest version yet
  FIELD(qint64, opened)  // when a user last opened the offer, for example to revise it
  bool IsRunning() const { return status == "running"; }
};

constexpr int kMaxCardsPerSide = 9;
constexpr qint64 kDefaultTradeHours = 24;

// These functions handle the app's requests. The server also calls them on behalf of collectors (simulated
// users): see collector_trades.h.
Reply CreateTrade(ServerCall& call);
Reply BidOnTrade(ServerCall& call);
Reply AcceptOffer(ServerCall& call);
Reply DeclineOffer(ServerCall& call);
// Changes the cards in a trade. The trade's owner uses this to revise their proposal, and the other user to
// make a counteroffer. `news` is the notification for the other user, without the calling user's name.
Reply ChangeTrade(ServerCall& call, const QString& news);

// Ends all pending offers between the calling user and another one, and unlocks their cards. Deletes their
// bids on each other's open trades. Both users see all other offers as closed.
void EndTradesWith(ServerCall& call, int other);

Trade FindTrade(ServerCall& call, qint64 id);
// Locks the cards that users have offered in this trade. Cards requested from a user who still has to answer
// stay unlocked.
void LockProposedCards(ServerCall& call, qint64 id);
