#include "trading/trade_match_details_view_controller.h"

#include "shell/navigation/ui_manager.h"

void TradeMatchDetailsViewController::Open(const TradeDetailsModel&, AllTradesView*) {
  UIManager::Instance()->CreateSubScreen<TradeMatchDetailsViewController>(
      "Prefabs/TradeMatch/TradeMatch_DetailsPanel");
}
