#include "trading/auctions/auction_cell.h"

#include "trading/auctions/auction_bids_view.h"
#include "trading/auctions/auction_list_view.h"

void AuctionCell::Load(const AuctionData& auction, AuctionListView* list) {
  auction_ = auction;
  list_ = list;
  nameText->SetText(Markup::Escape(auction.card.Card_Full_Name()));
}

void AuctionCell::OnTapAction() { AuctionBidsView::Open(auction_, list_); }
