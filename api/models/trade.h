#pragma once
#include "api/models/card.h"
#include "api/models/user.h"

enum class ETradeType { open, direct, All, TradeMatch };
enum class ETradeState { pending = 1, waiting, Accepted, Acknowledge, Rejected, Closed, successful };

// The other user in a trade (a bidder, or the friend in a direct trade), and what they offer.
struct BidUserDetails : BaseUserDetails {
  FIELD(QString, _id)
  FIELD(QString, trade_id)
  FIELD(QString, created_date)
  FIELD(int, cards_count)
  FIELD(QString, status)
  FIELD(Score, scores)
  FIELD(BaseUserDetails, user_info)  // the bidder
  FIELD(std::vector<Card>, preferedCards)
  FIELD(std::vector<Card>, proposed_cards)
  FIELD(int, revise_count)

  QString BidId() const { return _id; }
  ETradeState TradeState(qint64 remainingTime) const;
};

struct TradeUserDetails : BaseUserDetails {
  FIELD(int, cards_count)
  FIELD(Score, scores)
};

// A trade of any type. Its type and state are computed on demand from the server's strings and the current
// time, so that an expired trade closes without an update from the server.
struct TradeResponse {
  FIELD(QString, _id)
  FIELD(QString, type)  // "open", "direct" or "matching"
  FIELD(qint64, created_at)
  FIELD(qint64, updated_at)
  FIELD(qint64, expires_at)
  FIELD(QString, status)
  FIELD(int, offered_cards_count)
  FIELD(TradeUserDetails, user_info)  // the user who created the trade
  FIELD(int, bids_count)
  FIELD(bool, placed_bid)
  FIELD(std::vector<Card>, offered_cards)
  FIELD(std::vector<Card>, preferred_cards)
  FIELD(std::vector<BidUserDetails>, bids)
  FIELD(BidUserDetails, friend_details)
  FIELD(QString, accepted_bid_user_id)
  FIELD(QString, trade_message)
  FIELD(QString, bid_id)        // a list can contain the same trade several times, with different bid IDs
  FIELD(QString, accept_owner)  // ID of the user who can accept the current proposal
  FIELD(QString, first_card)
  FIELD(int, revise_count)
  // IDs of the copies that the latest counteroffer asks the user for, in addition to those already offered
  FIELD(QStringList, added_cards)

  // whether this is the trade's last row in a list; a larger gap follows it
  bool is_separator_enabled = false;

  qint64 RemainingTime() const;
  ETradeType TradeType() const;
  void SetTradeType(ETradeType kind);
  ETradeState TradeState() const;
  bool IsFinished() const;
  QString TradeAnalyticsType() const;
  bool IsMyTrade(const QString& userId) const;
  bool IsMyBidAvailable(const QString& userId) const;
  bool IsMinOneBidAvailable() const { return !bids.empty() && !bids.front().preferedCards.empty(); }
  const BidUserDetails* MyBidDetails(const QString& userId) const;  // nullptr if the user hasn't bid
};

struct TradeDetailsModel : TradeResponse {};
