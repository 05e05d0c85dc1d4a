#pragma once
#include "engine/label.h"
#include "shell/ui/table_view_cell.h"
#include "shell/ui/user_picture.h"

struct AuctionBids;

// Who bids, and how much: in the row of an auction …
class BidItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, face)
  PART(Label, coins)
 public:
  using TableViewCell::TableViewCell;
  void SetIcon(const AuctionBids& bid);
};

// … and in its details, where the highest bid has a title.
class AuctionViewBidItem : public BidItem {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, nameText)
  PART(Label, bidText)
  Q_PROPERTY(bool isRejected MEMBER isRejected_ NOTIFY filled)
 public:
  using BidItem::BidItem;
  void SetIcon(const AuctionBids& bid, const QString& title);

 signals:
  void filled();

 private:
  bool isRejected_ = false;
};
