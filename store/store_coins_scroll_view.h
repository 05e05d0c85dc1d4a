#pragma once
#include "shell/ui/grid_adapter.h"
#include "store/store_coins_item.h"
#include "store/store_page.h"

// All bundles of coins: a tab of the store, and the pop-up over any screen.
class StoreCoinsScrollView : public StorePage {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
 public:
  void SetData(const QString& drivenFrom, const Others& deepLink) override;

 private:
  GridAdapter<CoinsBundle, StoreCoinsItem> bundles;
};
