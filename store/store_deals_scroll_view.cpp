#include "store/store_deals_scroll_view.h"

#include "api/api_handler.h"

void StoreDealsScrollView::OnCreated() {
  deals.Show(tableView, [this](StoreDealItem* cell, StoreDealData& deal) { cell->SetDealData(deal, this); });
}

void StoreDealsScrollView::SetData(const QString& from, const Others& deepLink) {
  drivenFrom = from;
  deals.fetch = [this, wanted = deepLink.pId](const auto& page) {
    const auto answer = [=](bool success, std::vector<StoreDealData> deals) {
      std::ranges::stable_partition(deals, [&](const StoreDealData& deal) { return deal._id == wanted; });
      page.Answer(success, deals, false);
    };
    APIHandler::GetInstance()->GetStoreDealsData({this, answer});
  };
  deals.keep = [](const StoreDealData& deal) {
    return deal.expAt <= 0 || ServerClock::SecondsUntil(deal.expAt) > 0;
  };
  deals.Restart();
}

void StoreDealsScrollView::Refresh(const StoreDealData& deal) {
  if (std::erase_if(deals.items, [&](const StoreDealData& one) { return one._id == deal._id; }))
    deals.Refresh();
}

void StoreDealsScrollView::ReplaceExpiredDeals() {
  // If several deals expire at the same time, this is called for each of them, but the first call has already
  // removed them all.
  if (!std::erase_if(deals.items, std::not_fn(deals.keep))) return;
  deals.Refresh();
  deals.Restart();
}
