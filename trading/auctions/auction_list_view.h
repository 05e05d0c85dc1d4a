#pragma once
#include "api/models/filter_body.h"
#include "collection/common_filter_and_sort.h"
#include "engine/input_field.h"
#include "trading/auctions/auction_cell.h"

// A list of auctions: all of them, the featured ones, or those in which the user sells or bids.
class AuctionListView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(InputField, searchInputField)
  PART(TableView, auctionTableView)
  PART(QQuickItem, noAuctionObject)
  Q_PROPERTY(int kind MEMBER kind)                         // an EAuctionType
  Q_PROPERTY(int filterHeight READ FilterHeight CONSTANT)  // height of the closed filter panel below the list

 protected:
  void OnCreated() override;
  void OnFirstActive() override;
  void OnActivated() override;
  void OnDeactivated() override;

 private:
  static int FilterHeight() { return CommonFilterAndSort::kHeaderHeight; }
  void Fetch(const GridAdapter<AuctionData, AuctionCell>::Page& page);

  int kind = 0;
  FilterBody auctionBody;
  GridAdapter<AuctionData, AuctionCell> auctions;
  bool isStale_ = false;  // reload when shown again, because the user has placed a bid or switched tabs
};
