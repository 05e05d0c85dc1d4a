#pragma once
#include "engine/toggle.h"
#include "shell/navigation/general_base.h"
#include "trading/cards_table_view.h"
#include "trading/open_trade_central_animation_handler.h"
#include "trading/trade_cards.h"

// Base class for the screens where the user puts together an offer. One side has the cards that they want,
// the other side the cards that they give. The button between them switches sides or completes the offer.
// Subclasses decide which cards can be selected, and what the button does.
class TradeComposer : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("")
  PART(CardsTableView, wantSide)
  PART(CardsTableView, giveSide)
  PART(Toggle, cardWantTab)
  PART(Toggle, cardGiveTab)
  // read-only list of the cards that the user gets; hidden if the user can change them
  PART(TradeCards, wantedCards)
  PART(OpenTradeCentralAnimationHandler, tradeCentralAnimationHandler)

 public:
  // Returns the question to ask before a tap on `part` closes the screen and discards the selected cards. It
  // is empty if no confirmation is needed.
  static LeaveQuestion DiscardQuestion(BarPart part);
  LeaveQuestion AskBeforeLeaving(BarPart part) override { return DiscardQuestion(part); }

 protected:
  using Icon = OpenTradeCentralAnimationHandler::Icon;
  void OnCreated() override;
  bool IsGiving() const { return cardGiveTab->IsOn(); }
  void ShowSide(bool isGiving) { (isGiving ? cardGiveTab : cardWantTab)->SetIsOn(true); }
  // Selects the cards that were preselected on a card's details screen, if any. Then clears the preselection,
  // so that the next offer starts empty.
  void TakePreselectedCards();
  QString drivenFrom = "Trade";  // "Trade", or "Collection" if the cards were preselected; for analytics
  virtual Icon CentralIcon() const = 0;
  virtual void OnTradeCreateButtonAction() = 0;  // called when the user has finished selecting cards

 private:
  void OnCentralAction();
  void Update();
};
