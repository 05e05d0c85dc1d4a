#pragma once
#include "shell/ui/table_view_cell.h"
#include "shell/user_picture.h"

struct AuctionBids;

// A bid in an auction's row, with the bidder's picture and the amount.
class BidItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, face)
  Q_PROPERTY(int coins MEMBER coins_ NOTIFY changed)
  Q_PROPERTY(bool isBest MEMBER isBest_ NOTIFY changed)
 public:
  using TableViewCell::TableViewCell;
  void SetIcon(const AuctionBids& bid, bool isBest);

 private:
  int coins_ = 0;
  bool isBest_ = false;
};

// A bid on an auction's details screen. The highest bid is labeled "BEST BID" or "BUYER".
class AuctionViewBidItem : public BidItem {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString nameText MEMBER nameText_ NOTIFY changed)  // escaped
  Q_PROPERTY(QString bidText MEMBER bidText_ NOTIFY changed)
  Q_PROPERTY(bool isRejected MEMBER isRejected_ NOTIFY changed)
  Q_PROPERTY(double share MEMBER share_ NOTIFY changed)  // this bid divided by the highest bid
 public:
  using BidItem::BidItem;
  void SetIcon(const AuctionBids& bid, const QString& title, int highest);

 private:
  QString nameText_, bidText_;
  bool isRejected_ = false;
  double share_ = 1;
};
