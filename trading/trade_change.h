#pragma once
#include <functional>

#include "api/models/trade.h"
#include "engine/callback.h"

// A request that changes a trade, and insists.
using TradeChange = std::function<void(Callback<bool>)>;
// The screen is covered until it has ended. After a failure all has been said; but what was refused has
// changed since it was shown, or is gone: it is to be shown anew.
void SendTradeChange(const QObject* owner, const TradeChange& change, Callback<> done, Callback<> refused);

// The answers to somebody else's offer, and what the player can do with his own. He accepts what he sees: the
// offer after so many revisions.
TradeChange AcceptOffer(const QString& tradeId, const QString& bidId, const QString& type, int revise_count);
TradeChange DeclineOffer(const QString& tradeId, const QString& bidId);
TradeChange DeleteBid(const QString& tradeId, const QString& bidId);
TradeChange DeleteTrade(const QString& tradeId);

// "ARE YOU SURE YOU WANT TO …?" Without a yes nothing happens.
void AskIfSure(const QString& what, Callback<> yes);
void AskToChange(const QString& what, const QObject* owner, const TradeChange& change, Callback<> done,
                 Callback<> refused);

// Tells the analytics how the player answered, and how the trade ended, if it did.
void ReportAnswer(const TradeResponse& trade, const QString& action, const QString& end = {},
                  const QVariantMap& counts = {});
