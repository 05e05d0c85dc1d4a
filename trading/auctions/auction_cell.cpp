#include "trading/auctions/auction_cell.h"

#include "api/me.h"
#include "trading/auctions/auction_bids_view.h"

void AuctionCell::OnCreated() {
  bids_.Show(horizontalScroll,
             [](BidItem* item, const AuctionBids& bid, int index) { item->SetIcon(bid, !index); });
}

void AuctionCell::Load(const AuctionData& auction) {
  auction_ = auction;
  cardPicture->SetData(auction.card);
  ownerPicture->Load(auction.user_info.profile_picture, auction.user_info.nick_name);
  status->Show(auction);
  std::ranges::stable_sort(auction_.bids, std::greater(), &AuctionBids::bid_coins);
  bids_.Begin(auction_.bids, false);
  emit changed();
}

QString AuctionCell::BidCount() const {
  const int count = int(auction_.bids.size());
  return count ? QString::asprintf("%02d %s", count, count == 1 ? "BID" : "BIDS") : "NO BIDS YET";
}

bool AuctionCell::IsMine() const { return auction_.user_info.user_id == Me().user_id; }

void AuctionCell::OnTapAction() { AuctionBidsView::Open(auction_._id); }
