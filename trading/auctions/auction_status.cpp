#include "trading/auctions/auction_status.h"

#include "api/me.h"

// Its seller and its buyer have made a deal; everybody else reads that he has not.
static bool IsDeal(const AuctionData& auction, const QString& userId) {
  return auction.bids.empty() || auction.user_info.user_id == userId ||
         std::ranges::any_of(auction.bids, [&](const AuctionBids& bid) {
           return bid.user_info.user_id == userId && (bid.status == "buyer" || bid.status == "successful");
         });
}

void AuctionStatus::Show(const AuctionData& auction) {
  auction_ = auction;
  if (auction.status == "completed") {
    const QString& me = Me().user_id;
    return Set(Completed, IsDeal(auction, me) ? "COMPLETED" : "COMPLETED-\nBID DECLINED");
  }
  if (auction.status == "expired") return Set(Expired, "EXPIRED");
  state_ = Running;
  Tick();
  emit changed();
}

// Once the time is over, the highest bid waits for the league's word.
void AuctionStatus::Tick() {
  if (state_ != Running) return;
  const int left = auction_.RemainingTime();
  if (left > 0)
    word->SetText(QString::asprintf("%02d:%02d:%02d", left / 3600, left / 60 % 60, left % 60));
  else
    auction_.bids.empty() ? Set(Expired, "EXPIRED") : Set(Validating, "VALIDATING");
}

void AuctionStatus::Set(State state, const QString& text) {
  state_ = state;
  word->SetText(text);
  emit changed();
}
