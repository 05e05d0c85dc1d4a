#pragma once
#include <QVariant>
#include <functional>

#include "api/models/trade.h"
#include "engine/callback.h"

// A request that changes a trade. If it times out, the user can retry it.
using TradeChange = std::function<void(Callback<bool>)>;
// Sends the request, and blocks the screen until the reply arrives. Then calls `done` or, after showing an
// error message, `refused`; both must have the same owner. Reload the trade in `refused`, because it may have
// changed.
void SendTradeChange(const TradeChange& change, Callback<> done, Callback<> refused);

// Requests to accept or decline another user's offer, and to delete the user's own bid or trade.
// `revise_count` is the revision that the user has seen; the server refuses to accept an offer that has been
// revised since.
TradeChange AcceptOffer(const QString& tradeId, const QString& bidId, const QString& type, int revise_count);
TradeChange DeclineOffer(const QString& tradeId, const QString& bidId);
TradeChange DeleteBid(const QString& tradeId, const QString& bidId);
TradeChange DeleteTrade(const QString& tradeId);

// Both functions ask "ARE YOU SURE YOU WANT TO `what`?" If the user taps YES, ConfirmTradeAction() calls
// `yes`, and ConfirmAndSend() sends the request. Enter presses NO if `what` begins with DELETE, and YES if
// not.
void ConfirmTradeAction(const QString& what, Callback<> yes);
void ConfirmAndSend(const QString& what, const TradeChange& change, Callback<> done, Callback<> refused);

// Reports the user's response to a trade to analytics. If the response ended the trade, `end` is the trade's
// final status, such as "Accepted", and `counts` has additional values to report.
void ReportAnswer(const TradeResponse& trade, const QString& action, const QString& end = {},
                  const QVariantMap& counts = {});
