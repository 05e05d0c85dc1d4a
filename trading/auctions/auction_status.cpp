#include "trading/auctions/auction_status.h"

#include "api/me.h"
#include "shell/format_time.h"

// Returns true if the user sold or bought the card, or if there were no bids.
static bool IsSuccessFor(const AuctionData& auction, const QString& userId) {
  return auction.bids.empty() || auction.user_info.user_id == userId ||
         std::ranges::any_of(auction.bids, [&](const AuctionBids& bid) {
           return bid.user_info.user_id == userId && (bid.status == "buyer" || bid.status == "successful");
         });
}

void AuctionStatus::Show(const AuctionData& auction) {
  countdown_.Stop();
  if (auction.status == "completed") {
    const QString& me = Me().user_id;
    return Set(Completed, IsSuccessFor(auction, me) ? "COMPLETED" : "COMPLETED-\nBID DECLINED");
  }
  if (auction.status == "expired") return Set(Expired, "EXPIRED");
  // When the time is up, an auction with bids shows "VALIDATING" until the server has confirmed the highest
  // bid.
  const auto update = [this, hasBids = !auction.bids.empty()](qint64 left) {
    if (left) return Set(Running, FormatClock(left), left <= 3600);
    hasBids ? Set(Validating, "VALIDATING") : Set(Expired, "EXPIRED");
  };
  countdown_.Begin(auction.expires_at, {this, update});
}

void AuctionStatus::Set(State state, const QString& text, bool isUrgent) {
  text_ = text;
  const bool wasUrgent = std::exchange(isUrgent_, isUrgent);
  if (std::exchange(state_, state) != state || wasUrgent != isUrgent) emit changed();
  emit ticked();
}
