#pragma once
#include "shell/navigation/packs_pop_up.h"
#include "store/store_pack_item.h"
#include "store/store_shelf.h"

// The packs of a brand.
class StorePackScrollView : public StoreShelf {
  Q_OBJECT
  QML_ELEMENT
 public:
  void SetBrand(const BrandDetail& brand, const QString& highlightedId) override;
  void Reload() override { packs.Restart(); }
  // In place of a brand's: those in which something can be found. Says so once they have come.
  void SetWanted(const PacksWanted& wanted, Callback<> shown);
  void OnSold(const QString& id, int quantity) override;

 protected:
  void OnCreated() override;
  GridAdapter<PackDetail, StorePackItem> packs;
};
