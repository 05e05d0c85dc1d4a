#pragma once
#include <functional>

#include "api/models/trade.h"
#include "engine/callback.h"

// A request that changes a trade, made once. When no answer comes, the league is asked what came of it: if it
// has happened, all goes on as if the answer had come, and if not, the player may send it again.
//
//   SendTradeChange(this, {.send = [=](auto answered) { api->AcceptBid(id, bid, "direct", answered); },
//                          .look = LookAt(id, bid, [](const auto& trade) { return trade.status == … ; })},
//                   {this, [this] { … }});
struct TradeChange {
  enum Outcome {
    Happened,
    NotYet,
    Unknown,  // this question had no answer either
    Over      // there is no such trade any more, and the player has been told
  };
  std::function<void(Callback<bool, bool>)> send;  // tells success, and whether no answer came
  std::function<void(Callback<Outcome>)> look;
};
// The screen is covered until it has ended. Only a success is told: after a failure all has been said.
void SendTradeChange(const QObject* owner, const TradeChange& change, Callback<> done);

// The same for a new trade, of which the id is told. A copy lies in one trade at a time, so it is known by
// the copies that it offers.
void SendNewTrade(const QObject* owner, const QStringList& offered,
                  const std::function<void(Callback<bool, const TradeResponse&, bool>)>& send,
                  Callback<const QString&> done);

// Whether this holds for the trade now.
std::function<void(Callback<TradeChange::Outcome>)> LookAt(
    const QString& tradeId, const QString& bidId, std::function<bool(const TradeDetailsModel&)> hasHappened);
// Whether this holds for the user's running trades, newest first: for what is new, or gone.
std::function<void(Callback<TradeChange::Outcome>)> LookAmongMine(
    std::function<bool(const std::vector<TradeResponse>&)> hasHappened);

// The answers to somebody else's offer, and what the player can do with his own. One that can't be accepted
// has changed since it was shown, or is gone: it is to be shown anew.
TradeChange AcceptOffer(const QString& tradeId, const QString& bidId, const QString& type,
                        Callback<> refused);
TradeChange DeclineOffer(const QString& tradeId, const QString& bidId);
TradeChange WithdrawOffer(const QString& tradeId, const QString& bidId);  // a proposal to one partner
TradeChange DeleteBid(const QString& tradeId, const QString& bidId);
TradeChange DeleteTrade(const QString& tradeId);

// "ARE YOU SURE YOU WANT TO …?" Without a yes nothing happens.
void AskIfSure(const QString& what, Callback<> yes);
void AskToChange(const QString& what, const QObject* owner, const TradeChange& change, Callback<> done);

// Tells the analytics how the player answered, and how the trade ended, if it did.
void ReportAnswer(const TradeResponse& trade, const QString& action, const QString& end = {},
                  const QVariantMap& counts = {});
