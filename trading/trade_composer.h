#pragma once
#include "engine/toggle.h"
#include "shell/navigation/general_base.h"
#include "trading/cards_table_view.h"
#include "trading/open_trade_central_animation_handler.h"
#include "trading/trade_cards.h"

// Where an offer is put together: what the player wants on one side, what he gives on the other, and between
// them the button that leads on: to the other side, or to the end. Who derives from it says where the cards
// come from, and when the button leads where.
class TradeComposer : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("")
  PART(CardsTableView, wantSide)
  PART(CardsTableView, giveSide)
  PART(Toggle, cardWantTab)
  PART(Toggle, cardGiveTab)
  PART(TradeCards, wantedCards)  // that it is all for, while they can't be changed
  PART(OpenTradeCentralAnimationHandler, tradeCentralAnimationHandler)

 public:
  // Who goes elsewhere loses what he has put together.
  static LeaveQuestion AskToDrop(BarPart part);
  LeaveQuestion AskBeforeLeaving(BarPart part) override { return AskToDrop(part); }

 protected:
  using Icon = OpenTradeCentralAnimationHandler::Icon;
  void OnCreated() override;
  bool IsGiving() const { return cardGiveTab->IsOn(); }
  void ShowSide(bool isGiving) { (isGiving ? cardGiveTab : cardWantTab)->SetIsOn(true); }
  // Those that came along from a card's own screen serve the first composer that opens.
  void TakeCarriedCards();
  QString drivenFrom = "Trade";  // what led the player here, for the analytics
  virtual Icon CentralIcon() const = 0;
  virtual void OnTradeCreateButtonAction() = 0;  // all is chosen

 private:
  void OnCentralAction();
  void Update();
};
