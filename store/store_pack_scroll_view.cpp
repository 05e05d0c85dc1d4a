#include "store/store_pack_scroll_view.h"

#include "api/api_handler.h"

void StorePackScrollView::OnCreated() {
  packs.Show(
      tableView, [this](StorePackItem* cell, PackDetail& pack, int) { cell->SetData(pack, this); }, wipText);
}

void StorePackScrollView::SetBrand(const BrandDetail& brand, const QString& highlightedId) {
  packs.fetch = [=, this](const auto& page) {
    const auto answer = [=](bool success, std::vector<PackDetail> packs, bool) {
      const auto wanted = std::ranges::find(packs, highlightedId, &PackDetail::_id);
      if (wanted != packs.end()) {
        wanted->isHighlight = true;
        std::rotate(packs.begin(), wanted, wanted + 1);
      }
      page.Answer(success, packs, false);
    };
    PackCollectionBody body;
    body.attributes.coll_ids = brand.coll_ids;
    APIHandler::GetInstance()->GetPacks(body, "0", brand._id, "100", "false", {this, answer});
  };
  packs.Clear();
  packs.Restart();
}

void StorePackScrollView::OnSold(const QString& id, int quantity) {
  for (PackDetail& pack : packs.items)
    if (pack._id == id) pack.pack_sold_count += quantity;
  packs.Refresh();
}
