#pragma once
#include "api/models/store.h"
#include "engine/label.h"
#include "shell/navigation/base_view.h"
#include "shell/ui/grid_adapter.h"

// What a brand sells of one kind: packs, boxes, or what is for VIPs. The list shows by itself that it loads,
// and offers to try again.
class StoreShelf : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
  PART(Label, wipText)  // says that there is nothing

 public:
  using BaseView::BaseView;
  // An item that the player was sent to comes first and is marked.
  virtual void SetBrand(const BrandDetail& /*brand*/, const QString& /*highlightedId*/) {}
  virtual void Reload() {}
  // So many have just been sold to him: what is left is shown.
  virtual void OnSold(const QString& /*id*/, int /*quantity*/) {}
  Callback<> Close;  // in a pop-up: something else takes its place

  QString drivenFrom;  // what led the player here, for the analytics

  template <class Item>
  static void PutFirst(std::vector<Item>& items, const QString& highlightedId) {
    const auto wanted = std::ranges::find(items, highlightedId, &Item::_id);
    if (wanted == items.end()) return;
    wanted->isHighlight = true;
    std::rotate(items.begin(), wanted, wanted + 1);
  }

  // Takes what was sold out of an item's stock; `sold` is where the item counts it.
  template <class Items, class Item>
  static void CountSold(Items& shelf, int Item::*sold, const QString& id, int quantity) {
    for (Item& item : shelf.items)
      if (item._id == id) item.*sold += quantity;
    shelf.Refresh();
  }

  // A list that is read again stays where it is.
  template <class Page, class Item>
  void Answer(const Page& page, bool success, const std::vector<Item>& found) {
    const double offset = tableView->Offset().y();
    page.Answer(success, found, false);
    tableView->SetOffset({0, qMin(offset, tableView->MaxOffset().y())});
  }
};
