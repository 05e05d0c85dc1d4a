#pragma once
#include "store/store_shelf.h"
#include "store/store_vip_item.h"

// What a brand sells to VIPs.
class StoreVIPScrollView : public StoreShelf {
  Q_OBJECT
  QML_ELEMENT
 public:
  void SetBrand(const BrandDetail& brand, const QString& highlightedId) override;
  void Reload() override { items.Restart(); }
  void OnSold(const QString& id, int quantity) override;

 protected:
  void OnCreated() override;

 private:
  GridAdapter<VIPData, StoreVIPItem> items;
};
