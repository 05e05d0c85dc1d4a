#include "trading/trade_change.h"

#include "api/api_handler.h"
#include "shell/analytics_manager.h"
#include "shell/busy_indicator.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"

void SendTradeChange(const TradeChange& change, Callback<> done, Callback<> refused) {
  change(WithScreenBlocked(done.Owner(), [=](bool success) { success ? done() : refused(); }));
}

// GameManager owns the callback, so that the user's cards are updated even if the screen has been closed.
TradeChange AcceptOffer(const QString& tradeId, const QString& bidId, const QString& type, int revise_count) {
  return [=](const Callback<bool>& answered) {
    GameManager* game = GameManager::GetInstance();
    const auto accepted = [=](bool success) {
      if (success) game->OnNewCards();
      answered(success);
    };
    APIHandler::GetInstance()->AcceptBid(tradeId, bidId, type, {game, accepted}, revise_count);
  };
}

TradeChange DeclineOffer(const QString& tradeId, const QString& bidId) {
  return [=](auto answered) { APIHandler::GetInstance()->RejectBid(tradeId, bidId, answered); };
}

TradeChange DeleteBid(const QString& tradeId, const QString& bidId) {
  return [=](auto answered) { APIHandler::GetInstance()->DeleteBid(tradeId, bidId, answered); };
}

TradeChange DeleteTrade(const QString& tradeId) {
  return [=](auto answered) { APIHandler::GetInstance()->RejectTrade(tradeId, answered); };
}

void ConfirmTradeAction(const QString& what, Callback<> yes) {
  Confirm("TRADE", "ARE YOU SURE YOU WANT TO " + what + "?", {"NO", "YES"}, std::move(yes),
          {.isLeftDefault = what.startsWith("DELETE")});
}

void ConfirmAndSend(const QString& what, const TradeChange& change, Callback<> done, Callback<> refused) {
  ConfirmTradeAction(what, {done.Owner(), [=] { SendTradeChange(change, done, refused); }});
}

void ReportAnswer(const TradeResponse& trade, const QString& action, const QString& end,
                  const QVariantMap& counts) {
  QVariantMap values{{"TradeId", trade._id}, {"TradeType", trade.TradeAnalyticsType()}, {"Action", action}};
  AnalyticsManager::FireAnalyticsEvent("RespondToTrade", values);
  if (end.isEmpty()) return;
  values.remove("Action");
  values.insert(counts);
  values.insert({{"Count_NeedCards", int(trade.preferred_cards.size())},
                 {"Count_GiveCards", int(trade.offered_cards.size())},
                 {"Status", end}});
  AnalyticsManager::FireAnalyticsEvent("CompleteTrade", values);
}
