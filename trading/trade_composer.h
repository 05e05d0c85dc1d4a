#pragma once
#include "engine/toggle.h"
#include "shell/navigation/general_base.h"
#include "trading/cards_table_view.h"
#include "trading/open_trade_central_animation_handler.h"

// Where an offer is put together: what the player wants on one side, what he gives on the other, and between
// them the button that leads on. Who derives from it says where the cards come from, what the button does and
// when it can.
class TradeComposer : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("")
  PART(CardsTableView, wantSide)
  PART(CardsTableView, giveSide)
  PART(Toggle, cardWantTab)
  PART(Toggle, cardGiveTab)
  PART(OpenTradeCentralAnimationHandler, tradeCentralAnimationHandler)

 protected:
  using Icon = OpenTradeCentralAnimationHandler::Icon;
  void OnCreated() override;
  bool IsGiving() const { return cardGiveTab->IsOn(); }
  void ShowSide(bool isGiving) { (isGiving ? cardGiveTab : cardWantTab)->SetIsOn(true); }
  virtual Icon CentralIcon() const = 0;
  virtual void OnCentralAction() = 0;

 private:
  void Update();
};
