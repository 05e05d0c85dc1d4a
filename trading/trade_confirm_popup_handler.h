#pragma once
#include "api/models/trade.h"
#include "api/models/trade_requests.h"
#include "engine/label.h"
#include "shell/navigation/pop_up_view.h"
#include "trading/trade_cards.h"
#include "trading/trade_match_confirmation.h"

// The last look at a trade or a bid before it is sent. It is sent once: when the league refuses, the way
// leads back to whoever put it together.
class TradeConfirmPopupHandler : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, titleText)
  PART(Label, tradeText)
  PART(TradeCards, cardsIGiveImages)
  PART(TradeCards, cardsIWantImages)
  PART(InputField, mComments)  // with a direct trade
  PART(Button, confirmButton)

 public:
  TradeConfirmPopupHandler() : PopUpView(BackOrder::Form) {}
  static void OpenForBid(const TradeResponse& trade, const std::vector<Card>& gives);
  // A direct trade with the friend, or an open one if the id is empty.
  static void OpenForTrade(const QString& friendId, const TradeMatchCardsDetail& cards);

  Q_INVOKABLE void ConfirmButtonAction();

 private:
  static TradeConfirmPopupHandler* Create(const std::vector<Card>& gives, const std::vector<Card>& wants);
  void CreateBid();
  void CreateTrade();
  void End(const QVariantMap& result);

  std::optional<TradeResponse> offerTradeModel;  // that is bid on
  DirectTradeCreateModel tradeCreateBody;
  std::vector<Card> cardsIGive;
  QString directedFrom;
};
