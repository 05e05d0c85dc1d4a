#pragma once
#include "store/store_box_item.h"
#include "store/store_shelf.h"

// The boxes of a brand.
class StoreBoxScrollView : public StoreShelf {
  Q_OBJECT
  QML_ELEMENT
 public:
  void SetBrand(const BrandDetail& brand, const QString& highlightedId) override;
  void Reload() override { items.Restart(); }
  void OnSold(const QString& id, int quantity) override;

 protected:
  void OnCreated() override;

 private:
  GridAdapter<BoxData, StoreBoxItem> items;
};
