#include "trading/auctions/auction_list_view.h"

#include "api/api_handler.h"

void AuctionListView::OnCreated() {
  auctions.fetch = [this](const auto& page) {
    const auto answer = [page](bool success, const std::vector<AuctionData>& found, bool) {
      page.Answer(success, found, found.size() >= 30);
    };
    const bool isMine = kind == int(EAuctionType::MyAuction);
    const int after = !page.last ? 0 : isMine ? page.last->updated_at : page.last->expires_at;
    auctionBody.attributes.sortBy = 1;
    APIHandler::GetInstance()->GetAllAuction(auctionBody, QString::number(after), "30",
                                             kind == int(EAuctionType::FeaturedAuction) ? "true" : "false",
                                             EAuctionType(kind), "", {this, answer});
  };
  auctions.nextPageAt = 3;
  auctions.Show(
      auctionTableView, [this](AuctionCell* cell, AuctionData& auction, int) { cell->Load(auction, this); },
      noAuctionObject);
}

void AuctionListView::DeletedAuction(const QString& id) {
  std::erase_if(auctions.items, [&](const AuctionData& auction) { return auction._id == id; });
  auctions.Refresh();
}
