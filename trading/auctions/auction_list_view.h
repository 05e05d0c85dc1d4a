#pragma once
#include "api/models/filter_body.h"
#include "engine/input_field.h"
#include "trading/auctions/auction_cell.h"

// A list of auctions: all, featured, or those in which the user is the seller or a bidder.
class AuctionListView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(InputField, searchInputField)
  PART(TableView, auctionTableView)
  Q_PROPERTY(Kind kind MEMBER kind)

 public:
  enum Kind {
    All = int(EAuctionType::AllAuction),
    Featured = int(EAuctionType::FeaturedAuction),
    Mine = int(EAuctionType::MyAuction)
  };
  Q_ENUM(Kind)

 protected:
  void OnCreated() override;
  void OnFirstActive() override;
  void OnActivated() override;
  void OnDeactivated() override;

 private:
  void Fetch(const GridAdapter<AuctionData, AuctionCell>::Page& page);

  Kind kind = All;
  FilterBody auctionBody;
  GridAdapter<AuctionData, AuctionCell> auctions;
  // the list must reload when it is shown again, because the user has placed a bid or switched tabs
  bool isStale_ = false;
};
