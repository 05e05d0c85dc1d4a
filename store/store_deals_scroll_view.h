#pragma once
#include "engine/label.h"
#include "shell/ui/grid_adapter.h"
#include "store/store_deal_item.h"
#include "store/store_page.h"

// The list of deals in the store's POWER UPS tab.
class StoreDealsScrollView : public StorePage {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
  PART(Label, wipText)  // shown if there are no deals
 public:
  void SetData(const QString& drivenFrom, const Others& deepLink) override;
  // Removes a deal that can't be bought again.
  void Refresh(const StoreDealData& deal);
  // Removes expired deals and reloads the list, because new deals may have replaced them, possibly with the
  // same IDs.
  void ReplaceExpiredDeals();

  QString drivenFrom;  // where the user came from, for analytics

 protected:
  void OnCreated() override;

 private:
  GridAdapter<StoreDealData, StoreDealItem> deals;
};
