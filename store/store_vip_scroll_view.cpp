#include "store/store_vip_scroll_view.h"

#include "api/api_handler.h"

void StoreVIPScrollView::OnCreated() {
  items.Show(
      tableView, [this](StoreVIPItem* cell, VIPData& item, int) { cell->SetData(item, this); }, wipText);
}

void StoreVIPScrollView::SetBrand(const BrandDetail& brand, const QString&) {
  items.fetch = [=, this](const auto& page) {
    const auto answer = [page](bool success, const std::vector<PackDetail>& packs, bool) {
      page.Answer(success, {packs.begin(), packs.end()}, false);
    };
    PackCollectionBody body;
    body.attributes.coll_ids = brand.coll_ids;
    APIHandler::GetInstance()->GetPacks(body, "0", brand._id, "100", "true", {this, answer});
  };
  items.Clear();
  items.Restart();
}

void StoreVIPScrollView::OnSold(const QString& id, int quantity) {
  for (VIPData& item : items.items)
    if (item._id == id) item.sold_count += quantity;
  items.Refresh();
}
