#pragma once
#include "shell/ui/grid_adapter.h"
#include "store/store_deal_item.h"
#include "store/store_page.h"

// The deals of the day.
class StoreDealsScrollView : public StorePage {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
 public:
  void SetData(const QString& drivenFrom, const Others& deepLink) override;

 private:
  GridAdapter<StoreDealData, StoreDealItem> deals;
};
