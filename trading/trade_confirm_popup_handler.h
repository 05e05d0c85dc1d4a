#pragma once
#include "api/models/trade.h"
#include "api/models/trade_requests.h"
#include "shell/navigation/pop_up_view.h"

// The last look at a trade or a bid before it is sent.
class TradeConfirmPopupHandler : public PopUpView {
  Q_OBJECT
  QML_ELEMENT

 public:
  TradeConfirmPopupHandler() : PopUpView(BackOrder::Form) {}
  static void OpenForBid(const TradeResponse& trade, const std::vector<Card>& gives);
  // An open trade, or a direct one if it names a friend. `from` says for the analytics what led the player
  // here.
  static void OpenForTrade(const DirectTradeCreateModel& wish, const std::vector<Card>& gives,
                           const std::vector<Card>& wants, const QString& from);

  Q_INVOKABLE void ConfirmButtonAction() {}
};
