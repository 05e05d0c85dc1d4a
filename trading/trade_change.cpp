#include "trading/trade_change.h"

#include "api/api_handler.h"
#include "api/models/filter_body.h"
#include "api/models/trade_requests.h"
#include "shell/navigation/no_answer.h"
#include "shell/waiting.h"

void SendTradeChange(const QObject* owner, const TradeChange& change, Callback<> done) {
  const auto looked = [=](TradeChange::Outcome outcome) {
    if (outcome == TradeChange::Happened) return done();
    if (outcome == TradeChange::Unknown) return ExplainFailure();
    OfferReload(NoAnswer::Slow, {owner, [=] { SendTradeChange(owner, change, done); }});
  };
  const auto answered = [=](bool success, bool timedOut) {
    if (timedOut) return change.look(Waiting(owner, looked));
    if (success) done();
  };
  change.send(Waiting(owner, answered));
}

std::function<void(Callback<TradeChange::Outcome>)> LookAt(
    const QString& tradeId, const QString& bidId, std::function<bool(const TradeDetailsModel&)> hasHappened) {
  return [=](Callback<TradeChange::Outcome> told) {
    APIHandler* api = APIHandler::GetInstance();
    const auto answered = [=](bool success, const TradeDetailsModel& trade, bool) {
      told(!success             ? TradeChange::Unknown
           : hasHappened(trade) ? TradeChange::Happened
                                : TradeChange::NotYet);
    };
    api->GetTradeDetails(tradeId, bidId, {api, answered});
  };
}

std::function<void(Callback<TradeChange::Outcome>)> LookAmongMine(
    std::function<bool(const std::vector<TradeResponse>&)> hasHappened) {
  return [=](Callback<TradeChange::Outcome> told) {
    APIHandler* api = APIHandler::GetInstance();
    const auto answered = [=](bool success, const std::vector<TradeResponse>& mine, bool) {
      told(!success ? TradeChange::Unknown : hasHappened(mine) ? TradeChange::Happened : TradeChange::NotYet);
    };
    FilterBody everything;
    api->GetTradesList(ETradeCellType::Alerts, 0, 30, everything, EMyTradeCellType::Active, {api, answered});
  };
}
