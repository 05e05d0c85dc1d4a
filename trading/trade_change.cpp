#include "trading/trade_change.h"

#include <QSet>

#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/filter_body.h"
#include "api/models/trade_requests.h"
#include "shell/analytics_manager.h"
#include "shell/navigation/no_answer.h"
#include "shell/navigation/ui_manager.h"
#include "shell/waiting.h"

namespace {

using Look = std::function<void(Callback<TradeChange::Outcome>)>;

TradeChange::Outcome OutcomeOf(bool isAnswered, bool timedOut, const std::function<bool()>& hasHappened) {
  if (!isAnswered) return timedOut ? TradeChange::Unknown : TradeChange::Over;
  return hasHappened() ? TradeChange::Happened : TradeChange::NotYet;
}

// Silence says nothing: the request may have arrived, and may still do so while the player reads the alert.
void LookBack(const QObject* owner, const TradeChange& change, const Callback<>& done, bool sendAgain) {
  const auto looked = [=](TradeChange::Outcome outcome) {
    if (outcome == TradeChange::Happened) return done();
    if (outcome == TradeChange::Over) return;
    if (outcome == TradeChange::NotYet && sendAgain) return SendTradeChange(owner, change, done);
    OfferReload(NoAnswer::Slow, {owner, [=] { LookBack(owner, change, done, true); }});
  };
  change.look(Waiting(owner, looked));
}

// Without a bid: all that the user has of this trade.
Look LookWhetherGone(const QString& tradeId, const QString& bidId) {
  return LookAmongMine([=](const std::vector<TradeResponse>& mine) {
    return std::ranges::none_of(mine, [&](const TradeResponse& one) {
      return one._id == tradeId && (bidId.isEmpty() || one.bid_id == bidId);
    });
  });
}

}  // namespace

void SendTradeChange(const QObject* owner, const TradeChange& change, Callback<> done) {
  const auto answered = [=](bool success, bool timedOut) {
    if (timedOut) return LookBack(owner, change, done, false);
    if (success) done();
  };
  change.send(Waiting(owner, answered));
}

void SendNewTrade(const QObject* owner, const QStringList& offered,
                  const std::function<void(Callback<bool, const TradeResponse&, bool>)>& send,
                  Callback<const QString&> done) {
  const auto id = std::make_shared<QString>();
  const auto isThere = [=, copies = QSet(offered.begin(), offered.end())](const auto& mine) {
    const QString me = Me().user_id;
    for (const TradeResponse& trade : mine) {
      const QStringList its = CardsListExtensions::GetCardIds(trade.offered_cards);
      if (!trade.IsMyTrade(me) || QSet(its.begin(), its.end()) != copies) continue;
      *id = trade._id;
      return true;
    }
    return false;
  };
  const auto sendIt = [=](Callback<bool, bool> answered) {
    const auto made = [=](bool success, const TradeResponse& trade, bool timedOut) {
      *id = trade._id;
      answered(success, timedOut);
    };
    send({owner, made});
  };
  SendTradeChange(owner, {.send = sendIt, .look = LookAmongMine(isThere)}, {owner, [=] { done(*id); }});
}

Look LookAt(const QString& tradeId, const QString& bidId,
            std::function<bool(const TradeDetailsModel&)> hasHappened) {
  return [=](Callback<TradeChange::Outcome> told) {
    APIHandler* api = APIHandler::GetInstance();
    const auto answered = [=](bool success, const TradeDetailsModel& trade, bool timedOut) {
      told(OutcomeOf(success, timedOut, [&] { return hasHappened(trade); }));
    };
    api->GetTradeDetails(tradeId, bidId, {api, answered});
  };
}

Look LookAmongMine(std::function<bool(const std::vector<TradeResponse>&)> hasHappened) {
  return [=](Callback<TradeChange::Outcome> told) {
    constexpr int kAllThereAre = 200;
    APIHandler* api = APIHandler::GetInstance();
    const auto answered = [=](bool success, const std::vector<TradeResponse>& mine, bool timedOut) {
      told(OutcomeOf(success, timedOut, [&] { return hasHappened(mine); }));
    };
    FilterBody everything;
    api->GetTradesList(ETradeCellType::Alerts, 0, kAllThereAre, everything, EMyTradeCellType::Active,
                       {api, answered});
  };
}

TradeChange AcceptOffer(const QString& tradeId, const QString& bidId, const QString& type,
                        Callback<> refused) {
  const auto send = [=](const Callback<bool, bool>& answered) {
    const auto told = [=](bool success, bool timedOut) {
      if (!success && !timedOut) refused();
      answered(success, timedOut);
    };
    APIHandler::GetInstance()->AcceptBid(tradeId, bidId, type, {answered.Owner(), told});
  };
  return {send, LookAt(tradeId, bidId,
                       [](const auto& trade) { return trade.TradeState() == ETradeState::successful; })};
}

TradeChange DeclineOffer(const QString& tradeId, const QString& bidId) {
  return {[=](auto answered) { APIHandler::GetInstance()->RejectBid(tradeId, bidId, answered); },
          LookAt(tradeId, bidId, [](const auto& trade) { return trade.status == "rejected"; })};
}

TradeChange WithdrawOffer(const QString& tradeId, const QString& bidId) {
  return {DeclineOffer(tradeId, bidId).send, LookWhetherGone(tradeId, bidId)};
}

TradeChange DeleteBid(const QString& tradeId, const QString& bidId) {
  return {[=](auto answered) { APIHandler::GetInstance()->DeleteBid(tradeId, bidId, answered); },
          LookWhetherGone(tradeId, bidId)};
}

TradeChange DeleteTrade(const QString& tradeId) {
  return {[=](auto answered) { APIHandler::GetInstance()->RejectTrade(tradeId, answered); },
          LookWhetherGone(tradeId, {})};
}

void AskIfSure(const QString& what, Callback<> yes) {
  Confirm("TRADE", "ARE YOU SURE YOU WANT TO " + what + "?", {"NO", "YES"}, std::move(yes));
}

void AskToChange(const QString& what, const QObject* owner, const TradeChange& change, Callback<> done) {
  AskIfSure(what, {owner, [=] { SendTradeChange(owner, change, done); }});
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
