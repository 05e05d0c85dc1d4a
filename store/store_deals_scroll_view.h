#pragma once
#include "engine/label.h"
#include "shell/ui/grid_adapter.h"
#include "store/store_deal_item.h"
#include "store/store_page.h"

// The deals of the day.
class StoreDealsScrollView : public StorePage {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
  PART(Label, wipText)  // says that there is nothing
 public:
  void SetData(const QString& drivenFrom, const Others& deepLink) override;
  // That one can't be had any more.
  void Refresh(const StoreDealData& deal);
  // Takes away those whose time is over. Others come in their place, even under the same id.
  void Renew();

  QString drivenFrom;  // what led the player to the store, for the analytics

 protected:
  void OnCreated() override;

 private:
  GridAdapter<StoreDealData, StoreDealItem> deals;
};
