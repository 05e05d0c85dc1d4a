#pragma once
#include "api/models/trade.h"
#include "engine/button.h"
#include "shell/ui/table_view_cell.h"
#include "shell/user_picture.h"
#include "trading/trade_cards.h"

// A row that shows an offer made on a trade. Tapping the row selects or deselects the offer.
class OfferCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Button, button)
  PART(UserPicture, profilePic)
  PART(TradeCards, cards)
  Q_PROPERTY(int playerIndexLabel MEMBER playerIndexLabel_ NOTIFY changed)
  Q_PROPERTY(QString username MEMBER username_ NOTIFY changed)  // escaped
  Q_PROPERTY(QString cardsText MEMBER cardsText_ NOTIFY changed)
  Q_PROPERTY(bool isRejected MEMBER isRejected_ NOTIFY changed)
  Q_PROPERTY(bool isSelected MEMBER isSelected_ NOTIFY changed)
  Q_PROPERTY(bool isForMe MEMBER isForMe NOTIFY changed)  // whether the offer is for the user's own trade

 public:
  using TableViewCell::TableViewCell;
  bool isForMe = false;
  void Load(const BidUserDetails& bid, int playerIndex, bool isSelected, ISelectCell* handler);
  const BidUserDetails& BidUser() const { return bid_; }
  Q_INVOKABLE void OnSelectCell();

 private:
  BidUserDetails bid_;
  int playerIndexLabel_ = 0;
  QString username_, cardsText_;
  bool isRejected_ = false, isSelected_ = false;
};
