#include "api/models/card.h"
#include "api/models/filter_body.h"
#include "api/models/trade_requests.h"
#include "tests/api/call_table.h"

namespace {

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

std::string FilteredBy(int filter_card_type) {
  FilterBody body;
  body.attributes.filter_card_type = filter_card_type;
  return ToJson(body).toStdString();
}

auto GetTrades(ETradeCellType type, EMyTradeCellType mine) {
  return [=](APIHandler& api, const AnyCallback& heard) {
    FilterBody body;
    body.attributes.filter_card_type = 1;
    api.GetTradesList(type, 900, 30, body, mine, heard);
  };
}

const AddRows trade_rows({
    {"CreateTrade", [](auto& api, auto& heard) { api.CreateTrade(NewTrade("direct", "77"), heard); },
     "POST /trades/v5/trade",
     R"({"attributes":{"user_level":3,"offered_cards":["c1"],"preferred_cards":[],"expiry_time":24,)"
     R"("is_featured":false,"trade_message":"","trade_type":"direct","wishlist_card_meta":["m1"],"friend_id":"77"}})"},
    {"CreateTrade", [](auto& api, auto& heard) { api.CreateTrade(NewTrade("open", ""), heard); },
     "POST /trades/v5/trade",
     R"({"attributes":{"user_level":3,"offered_cards":["c1"],"preferred_cards":[],"expiry_time":24,)"
     R"("is_featured":false,"trade_message":"","trade_type":"open","wishlist_card_meta":[]}})"},
    {"CreateTradeMatch", [](auto& api, auto& heard) { api.CreateTradeMatch({}, heard); },
     "POST /trades/v5/trade",
     R"({"attributes":{"user_level":0,"offered_cards":[],"preferred_cards":[],"expiry_time":24,"is_featured":false,)"
     R"("trade_message":"","selected_bid_users":[],"trade_type":"matching"}})"},
    {"UpdateTrade", [](auto& api, auto& heard) { api.UpdateTrade({}, true, heard); },
     "PUT /trades/v5/direct_trade/update",
     R"({"attributes":{"offered_cards":[],"preferred_cards":[],"trade_id":"","bid_id":""}})"},
    {"UpdateTrade", [](auto& api, auto& heard) { api.UpdateTrade({}, false, heard); },
     "PUT /trades/v5/new_trade/update",
     R"({"attributes":{"offered_cards":[],"preferred_cards":[],"trade_id":"","bid_id":""}})"},
    {"RejectTrade", [](auto& api, auto& heard) { api.RejectTrade("t1", heard); },
     "DELETE /trades/v5/trade/t1/delete"},
    {"GetTradeMatchesList", [](auto& api, auto& heard) { api.GetTradeMatchesList({}, 2, heard); },
     "POST /inventory/v6/trade/matchingUsers?p=2",
     R"({"attributes":{"card_meta_id":"","preferred_user_id":""}})"},
    {"GetTradesList", GetTrades(ETradeCellType::All, EMyTradeCellType::Active),
     "PUT /trades/v5/trade?t=900&l=30&type=all", FilteredBy(0)},
    {"GetTradesList", GetTrades(ETradeCellType::Alerts, EMyTradeCellType::Active),
     "PUT /trades/v5/new_trade?t=900&l=30&type=alert", FilteredBy(1)},
    {"GetTradesList", GetTrades(ETradeCellType::Alerts, EMyTradeCellType::Completed),
     "PUT /trades/v5/myTrades?t=900&l=30", FilteredBy(1)},
    {"GetMyTrades", [](auto& api, auto& heard) { api.GetMyTrades({}, "900", 30, heard); },
     "PUT /trades/v5/myTrades/rejected?t=900&l=30", FilteredBy(0)},
    {"GetTradeDetails", [](auto& api, auto& heard) { api.GetTradeDetails("t1", "", heard); },
     "GET /trades/v5/trade/t1?type=alert"},
    {"GetTradeDetails", [](auto& api, auto& heard) { api.GetTradeDetails("t1", "b1", heard); },
     "GET /trades/v5/trade/t1?type=alert&bid_id=b1"},
    {"CreateBid",
     [](auto& api, auto& heard) {
       Card card;
       card.card_id = "c1";
       api.CreateBid("t1", {card, card}, heard);
     },
     "POST /trades/v5/new_trade/t1/bid", R"({"attributes":{"proposed_cards":["c1"]}})"},
    {"AcceptBid", [](auto& api, auto& heard) { api.AcceptBid("t1", "b1", "", heard); },
     "PUT /trades/v5/new_trade/t1/bid/b1/accept"},
    {"AcceptBid", [](auto& api, auto& heard) { api.AcceptBid("t1", "b1", "matching", heard); },
     "PUT /trades/v5/new_trade/t1/bid/b1/accept?type=matching"},
    {"AcceptBid", [](auto& api, auto& heard) { api.AcceptBid("t1", "b1", "", heard, 0); },
     "PUT /trades/v5/new_trade/t1/bid/b1/accept?revise_count=0"},
    {"AcceptBid", [](auto& api, auto& heard) { api.AcceptBid("t1", "b1", "direct", heard, 2); },
     "PUT /trades/v5/new_trade/t1/bid/b1/accept?type=direct&revise_count=2"},
    {"RejectBid", [](auto& api, auto& heard) { api.RejectBid("t1", "b1", heard); },
     "PUT /trades/v5/new_trade/t1/bid/b1/reject"},
    {"DeleteBid", [](auto& api, auto& heard) { api.DeleteBid("t1", "b1", heard); },
     "DELETE /trades/v5/trade/t1/bid/b1/delete"},
});

}  // namespace
