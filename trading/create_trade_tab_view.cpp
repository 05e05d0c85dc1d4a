#include "trading/create_trade_tab_view.h"

#include "api/me.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "trading/friend_selection_view_controller.h"
#include "trading/trade_create_view_controller.h"
#include "trading/trade_match_create_handler.h"
#include "trading/trade_view_controller.h"
#include "trading/tradematch_help_info.h"

// Returns whether the user can create a trade. If not, shows a message that explains why.
static bool CanCreateTrade() {
  GameManager* game = GameManager::GetInstance();
  const auto* hub = TradeViewController::Get();
  if (!game->IsRegisteredUser())
    game->CreateOnboardingAlert();
  else if (hub && hub->subData == "Auction")
    Inform("INFORMATION", "YOU HAVE SELECTED AUCTION FROM CARD");
  else if (Me().score.cards <= 0)
    Inform("INFORMATION", "NO CARDS ARE AVAILABLE TO CREATE TRADE");
  else
    return true;
  return false;
}

void CreateTradeTabView::OnActivated() {
  const auto* hub = TradeViewController::Get();
  const TradeResponse preselected = hub ? hub->tradeDetails.value_or(TradeResponse()) : TradeResponse();
  const bool isGiven = !preselected.offered_cards.empty();
  const std::vector<Card>& cards = isGiven ? preselected.offered_cards : preselected.preferred_cards;
  preselectedSide = cards.empty() ? "" : isGiven ? "YOU GIVE" : "YOU GET";
  if (!cards.empty()) preselectedCard->Show(cards.front(), false);
  emit changed();
}

void CreateTradeTabView::OnDirectTradeCreate() {
  if (CanCreateTrade()) FriendSelectionViewContoller::Open();
}

void CreateTradeTabView::OnOpenTradeCreate() {
  if (CanCreateTrade()) TradeCreateViewController::Open();
}

void CreateTradeTabView::OnTradeMatchCreate() {
  if (CanCreateTrade()) TradeMatchCreateHandler::OpenForMatch();
}

void CreateTradeTabView::OnClickInfo(int kind) { TradematchHelpInfo::Open(kind); }
