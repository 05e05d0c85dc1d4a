#pragma once
#include "api/models/trade.h"
#include "trading/trade_composer.h"

// Lets the user create an open trade, which anyone can bid on, or bid on another user's open trade.
class TradeCreateViewController : public TradeComposer {
  Q_OBJECT
  QML_ELEMENT

 public:
  static void Open();  // opens the screen to create a trade, starting with the preselected cards, if any
  static void Open(const TradeResponse& offerTrade);  // opens the screen to bid on this trade

 protected:
  void OnFirstActive() override;
  Icon CentralIcon() const override;
  void OnTradeCreateButtonAction() override;

 private:
  static TradeCreateViewController* Create();
  std::optional<TradeResponse> offerTrade;  // the trade to bid on; not set for a new trade
};
