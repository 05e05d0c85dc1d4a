#pragma once
#include "api/models/others.h"
#include "shell/navigation/base_view.h"

// The content of one tab of the store.
class StorePage : public BaseView {
  Q_OBJECT
 public:
  using BaseView::BaseView;
  // `drivenFrom` is where the user came from, for analytics. If `deepLink` names an item, it's listed first
  // and highlighted.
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
