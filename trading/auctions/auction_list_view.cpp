#include "trading/auctions/auction_list_view.h"

#include "api/api_handler.h"
#include "collection/common_filter_and_sort.h"
#include "shell/game_manager.h"

void AuctionListView::OnCreated() {
  auctionBody.attributes.sortBy = 1;  // auctions that end soonest come first
  auctions.fetch = [this](const auto& page) { Fetch(page); };
  auctions.nextPageAt = 3;
  auctions.Show(auctionTableView, [](AuctionCell* cell, const AuctionData& auction) { cell->Load(auction); });
  connect(searchInputField, &InputField::textChanged, this, [this] { auctions.Search(); });
  GameManager::GetInstance()->OnBidPlaced.Listen({this, [this] { isStale_ = true; }});
}

void AuctionListView::OnFirstActive() {
  auto* filter = CommonFilterAndSort::Create(this);
  filter->filterApply.Listen({this, [this](const FilterBody& body) {
                                auctionBody = body;
                                auctions.RestartAtTop();
                              }});
  filter->SetType(kind == Mine ? FilterType::MyAuction : FilterType::Auction, "Auction", 1, 1);
  auctions.Restart();
}

void AuctionListView::OnActivated() {
  if (std::exchange(isStale_, false)) auctions.Restart();
}

// If only this list was hidden, the user has switched tabs, so the list reloads when it is shown again. If
// its parent was hidden as well, the user has opened an auction, so the list keeps its position.
void AuctionListView::OnDeactivated() {
  if (parentItem() && parentItem()->isVisible()) isStale_ = true;
}

void AuctionListView::Fetch(const GridAdapter<AuctionData, AuctionCell>::Page& page) {
  constexpr int kPage = 30;
  const auto answer = [page](bool success, const std::vector<AuctionData>& found) {
    page.Answer(success, found, int(found.size()) >= kPage);
  };
  const bool isFeatured = kind == Featured;
  const qint64 after = !page.last ? 0 : kind == Mine ? page.last->updated_at : page.last->expires_at;
  auctionBody.attributes.is_featured = isFeatured;
  APIHandler::GetInstance()->GetAllAuction(auctionBody, QString::number(after), QString::number(kPage),
                                           isFeatured ? "true" : "false", EAuctionType(kind),
                                           searchInputField->Text(), {this, answer});
}
