#pragma once
#include "api/models/others.h"
#include "shell/navigation/base_view.h"

// What one tab of the store shows.
class StorePage : public BaseView {
  Q_OBJECT
 public:
  using BaseView::BaseView;
  // What led the player to the store, and what he was sent to, if anything: it comes first and is marked.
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
