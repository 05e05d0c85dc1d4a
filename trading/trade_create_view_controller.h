#pragma once
#include "api/models/trade.h"
#include "trading/trade_composer.h"

// Puts together an open trade, which anybody may bid on, or a bid on somebody else's.
class TradeCreateViewController : public TradeComposer {
  Q_OBJECT
  QML_ELEMENT

 public:
  static void Open();                                 // with the cards that the hub carries, if any
  static void Open(const TradeResponse& offerTrade);  // a bid

 protected:
  void OnFirstActive() override;
  Icon CentralIcon() const override;
  void OnTradeCreateButtonAction() override;

 private:
  static TradeCreateViewController* Create();
  std::optional<TradeResponse> offerTrade;  // that is bid on
};
