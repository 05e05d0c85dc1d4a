#pragma once
#include "engine/markup.h"
#include "shell/ui/grid_adapter.h"
#include "trading/auctions/auction_status.h"
#include "trading/auctions/bid_item.h"
#include "trading/tc_card_cell.h"

class AuctionCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(TCCardCell, cardPicture)
  PART(UserPicture, ownerPicture)
  PART(AuctionStatus, status)
  PART(TableView, horizontalScroll)                            // the list of bids
  Q_PROPERTY(QString ownerName READ OwnerName NOTIFY changed)  // escaped
  Q_PROPERTY(int topBid READ TopBid NOTIFY changed)
  Q_PROPERTY(int buyNow READ BuyNow NOTIFY changed)
  Q_PROPERTY(QString bidCount READ BidCount NOTIFY changed)
  Q_PROPERTY(bool isFeatured READ IsFeatured NOTIFY changed)
  Q_PROPERTY(bool isMine READ IsMine NOTIFY changed)
  Q_PROPERTY(bool hasBids READ HasBids NOTIFY changed)
  Q_PROPERTY(bool isNeeded READ IsNeeded NOTIFY changed)  // the user doesn't have the card
 public:
  using TableViewCell::TableViewCell;
  void Load(const AuctionData& auction);
  Q_INVOKABLE void OnTapAction();

 protected:
  void OnCreated() override;

 private:
  QString OwnerName() const { return Markup::Escape(auction_.user_info.nick_name.toUpper()); }
  int TopBid() const { return auction_.cur_bid_coins; }
  int BuyNow() const { return auction_.buy_now_coins; }
  QString BidCount() const;
  bool IsFeatured() const { return auction_.is_featured; }
  bool IsMine() const;
  bool HasBids() const { return !auction_.bids.empty(); }
  bool IsNeeded() const { return auction_.card.IsNeeded(); }

  AuctionData auction_;
  GridAdapter<AuctionBids, BidItem> bids_;
};
