#pragma once
#include "api/models/store_item.h"
#include "store/store_item.h"

// A pack in the store.
class StorePackItem : public StoreItem {
  Q_OBJECT
  QML_ELEMENT
 public:
  using StoreItem::StoreItem;
  void SetData(const PackDetail& pack, StoreShelf* shelf);
};
