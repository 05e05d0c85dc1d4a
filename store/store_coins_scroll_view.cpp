#include "store/store_coins_scroll_view.h"

#include "api/api_handler.h"
#include "shell/game_manager.h"
#include "store/store_shelf.h"

void StoreCoinsScrollView::OnCreated() {
  const auto fill = [this](StoreCoinsItem* cell, CoinsBundle& bundle, int) {
    const auto best = std::ranges::max_element(items.items, {}, &CoinsBundle::disc_pct);
    cell->SetData(bundle, &bundle == &*best && bundle.on_offer == 1, this);
  };
  items.Show(tableView, fill, wipText);
}

void StoreCoinsScrollView::SetData(const QString& from, const Others& deepLink) {
  const bool isSentHere = deepLink.t == "store_coins";
  drivenFrom = isSentHere ? "Deeplink" : from;
  items.fetch = [this, wantedId = isSentHere ? deepLink.pId : QString()](const auto& page) {
    const auto answer = [=](bool success, int, std::vector<CoinsBundle> bundles) {
      StoreShelf::PutFirst(bundles, wantedId);
      page.Answer(success, bundles, false);
    };
    APIHandler::GetInstance()->GetStoreCoinsList({this, answer});
  };
  items.Restart();
  // The prices as the store of this country writes them.
  GameManager::GetInstance()->InitializeIAP({this, [this](bool) { items.Refresh(); }});
}
