#pragma once
#include "api/me.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/grid_adapter.h"
#include "shell/ui/pointing_hand.h"
#include "trading/new_cards.h"
#include "trading/offer_cell.h"
#include "trading/trade_actions.h"
#include "trading/trade_cards.h"

class TradeMatchTradeCell;

// The details of a trade: its cards and the offers made on it or, if it is completed, the cards that the user
// has received.
class TradeMatchDetailsViewController : public GeneralBase, public ISelectCell {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, tradeCellPlace)  // container for the trade's TradeMatchTradeCell
  PART(TableView, offersScrollRef)
  PART(PointingHand, tutorialHand)
  PART(NewCards, newCardContent)
  PART(UserPicture, playerProfile)
  Q_PROPERTY(QString tradeType MEMBER tradeType NOTIFY changed)
  Q_PROPERTY(QString playerName MEMBER playerName NOTIFY changed)  // escaped
  Q_PROPERTY(int offers READ Offers NOTIFY changed)
  Q_PROPERTY(bool hasSelection READ HasSelection NOTIFY changed)
  // whether the user can accept or decline the selected offer
  Q_PROPERTY(bool canAnswer READ CanAnswer NOTIFY changed)
  Q_PROPERTY(bool canDelete READ CanDelete NOTIFY changed)
  Q_PROPERTY(bool isCompleted READ IsCompleted NOTIFY changed)

 public:
  static void Open(const TradeDetailsModel& trade, AllTradesView* list);

  Q_INVOKABLE void OnAcceptAction();
  Q_INVOKABLE void OnRejectAction();
  Q_INVOKABLE void OnRejectTradeAction();

  bool CanSelectCell(TableViewCell* cell) override;
  void OnSelectCell(TableViewCell* cell, const Card& card, bool isSelected) override;

 protected:
  void OnCreated() override;

 private:
  int Offers() const { return int(tradeDetails.bids.size()); }
  bool HasSelection() const { return offeredUser.has_value(); }
  bool IsOfferOpen() const;  // whether the selected offer is still open
  bool CanAnswer() const {
    return IsOfferOpen() && IsMyTrade() && tradeDetails.TradeState() == ETradeState::waiting;
  }
  bool CanDelete() const { return IsOfferOpen() && offeredUser->user_info.user_id == Me().user_id; }
  bool IsCompleted() const;
  bool IsMyTrade() const;
  std::vector<Card> ReceivedCards() const;
  void SetView();
  void ReloadTrade();
  void SelectOffer(std::optional<BidUserDetails> bid);
  void ShowOfferHint();

  QString tradeType, playerName;
  QPointer<TradeMatchTradeCell> mTradeMatchCell;
  TradeDetailsModel tradeDetails;
  QPointer<AllTradesView> list;  // the list that this screen was opened from
  std::optional<BidUserDetails> offeredUser;
  GridAdapter<BidUserDetails, OfferCell> cells;
};
