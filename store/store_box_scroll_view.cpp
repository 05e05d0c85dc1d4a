#include "store/store_box_scroll_view.h"

#include "api/api_handler.h"

void StoreBoxScrollView::OnCreated() {
  items.Show(
      tableView, [this](StoreBoxItem* cell, BoxData& item, int) { cell->SetData(item, this); }, wipText);
}

void StoreBoxScrollView::SetBrand(const BrandDetail& brand, const QString& highlightedId) {
  items.fetch = [=, this](const auto& page) {
    const auto answer = [=, this](bool success, std::vector<BoxData> boxes, bool) {
      PutFirst(boxes, highlightedId);
      Answer(page, success, boxes);
    };
    APIHandler::GetInstance()->GetBoxList("0", brand._id, "100", false, {this, answer});
  };
  items.Clear();
  items.Restart();
}

void StoreBoxScrollView::OnSold(const QString& id, int quantity) {
  CountSold(items, &BoxData::box_sold_count, id, quantity);
}
