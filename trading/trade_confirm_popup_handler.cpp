#include "trading/trade_confirm_popup_handler.h"

#include <QSet>

#include "api/api_handler.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "trading/end_trade.h"
#include "trading/trade_change.h"

// In whatever order they come.
static QSet<QString> Copies(const std::vector<Card>& cards) {
  QSet<QString> copies;
  for (const Card& card : cards) copies << card.card_id;
  return copies;
}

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
  TradeConfirmPopupHandler* view = Create(gives, {});
  if (!view) return;
  view->offerTradeModel = trade;
  view->titleText->SetText("BID CONFIRMATION");
  view->tradeText->SetText(QString("YOU ARE PLACING A BID IN RESPONSE TO <color=#00ffffff>%1'S</color> TRADE")
                               .arg(Markup::Escape(trade.user_info.nick_name.toUpper())));
}

void TradeConfirmPopupHandler::OpenForTrade(const DirectTradeCreateModel& wish,
                                            const std::vector<Card>& gives, const std::vector<Card>& wants,
                                            const QString& from) {
  TradeConfirmPopupHandler* view = Create(gives, wants);
  if (!view) return;
  view->tradeCreateBody = wish;
  view->directedFrom = from;
  view->tradeText->SetText(
      QString("THIS %1 TRADE WILL AUTO EXPIRE IN 24 HOURS").arg(wish.trade_type.toUpper()));
  view->mComments->setVisible(!wish.friend_id.isEmpty());
}

void TradeConfirmPopupHandler::ConfirmButtonAction() {
  confirmButton->setEnabled(false);
  offerTradeModel ? CreateBid() : CreateTrade();
}

void TradeConfirmPopupHandler::CreateBid() {
  const QString id = offerTradeModel->_id;
  const auto isThere = [gives = Copies(cardsIGive)](const TradeDetailsModel& trade) {
    const BidUserDetails* bid = trade.MyBidDetails(GameManager::GetInstance()->dataHandler->User().user_id);
    return bid && bid->status != "rejected" && Copies(bid->proposed_cards) == gives;
  };
  const auto send = [id, gives = cardsIGive](Callback<bool, bool> answered) {
    APIHandler::GetInstance()->CreateBid(id, gives, answered);
  };
  const auto done = [this, id] {
    const QVariantMap result{
        {"TradeId", id}, {"TradeType", offerTradeModel->TradeAnalyticsType()}, {"Action", "PlaceBid"}};
    AnalyticsManager::FireAnalyticsEvent("RespondToTrade", result);
    End(result);
  };
  SendTradeChange(this, {.send = send, .look = LookAt(id, {}, isThere)}, {this, done});
}

// A copy lies in one trade at a time, so the new trade is known by what it offers.
void TradeConfirmPopupHandler::CreateTrade() {
  const auto id = std::make_shared<QString>();
  const auto isThere = [id, gives = Copies(cardsIGive)](const std::vector<TradeResponse>& mine) {
    const QString me = GameManager::GetInstance()->dataHandler->User().user_id;
    const auto found = std::ranges::find_if(mine, [&](const TradeResponse& trade) {
      return trade.IsMyTrade(me) && Copies(trade.offered_cards) == gives;
    });
    if (found != mine.end()) *id = found->_id;
    return found != mine.end();
  };
  const auto send = [this, id](Callback<bool, bool> answered) {
    tradeCreateBody.trade_message = mComments->Text();
    const auto created = [id, answered](bool success, const TradeResponse& trade, bool timedOut) {
      *id = trade._id;
      answered(success, timedOut);
    };
    APIHandler::GetInstance()->CreateTrade(tradeCreateBody, {this, created});
  };
  const auto done = [this, id] {
    QVariantMap result{{"TradeId", *id},
                       {"TradeType", tradeCreateBody.trade_type},
                       {"From", directedFrom},
                       {"Status", "Success"}};
    AnalyticsManager::FireAnalyticsEvent("CreateTrade", result);
    result["Action"] = "Create";
    End(result);
  };
  SendTradeChange(this, {.send = send, .look = LookAmongMine(isThere)}, {this, done});
}

void TradeConfirmPopupHandler::End(const QVariantMap& result) {
  Destroy(this);
  EndTrade(result);
}
