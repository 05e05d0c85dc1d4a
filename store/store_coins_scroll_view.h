#pragma once
#include "shell/ui/grid_adapter.h"
#include "store/store_coins_item.h"
#include "store/store_page.h"

// The list of coin bundles, in the store's COINS tab and in StoreCoinsPopUp.
class StoreCoinsScrollView : public StorePage {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
 public:
  void SetData(const QString& drivenFrom, const Others& deepLink) override;
  QString drivenFrom;     // where the user came from, for analytics
  bool isForVIP = false;  // list only bundles that include VIP access
  bool isBought = false;  // the user has bought coins from this list

 protected:
  void OnCreated() override;

 private:
  GridAdapter<CoinsBundle, StoreCoinsItem> items;
};
