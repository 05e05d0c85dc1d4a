#include "store/store_vip_scroll_view.h"

#include "api/api_handler.h"

void StoreVIPScrollView::OnCreated() {
  items.Show(
      tableView, [this](StoreVIPItem* cell, VIPData& item, int) { cell->SetData(item, this); }, wipText);
}

void StoreVIPScrollView::SetBrand(const BrandDetail& brand, const QString& highlightedId) {
  items.fetch = [=, this](const auto& page) {
    const auto answer = [=, this](bool success, const std::vector<PackDetail>& packs, bool) {
      std::vector<VIPData> found(packs.begin(), packs.end());
      PutFirst(found, highlightedId);
      std::ranges::stable_sort(found, std::greater(), &VIPData::on_offer);
      Answer(page, success, found);
    };
    PackCollectionBody body;
    body.attributes.coll_ids = brand.coll_ids;
    APIHandler::GetInstance()->GetPacks(body, "0", brand._id, "100", "true", {this, answer});
  };
  items.Clear();
  items.Restart();
}

void StoreVIPScrollView::OnSold(const QString& id, int quantity) {
  CountSold(items, &VIPData::sold_count, id, quantity);
}
