#include "trading/trade_confirm_popup_handler.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "shell/analytics_manager.h"
#include "shell/busy_indicator.h"
#include "trading/return_to_trade_hub.h"

TradeConfirmPopupHandler* TradeConfirmPopupHandler::Create(const std::vector<Card>& gives,
                                                           const std::vector<Card>& wants) {
  auto* view = PopUpView::Open<TradeConfirmPopupHandler>("Prefabs/Views/TradeConfirmPopUp");
  if (!view) return nullptr;
  view->cardsIGive = gives;
  view->cardsIGiveImages->SetData(gives);
  view->cardsIWantImages->SetData(wants);
  return view;
}

void TradeConfirmPopupHandler::OpenForBid(const TradeResponse& trade, const std::vector<Card>& gives) {
  TradeConfirmPopupHandler* view = Create(gives, trade.offered_cards);
  if (!view) return;
  view->offerTradeModel = trade;
  view->titleText->SetText("BID CONFIRMATION");
  view->tradeText->SetText(QString("YOU ARE PLACING A BID IN RESPONSE TO <color=#00ffffff>%1'S</color> TRADE")
                               .arg(Markup::Escape(trade.user_info.nick_name.toUpper())));
}

void TradeConfirmPopupHandler::OpenForTrade(const QString& friendId, const TradeMatchCardsDetail& cards) {
  const std::vector<Card>&gives = cards.cardsCreatorGive, &wants = cards.cardsCreatorWant;
  TradeConfirmPopupHandler* view = Create(gives, wants);
  if (!view) return;
  const bool isDirect = !friendId.isEmpty();
  DirectTradeCreateModel& request = view->tradeCreateBody;
  request.user_level = Me().score.level;
  request.offered_cards = CardsListExtensions::GetCardIds(gives);
  request.preferred_cards =
      isDirect ? CardsListExtensions::GetCardIds(wants) : CardsListExtensions::GetCardMetaIds(wants);
  request.expiry_time = 24;
  request.trade_type = isDirect ? "direct" : "open";
  request.friend_id = friendId;
  // A card without a card_id stands for any copy of its design.
  for (const Card& card : wants)
    if (card.card_id.isEmpty()) request.wishlist_card_meta << card.card_meta_id;
  view->directedFrom = cards.tradeFrom;
  view->tradeText->SetText(
      QString("THIS %1 TRADE WILL AUTO EXPIRE IN 24 HOURS").arg(request.trade_type.toUpper()));
  if (isDirect) cards.EditComment(view->mComments);
}

void TradeConfirmPopupHandler::ConfirmButtonAction() {
  confirmButton->setEnabled(false);
  offerTradeModel ? CreateBid() : CreateTrade();
}

void TradeConfirmPopupHandler::CreateBid() {
  const QString id = offerTradeModel->_id;
  const auto answered = [this, id](bool success) {
    if (!success) return;
    const QVariantMap result{
        {"TradeId", id}, {"TradeType", offerTradeModel->TradeAnalyticsType()}, {"Action", "PlaceBid"}};
    AnalyticsManager::FireAnalyticsEvent("RespondToTrade", result);
    End(result);
  };
  APIHandler::GetInstance()->CreateBid(id, cardsIGive, WithScreenBlocked(this, answered));
}

void TradeConfirmPopupHandler::CreateTrade() {
  tradeCreateBody.trade_message = mComments->Text();
  const auto created = [this](bool success, const TradeResponse& trade) {
    if (!success) return;
    QVariantMap result{{"TradeId", trade._id},
                       {"TradeType", tradeCreateBody.trade_type},
                       {"From", directedFrom},
                       {"Status", "Success"}};
    AnalyticsManager::FireAnalyticsEvent("CreateTrade", result);
    result["Action"] = "Create";
    End(result);
  };
  APIHandler::GetInstance()->CreateTrade(tradeCreateBody, WithScreenBlocked(this, created));
}

void TradeConfirmPopupHandler::End(const QVariantMap& result) {
  Destroy(this);
  ReturnToTradeHub(result);
}
