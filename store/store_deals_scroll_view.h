#pragma once
#include "shell/ui/grid_adapter.h"
#include "store/store_deal_item.h"
#include "store/store_page.h"

// The list of deals in the store's POWER UPS tab.
class StoreDealsScrollView : public StorePage {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
 public:
  void SetData(const QString& drivenFrom, const Others& deepLink) override;
  // Removes a deal that was a one-time offer or has sold out.
  void Refresh(const StoreDealData& deal);
  // Removes expired deals and reloads the list, because the server may have replaced them with new deals,
  // possibly with the same IDs.
  void ReplaceExpiredDeals();

  QString drivenFrom;  // where the user came from, for analytics

 protected:
  void OnCreated() override;

 private:
  GridAdapter<StoreDealData, StoreDealItem> deals;
};
