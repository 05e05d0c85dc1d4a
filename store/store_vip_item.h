#pragma once
#include "api/models/store_item.h"
#include "store/store_item.h"

// A pack or a box for VIPs.
class StoreVIPItem : public StoreItem {
  Q_OBJECT
  QML_ELEMENT
 public:
  using StoreItem::StoreItem;
  void SetData(const VIPData& item, StoreShelf* shelf);
};
