/*
 * Lists the calls for trades and bids with their expected requests. Small helpers build the
 * inputs: NewTrade makes a trade, GetTrades makes the lambda for a list request, and FilteredBy
 * writes the body such a request should carry. Many rows repeat a method with one argument
 * changed, to show how it alters the path, the query or the body.
 */
#include "api/models/card.h"
#include "api/models/filter_body.h"
#include "api/models/trade_requests.h"
#include "tests/api/call_table.h"

namespace {

// Sets the same wishlist whatever the type, so that the rows reveal what CreateTrade does with it.
// A direct trade keeps "m1" and the friend's id; an open trade must be sent with an empty wishlist
// and without friend_id.
DirectTradeCreateModel NewTrade(const char* type, const char* friendId) {
  DirectTradeCreateModel trade;
  trade.user_level = 3;
  trade.offered_cards = {"c1"};
  trade.expiry_time = 24;
  trade.trade_type = type;
  trade.wishlist_card_meta = {"m1"};
  trade.friend_id = friendId;
  return trade;
}

// Writes the expected body with ToJson instead of a literal, so new fields in FilterBody don't
// break the rows. What the rows check is the card type: FilteredBy(0) and FilteredBy(1) differ in
// that field alone.
std::string FilteredBy(int filter_card_type) {
  FilterBody body;
  body.attributes.filter_card_type = filter_card_type;
  return ToJson(body).toStdString();
}

auto GetTrades(ETradeCellType type, EMyTradeCellType mine) {
  // Captures by value, because the lambda is called after GetTrades has returned and its
  // parameters are gone.
  return [=](APIHandler& api, const AnyCallback& callback) {
    FilterBody body;
    // Not zero on purpose of the check: for the type All, the request must go out with 0 instead,
    // while Alerts keeps the 1.
    body.attributes.filter_card_type = 1;
    api.GetTradesList(type, 900, 30, body, mine, callback);
  };
}

// For Alerts, the second enum picks the path: Active uses new_trade with type=alert, Completed
// uses myTrades without a type. The bool of UpdateTrade chooses between direct_trade and new_trade
// in the same way. In AcceptBid, an empty type is left out of the query, but a revise_count of 0
// is sent; the parameter is missing only if the argument is omitted. CreateTradeMatch fills in an
// expiry_time of 24 and the type "matching" even for {}.
const AddRows trade_rows({
    {"CreateTrade", [](auto& api, auto& callback) { api.CreateTrade(NewTrade("direct", "77"), callback); },
     "POST /trades/v5/trade",
     R"({"attributes":{"user_level":3,"offered_cards":["c1"],"preferred_cards":[],"expiry_time":24,)"
     R"("is_featured":false,"trade_message":"","trade_type":"direct","wishlist_card_meta":["m1"],"friend_id":"77"}})"},
    {"CreateTrade", [](auto& api, auto& callback) { api.CreateTrade(NewTrade("open", ""), callback); },
     "POST /trades/v5/trade",
     R"({"attributes":{"user_level":3,"offered_cards":["c1"],"preferred_cards":[],"expiry_time":24,)"
     R"("is_featured":false,"trade_message":"","trade_type":"open","wishlist_card_meta":[]}})"},
    {"CreateTradeMatch", [](auto& api, auto& callback) { api.CreateTradeMatch({}, callback); },
     "POST /trades/v5/trade",
     R"({"attributes":{"user_level":0,"offered_cards":[],"preferred_cards":[],"expiry_time":24,"is_featured":false,)"
     R"("trade_message":"","selected_bid_users":[],"trade_type":"matching"}})"},
    {"UpdateTrade", [](auto& api, auto& callback) { api.UpdateTrade({}, true, callback); },
     "PUT /trades/v5/direct_trade/update",
     R"({"attributes":{"offered_cards":[],"preferred_cards":[],"trade_id":"","bid_id":""}})"},
    {"UpdateTrade", [](auto& api, auto& callback) { api.UpdateTrade({}, false, callback); },
     "PUT /trades/v5/new_trade/update",
     R"({"attributes":{"offered_cards":[],"preferred_cards":[],"trade_id":"","bid_id":""}})"},
    {"RejectTrade", [](auto& api, auto& callback) { api.RejectTrade("t1", callback); },
     "DELETE /trades/v5/trade/t1/delete"},
    {"GetTradeMatchesList", [](auto& api, auto& callback) { api.GetTradeMatchesList({}, 2, callback); },
     "POST /inventory/v6/trade/matchingUsers?p=2",
     R"({"attributes":{"card_meta_id":"","preferred_user_id":""}})"},
    {"GetTradesList", GetTrades(ETradeCellType::All, EMyTradeCellType::Active),
     "PUT /trades/v5/trade?t=900&l=30&type=all", FilteredBy(0)},
    {"GetTradesList", GetTrades(ETradeCellType::Alerts, EMyTradeCellType::Active),
     "PUT /trades/v5/new_trade?t=900&l=30&type=alert", FilteredBy(1)},
    {"GetTradesList", GetTrades(ETradeCellType::Alerts, EMyTradeCellType::Completed),
     "PUT /trades/v5/myTrades?t=900&l=30", FilteredBy(1)},
    {"GetMyTrades", [](auto& api, auto& callback) { api.GetMyTrades({}, "900", 30, callback); },
     "PUT /trades/v5/myTrades/rejected?t=900&l=30", FilteredBy(0)},
    {"GetTradeDetails", [](auto& api, auto& callback) { api.GetTradeDetails("t1", "", callback); },
     "GET /trades/v5/trade/t1?type=alert"},
    {"GetTradeDetails", [](auto& api, auto& callback) { api.GetTradeDetails("t1", "b1", callback); },
     "GET /trades/v5/trade/t1?type=alert&bid_id=b1"},
    {"CreateBid",
     [](auto& api, auto& callback) {
       Card card;
       card.card_id = "c1";
       // The same card is passed twice, but the body must list "c1" once.
       api.CreateBid("t1", {card, card}, callback);
     },
     "POST /trades/v5/new_trade/t1/bid", R"({"attributes":{"proposed_cards":["c1"]}})"},
    {"AcceptBid", [](auto& api, auto& callback) { api.AcceptBid("t1", "b1", "", callback); },
     "PUT /trades/v5/new_trade/t1/bid/b1/accept"},
    {"AcceptBid", [](auto& api, auto& callback) { api.AcceptBid("t1", "b1", "matching", callback); },
     "PUT /trades/v5/new_trade/t1/bid/b1/accept?type=matching"},
    {"AcceptBid", [](auto& api, auto& callback) { api.AcceptBid("t1", "b1", "", callback, 0); },
     "PUT /trades/v5/new_trade/t1/bid/b1/accept?revise_count=0"},
    {"AcceptBid", [](auto& api, auto& callback) { api.AcceptBid("t1", "b1", "direct", callback, 2); },
     "PUT /trades/v5/new_trade/t1/bid/b1/accept?type=direct&revise_count=2"},
    {"RejectBid", [](auto& api, auto& callback) { api.RejectBid("t1", "b1", callback); },
     "PUT /trades/v5/new_trade/t1/bid/b1/reject"},
    {"DeleteBid", [](auto& api, auto& callback) { api.DeleteBid("t1", "b1", callback); },
     "DELETE /trades/v5/trade/t1/bid/b1/delete"},
});

}  // namespace
