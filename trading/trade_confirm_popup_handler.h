#pragma once
#include "api/models/trade.h"
#include "api/models/trade_requests.h"
#include "engine/label.h"
#include "shell/navigation/pop_up_view.h"
#include "trading/trade_cards.h"
#include "trading/trade_match_confirmation.h"

// Asks the user to confirm a new trade or a bid. The offer can be sent only once: if the server refuses it,
// the user has to go back and edit it.
class TradeConfirmPopupHandler : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, titleText)
  PART(Label, tradeText)
  PART(TradeCards, cardsIGiveImages)
  PART(TradeCards, cardsIWantImages)
  PART(InputField, mComments)  // only visible for direct trades
  PART(Button, confirmButton)

 public:
  TradeConfirmPopupHandler() : PopUpView(BackPriority::Form) {}
  static void OpenForBid(const TradeResponse& trade, const std::vector<Card>& gives);
  // Opens the dialog for a direct trade with this friend, or for an open trade if `friendId` is empty.
  static void OpenForTrade(const QString& friendId, const TradeMatchCardsDetail& cards);

  Q_INVOKABLE void ConfirmButtonAction();

 private:
  static TradeConfirmPopupHandler* Create(const std::vector<Card>& gives, const std::vector<Card>& wants);
  void CreateBid();
  void CreateTrade();
  void End(const QVariantMap& result);

  std::optional<TradeResponse> offerTradeModel;  // the trade to bid on; not set for a new trade
  DirectTradeCreateModel tradeCreateBody;
  std::vector<Card> cardsIGive;
  QString directedFrom;
};
