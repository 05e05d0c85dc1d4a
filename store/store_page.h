#pragma once
#include "api/models/others.h"
#include "shell/navigation/base_view.h"

// The content of a store tab.
class StorePage : public BaseView {
  Q_OBJECT
 public:
  using BaseView::BaseView;
  // `drivenFrom` is where the user came from, for analytics. `deepLink` can name an item to list first and
  // highlight.
  virtual void SetData(const QString& drivenFrom, const Others& deepLink) = 0;

 protected:
  template <class Item>
  static void PutFirst(std::vector<Item>& items, const QString& wantedId) {
    const auto wanted = std::ranges::find(items, wantedId, &Item::_id);
    if (wanted == items.end()) return;
    wanted->isHighlight = true;
    std::rotate(items.begin(), wanted, wanted + 1);
  }
};
