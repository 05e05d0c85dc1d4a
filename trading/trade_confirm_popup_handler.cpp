#include "trading/trade_confirm_popup_handler.h"

void TradeConfirmPopupHandler::OpenForBid(const TradeResponse&, const std::vector<Card>&) {
  PopUpView::Open<TradeConfirmPopupHandler>("Prefabs/Views/TradeConfirmPopUp");
}

void TradeConfirmPopupHandler::OpenForTrade(const DirectTradeCreateModel&, const std::vector<Card>&,
                                            const std::vector<Card>&, const QString&) {
  PopUpView::Open<TradeConfirmPopupHandler>("Prefabs/Views/TradeConfirmPopUp");
}
