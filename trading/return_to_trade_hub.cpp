#include "trading/return_to_trade_hub.h"

#include "shell/navigation/ui_manager.h"
#include "trading/trade_view_controller.h"

void ReturnToTradeHub(const QVariantMap& result) {
  const bool hasHub = TradeViewController::Get();
  UIManager::Instance()->DismissAllSubviews(hasHub ? QVariant(result) : QVariant());
  if (!hasHub)
    Inform("INFORMATION",
           "TRADES HAVE BEEN DELIVERED!\nKEEP YOUR NOTIFICATIONS ON FOR UPDATES ON YOUR TRADE");
}
