#pragma once
#include "api/models/filter_body.h"
#include "shell/ui/grid_adapter.h"
#include "trading/auctions/auction_cell.h"

// A list of auctions: all of them, the featured ones, or the user's own.
class AuctionListView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, auctionTableView)
  PART(QQuickItem, noAuctionObject)
  Q_PROPERTY(int kind MEMBER kind)  // as EAuctionType
 public:
  void DeletedAuction(const QString& id);

 protected:
  void OnCreated() override;
  void OnFirstActive() override { auctions.Restart(); }

 private:
  int kind = 0;
  FilterBody auctionBody;
  GridAdapter<AuctionData, AuctionCell> auctions;
};
