#pragma once
#include "collection/inventory_cover_item.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/grid_adapter.h"
#include "store/inventory_pack_item.h"

// Shows the packs that the user hasn't opened yet, and the covers for the card hunt.
class InventoryPackView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
  PART(InventoryCoverItem, covers)

 public:
  Q_INVOKABLE void OnBuyNowAction();

 protected:
  void OnFirstActive() override;

 private:
  void Open(const PackDetail& pack);
  void RemovePack(const PackDetail& pack);
  GridAdapter<PackDetail, InventoryPackItem> items;
};
