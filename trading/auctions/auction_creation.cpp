#include "trading/auctions/auction_creation.h"

#include "shell/navigation/ui_manager.h"

void AuctionCreation::Open(const std::vector<Card>& proposed) {
  auto* view = UIManager::Instance()->CreateSubScreen<AuctionCreation>("Prefabs/Auction/AuctionPanel");
  if (!view) return;
  view->haveCardsTableView->selected->Begin(1, proposed);
  view->haveCardsTableView->Begin({.from = CardSource::Own, .moduleType = EPickFor::Auction});
  view->baseScroll->SetValues(PricesFrom(100, 5000), 100);
  view->sellScroll->SetValues(PricesFrom(200), 200);
}
