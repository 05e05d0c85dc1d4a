/*
 * Turns each trade or bid action into one HTTP request: a verb, a base URL, a path template whose
 * {} placeholders are filled in argument order, and often a body. The chain of calls ends in
 * Answer(), which takes the caller's callback, so no state is kept here between calls. Calls that
 * change something also pass the callback to OffersRetry(); the lookups don't. Lookups that send a
 * filter in the body use POST or PUT, and are marked with Reads().
 */
#include "api/calls/trade_calls.h"

#include "api/models/filter_body.h"
#include "api/models/trade.h"
#include "api/models/trade_requests.h"

void TradeCalls::CreateTrade(const DirectTradeCreateModel& tradeModel,
                             Callback<bool, const TradeResponse&> callback) {
  Call call = Post(Config().remoteConfigURLForTrade, "v5/trade");
  // The friend's ID alone decides the kind of trade. Both kinds go to the same path, so the server
  // can only tell them apart by the body.
  if (tradeModel.friend_id.isEmpty()) {
    // Narrows the model to the fields of an open trade. This is a copy, so clearing the wishlist
    // data below leaves the caller's `tradeModel` unchanged.
    RequestBody<OpenTradeCreateModel> openTrade{tradeModel};
    openTrade.attributes.wishlist_card_meta.clear();
    call.Body(openTrade);
  } else {
    call.Body(RequestBody<DirectTradeCreateModel>{tradeModel});
  }
  call.AlwaysSetsClock().OffersRetry(callback).Answer(callback);
}

// Posts to the same path as CreateTrade(); only the type of the body differs.
void TradeCalls::CreateTradeMatch(const CreateTradeMatchBody& tradeBody,
                                  Callback<bool, const TradeResponse&> callback) {
  Post(Config().remoteConfigURLForTrade, "v5/trade")
      .Body(tradeBody)
      .AlwaysSetsClock()
      .OffersRetry(callback)
      .Answer(callback);
}

void TradeCalls::UpdateTrade(const UpdateTradeBody& tradeBody, bool isDirectTrade,
                             Callback<bool, const TradeResponse&> callback) {
  // The body is the same for both paths, so `isDirectTrade` must match the kind of trade that is
  // being updated.
  Put(Config().remoteConfigURLForTrade, isDirectTrade ? "v5/direct_trade/update" : "v5/new_trade/update")
      .Body(tradeBody)
      .AlwaysSetsClock()
      .OffersRetry(callback)
      .Answer(callback);
}

void TradeCalls::RejectTrade(const QString& trade_id, Callback<bool> callback) {
  Delete(Config().remoteConfigURLForTrade, "v5/trade/{}/delete", trade_id)
      .AlwaysSetsClock()
      .OffersRetry(callback)
      .Answer(callback);
}

void TradeCalls::GetTradeMatchesList(const TradeMatchBody& body, int page,
                                     Callback<bool, const std::vector<TradeMatchData>&, bool> callback) {
  // Unlike the other calls here, this one uses the base URL for coin purchases. It is a POST
  // because the search criteria travel in the body.
  Post(Config().remoteConfigURLForPurchaseWithCoin, "/v6/trade/matchingUsers?p={}", page)
      .Body(body)
      .Reads()
      .AlwaysSetsClock()
      .Answer(callback);
}

void TradeCalls::GetTradesList(ETradeCellType tradesType, qint64 timestamp, int limit, FilterBody& tradeBody,
                               EMyTradeCellType myTradeCellType,
                               Callback<bool, const TradeList&, bool> callback) {
  // Both templates, and the one below, take the timestamp first and the limit second, because a
  // single Put() call fills whichever is chosen.
  const char* path = myTradeCellType == EMyTradeCellType::Active ? "v5/new_trade?t={}&l={}&type=alert"
                                                                 : "v5/myTrades?t={}&l={}";
  // All takes precedence over `myTradeCellType`. For example, All with Active, timestamp 1000 and
  // limit 20 requests "v5/trade?t=1000&l=20&type=all".
  if (tradesType == ETradeCellType::All) {
    path = "v5/trade?t={}&l={}&type=all";
    // This writes to the caller's object and stays in effect after the call, so a caller that
    // reuses the filter for the user's own trades must set the card type again.
    tradeBody.attributes.filter_card_type = 0;
  }
  Put(Config().remoteConfigURLForTrade, path, timestamp, limit).Body(tradeBody).Reads().Answer(callback);
}

void TradeCalls::GetMyTrades(const FilterBody& tradeBody, const QString& timestamp, int limit,
                             Callback<bool, const TradeList&, const QString&, bool> callback) {
  // Uses a lambda instead of passing the callback directly, in order to hand over the reply's
  // timestamp as well. The lambda captures by value, so it keeps its own copy of the callback
  // until the reply arrives.
  Put(Config().remoteConfigURLForTrade, "v5/myTrades/rejected?t={}&l={}", timestamp, limit)
      .Body(tradeBody)
      .Reads()
      .AlwaysSetsClock()
      .Answer<TradeList>(
          [=](auto& reply) { callback(reply.success, reply.data, reply.timestamp, reply.timedOut); });
}

void TradeCalls::GetTradeDetails(const QString& tradeId, const QString& bid_id,
                                 Callback<bool, const TradeDetailsModel&, bool> callback) {
  // The part in brackets is for the optional `bid_id`.
  Get(Config().remoteConfigURLForTrade, "v5/trade/{}?type=alert[&bid_id={}]", tradeId, bid_id)
      .AlwaysSetsClock()
      .Answer(callback);
}

void TradeCalls::CreateBid(const QString& tradeId, const std::vector<Card>& proposed_cards,
                           Callback<bool> callback) {
  CreateBidBody body;
  // Only the IDs of the cards are sent, not the card records.
  body.attributes.proposed_cards = CardsListExtensions::GetCardIds(proposed_cards);
  Post(Config().remoteConfigURLForTrade, "v5/new_trade/{}/bid", tradeId)
      .Body(body)
      .AlwaysSetsClock()
      .OffersRetry(callback)
      .Answer(callback);
}

void TradeCalls::AcceptBid(const QString& trade_id, const QString& bid_id, const QString& type,
                           Callback<bool> callback, std::optional<int> revise_count) {
  // Both templates have four placeholders, because the same four arguments fill either one. With
  // an empty type, the {} after "accept" absorbs it, and the revision starts the query:
  // "accept?revise_count=2". With type "x", the query has already begun, so the revision follows
  // with an ampersand: "accept?type=x&revise_count=2".
  const char* path = type.isEmpty() ? "v5/new_trade/{}/bid/{}/accept{}[?revise_count={}]"
                                    : "v5/new_trade/{}/bid/{}/accept?type={}[&revise_count={}]";
  // An empty string stands for "no revision given". The test is whether the optional has a value,
  // so revision 0 is still sent as "0".
  Put(Config().remoteConfigURLForTrade, path, trade_id, bid_id, type,
      revise_count ? QString::number(*revise_count) : QString())
      .AlwaysSetsClock()
      .OffersRetry(callback)
      .Answer(callback);
}

void TradeCalls::RejectBid(const QString& trade_id, const QString& bid_id, Callback<bool> callback) {
  // The trade's ID comes before the bid's. Both are strings, so the compiler won't notice if they
  // are swapped.
  Put(Config().remoteConfigURLForTrade, "v5/new_trade/{}/bid/{}/reject", trade_id, bid_id)
      .AlwaysSetsClock()
      .OffersRetry(callback)
      .Answer(callback);
}

void TradeCalls::DeleteBid(const QString& trade_id, const QString& bid_id, Callback<bool> callback) {
  // Differs from RejectBid() in both verb and path: DELETE under "v5/trade", not PUT under
  // "v5/new_trade".
  Delete(Config().remoteConfigURLForTrade, "v5/trade/{}/bid/{}/delete", trade_id, bid_id)
      .AlwaysSetsClock()
      .OffersRetry(callback)
      .Answer(callback);
}
