#include "trading/trade_actions.h"

#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "trading/trade_create_view_controller.h"

void TradeActions::OnClickedChat() const { Inform("TRADE CHAT", "Trade chat opens soon."); }
void TradeActions::OnClickedRevise() const {}
void TradeActions::OnClickAcceptTrade() const {}
void TradeActions::OnClickDeleteTrade() const {}
void TradeActions::OnClickedCancle() const {}
void TradeActions::OnClickDeleteOpenTrade() const {}
void TradeActions::OnClickPlaceABid() const {
  GameManager* game = GameManager::GetInstance();
  if (!game->IsRegisteredUser()) return game->CreateOnboardingAlert();
  TradeCreateViewController::Open(trade);
}
void TradeActions::OnClickViewAllBids() const {}
void TradeActions::OnClickViewNewCards() const {}
