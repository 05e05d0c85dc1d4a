/*
 * Derives the type and state of trades and bids from the server's strings and the time left.
 * StateOf holds the rules that bids and trades share; TradeResponse::TradeState puts two cases of
 * its own before them, and IsFinished builds on the result. The answer can change between two
 * calls, once the trade's time runs out.
 */
#include "api/models/trade.h"

#include <algorithm>

#include "api/server_clock.h"

namespace {

// Running out of time closes only "waiting" and "pending"; "successful" and "rejected" stand
// however late it is. An unknown status counts as pending, even when the time is over.
ETradeState StateOf(const QString& status, bool isOver) {
  if (status == "waiting") return isOver ? ETradeState::Closed : ETradeState::waiting;
  if (status == "successful") return ETradeState::successful;
  if (status == "rejected") return ETradeState::Rejected;
  if (status == "closed") return ETradeState::Closed;
  return status == "pending" && isOver ? ETradeState::Closed : ETradeState::pending;
}
}  // namespace

ETradeState BidUserDetails::TradeState(qint64 remainingTime) const {
  return StateOf(status, remainingTime <= 0);
}

qint64 TradeResponse::RemainingTime() const { return ServerClock::SecondsUntil(expires_at); }

ETradeType TradeResponse::TradeType() const {
  if (type == "direct") return ETradeType::direct;
  return type == "matching" ? ETradeType::TradeMatch : ETradeType::open;
}

void TradeResponse::SetTradeType(ETradeType kind) {
  switch (kind) {
    case ETradeType::open:
      type = "open";
      break;
    case ETradeType::direct:
      type = "direct";
      break;
    case ETradeType::TradeMatch:
      type = "matching";
      break;
    // All names no single type, so the string stays as it was.
    case ETradeType::All:
      break;
  }
}

ETradeState TradeResponse::TradeState() const {
  // A rejected trade that has an accepted bidder counts as Closed, not Rejected.
  if (status == "expired" || (status == "rejected" && !accepted_bid_user_id.isEmpty()))
    return ETradeState::Closed;
  return StateOf(status, RemainingTime() <= 0);
}

bool TradeResponse::IsFinished() const {
  const ETradeState state = TradeState();
  return state == ETradeState::successful || state == ETradeState::Closed || state == ETradeState::Rejected;
}

QString TradeResponse::TradeAnalyticsType() const {
  if (type == "direct") return "Direct";
  return type == "open" ? "Open" : "Match";
}

bool TradeResponse::IsMyTrade(const QString& userId) const {
  return !userId.isEmpty() && user_info.user_id == userId;
}

// In a direct trade that has bids, only the first one counts, and only if it has preferred cards.
bool TradeResponse::IsMyBidAvailable(const QString& userId) const {
  if (TradeType() == ETradeType::direct && !bids.empty())
    return bids.front().user_info.user_id == userId && !bids.front().preferedCards.empty();
  return MyBidDetails(userId);
}

// The pointer leads into bids, so it dangles once that vector changes or the trade is destroyed.
const BidUserDetails* TradeResponse::MyBidDetails(const QString& userId) const {
  auto bid = std::ranges::find_if(bids, [&](const auto& bid) { return bid.user_info.user_id == userId; });
  return bid == bids.end() ? nullptr : &*bid;
}
