#include "trading/auctions/auction_bids_view.h"

#include "shell/navigation/ui_manager.h"

void AuctionBidsView::Open(const AuctionData&, AuctionListView*) {
  UIManager::Instance()->CreateSubScreen<AuctionBidsView>("Prefabs/Auction/AuctionBidPanel");
}
