#pragma once
#include "api/models/store_item.h"
#include "store/store_item.h"

// A box in the store.
class StoreBoxItem : public StoreItem {
  Q_OBJECT
  QML_ELEMENT
 public:
  using StoreItem::StoreItem;
  void SetData(const BoxData& box, StoreShelf* shelf);
};
