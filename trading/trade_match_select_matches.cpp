#include "trading/trade_match_select_matches.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/trade.h"
#include "shell/analytics_manager.h"
#include "shell/busy_indicator.h"
#include "shell/navigation/ui_manager.h"
#include "trading/return_to_trade_hub.h"

void TradeMatchSelectMatches::Open(const TradeMatchCardsDetail& cards,
                                   const std::vector<TradeMatchData>& users) {
  auto* view = UIManager::Instance()->CreateSubScreen<TradeMatchSelectMatches>(
      "Prefabs/TradeMatch/TradeMatch_SelectMatches");
  if (!view) return;
  view->mCardsDetail = cards;
  view->sides->gives->SetData(cards.cardsCreatorGive);
  view->sides->wants->SetData(cards.cardsCreatorWant);
  view->mTextTradesAvaiable->SetText(users.size() == 1
                                         ? "TOP MATCH FOR YOUR TRADE"
                                         : QString("TOP %1 MATCHES FOR YOUR TRADE").arg(users.size()));
  view->sendButton->setEnabled(false);
  view->rows_.Show(view->tableView, [view](TradeMatchMatchItem* row, const TradeMatchData& user) {
    row->SetData(user, view);
  });
  view->rows_.Begin(users, false);
}

bool TradeMatchSelectMatches::IsSelected(const TradeMatchData& user) const {
  return std::ranges::find(selectedUsersData, user.u_id, &TradeMatchData::u_id) != selectedUsersData.end();
}

void TradeMatchSelectMatches::OnSelection(const TradeMatchData& user) {
  if (!std::erase_if(selectedUsersData, [&](const auto& selected) { return selected.u_id == user.u_id; }))
    selectedUsersData.push_back(user);
  sendButton->setEnabled(!selectedUsersData.empty());
}

void TradeMatchSelectMatches::OnClickSendRequest() {
  TradeMatchConfirmation::Open(selectedUsersData, mCardsDetail, TradeMatchConfirmation::WithComment,
                               {this, [this](const QString& comment) { CallCreateAPI(comment); }});
}

void TradeMatchSelectMatches::CallCreateAPI(const QString& comment) {
  CreateTradeMatchBody body;
  CreateTradeMatchBodyAttributes& request = body.attributes;
  request.user_level = Me().score.level;
  request.offered_cards = CardsListExtensions::GetCardIds(mCardsDetail.cardsCreatorGive);
  request.preferred_cards = CardsListExtensions::GetCardMetaIds(mCardsDetail.cardsCreatorWant);
  request.trade_message = comment;
  for (const TradeMatchData& user : selectedUsersData) request.selected_bid_users << user.u_id;
  const auto report = [=, this](QVariantMap outcome) {
    outcome.insert({{"TradeType", "Match"},
                    {"UserCount", int(selectedUsersData.size())},
                    {"From", mCardsDetail.tradeFrom}});
    AnalyticsManager::FireAnalyticsEvent("CreateTrade", outcome);
    return outcome;
  };
  const auto created = [=](bool success, const TradeResponse& trade) {
    if (!success) return void(report({{"Status", "Fail"}}));
    Inform("INFORMATION",
           "TRADES HAVE BEEN DELIVERED!\nKEEP YOUR NOTIFICATIONS ON FOR UPDATES ON YOUR TRADE");
    QVariantMap result = report({{"TradeId", trade._id}, {"Status", "Success"}});
    result["Action"] = "Create";
    ReturnToTradeHub(result);
  };
  APIHandler::GetInstance()->CreateTradeMatch(body, WithScreenBlocked(this, created));
}
