#pragma once
#include "shell/ui/grid_adapter.h"
#include "store/store_coins_item.h"
#include "store/store_page.h"

// All bundles of coins: a tab of the store, and the pop-up over any screen.
class StoreCoinsScrollView : public StorePage {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
  PART(QQuickItem, wipText)  // says that there are none
 public:
  void SetData(const QString& drivenFrom, const Others& deepLink) override;
  QString drivenFrom;     // what led the player here, for the analytics
  bool isBought = false;  // he has bought some here

 protected:
  void OnCreated() override;

 private:
  GridAdapter<CoinsBundle, StoreCoinsItem> items;
};
