#include "trading/trade_create_view_controller.h"

#include "collection/trade_tutorial_controller.h"
#include "shell/navigation/ui_manager.h"
#include "trading/trade_confirm_popup_handler.h"

TradeCreateViewController* TradeCreateViewController::Create() {
  return UIManager::Instance()->CreateSubScreen<TradeCreateViewController>("Prefabs/Views/OpenTradePanel");
}

void TradeCreateViewController::Open() {
  TradeCreateViewController* view = Create();
  if (!view) return;
  view->wantSide->SetSource({.from = SideSource::Needed, .isOpen = true});
  view->giveSide->SetSource({.from = SideSource::Own, .isOpen = true});
  view->TakePreselectedCards();
  view->ShowSide(true);
}

void TradeCreateViewController::Open(const TradeResponse& offerTrade) {
  TradeCreateViewController* view = Create();
  if (!view) return;
  view->offerTrade = offerTrade;
  view->giveSide->SetSource({.from = SideSource::Own, .trade_id = offerTrade._id, .isOpen = true});
  view->cardWantTab->setVisible(false);
  view->wantedCards->SetData(offerTrade.offered_cards);
  view->ShowSide(true);
}

void TradeCreateViewController::OnFirstActive() {
  if (giveSide->selected->Count()) return;
  using enum TradeTutorialController::State;
  TradeTutorialController::ShowTutorial(CardSelect, giveSide->grid->list->tableView);
  // A user who selects a card before the tutorial appears doesn't need it.
  connect(giveSide->selected, &SelectedCards::changed, this,
          [] { TradeTutorialController::SetTutorialKey(CardSelect); });
}

TradeComposer::Icon TradeCreateViewController::CentralIcon() const {
  using enum OpenTradeCentralAnimationHandler::Icon;
  const bool gives = giveSide->selected->Count();
  if (IsGiving()) return !gives ? Quarv : offerTrade ? CheckMark : RightArrow;
  return gives ? CheckMark : LeftArrow;
}

void TradeCreateViewController::OnTradeCreateButtonAction() {
  const std::vector<Card> gives = giveSide->selected->Cards();
  if (offerTrade) return TradeConfirmPopupHandler::OpenForBid(*offerTrade, gives);
  TradeConfirmPopupHandler::OpenForTrade({}, {wantSide->selected->Cards(), gives, drivenFrom});
}
