#include "trading/create_trade_tab_view.h"

#include "trading/friend_selection_view_controller.h"
#include "trading/trade_create_view_controller.h"
#include "trading/trade_match_create_handler.h"

void CreateTradeTabView::OnDirectTradeCreate() { FriendSelectionViewContoller::Open(); }
void CreateTradeTabView::OnOpenTradeCreate() { TradeCreateViewController::Open(); }
void CreateTradeTabView::OnTradeMatchCreate() { TradeMatchCreateHandler::OpenForMatch(); }
