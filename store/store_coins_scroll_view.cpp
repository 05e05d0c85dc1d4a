#include "store/store_coins_scroll_view.h"

#include "api/api_handler.h"

void StoreCoinsScrollView::OnCreated() {
  const auto fill = [this](StoreCoinsItem* cell, CoinsBundle& bundle) {
    const auto best = std::ranges::max_element(items.items, {}, &CoinsBundle::disc_pct);
    cell->SetData(bundle, &bundle == &*best && bundle.on_offer == 1, this);
  };
  items.keep = [this](const CoinsBundle& bundle) { return !isForVIP || bundle.no_of_vip_hours > 0; };
  items.Show(tableView, fill);
}

void StoreCoinsScrollView::SetData(const QString& from, const Others& deepLink) {
  drivenFrom = from;
  items.fetch = [this, wantedId = deepLink.t == "store_coins" ? deepLink.pId : QString()](const auto& page) {
    const auto answer = [=](bool success, int, std::vector<CoinsBundle> bundles) {
      PutFirst(bundles, wantedId);
      page.Answer(success, bundles, false);
    };
    APIHandler::GetInstance()->GetStoreCoinsList({this, answer});
  };
  items.Restart();
}
