/*
 * Adds the auction calls to the table in AddRows::All(), each with the request it should send. The
 * rows are added while the program initializes its static objects, so nothing here has to be
 * called. A row without a body keeps the empty string from CallRow.
 */
#include "api/models/auction.h"
#include "api/models/filter_body.h"
#include "tests/api/call_table.h"

namespace {

// The body goes in untouched, so GetAllAuction has to fill in the keyword and sort values that
// Sorted() expects. `type` is captured by copy because the lambda outlives this function.
auto GetAuctions(EAuctionType type) {
  return [=](APIHandler& api, const AnyCallback& callback) {
    FilterBody body;
    // The path for FeaturedAuction carries the "true" as featured=true; the path for MyAuction
    // leaves it out.
    api.GetAllAuction(body, "0", "30", "true", type, "Ann", callback);
  };
}

std::string Sorted(int by, int order) {
  FilterBody body;
  body.attributes.keyword = "Ann";
  body.attributes.sortBy = by;
  body.attributes.sortOrder = order;
  return ToJson(body).toStdString();
}

const AddRows auction_rows({
    {"CreateAuction",
     [](auto& api, auto& callback) {
       CreateAuctionBody body;
       body.attributes = {.b_price = 100, .sn_price = 500, .nick_name = "Ann"};
       api.CreateAuction(body, callback);
     },
     "POST /auctions",
     R"({"attributes":{"auctioned_cards":[],"b_price":100,"sn_price":500,"is_featured":false,)"
     R"("feature_auction_cost":0,"nick_name":"Ann"}})"},
    {"DeleteAuction", [](auto& api, auto& callback) { api.DeleteAuction("a1", callback); },
     "DELETE /auctions/a1/delete"},
    {"GetAllAuction", GetAuctions(EAuctionType::FeaturedAuction), "PUT /auctions?featured=true&l=30&t=0",
     Sorted(0, 1)},
    {"GetAllAuction", GetAuctions(EAuctionType::MyAuction), "PUT /my-auctions?l=30&t=0", Sorted(1, 2)},
    {"GetAnAuctionDetails", [](auto& api, auto& callback) { api.GetAnAuctionDetails("a1", callback); },
     "GET /auctions/a1"},
    {"PlaceAuctionBid",
     [](auto& api, auto& callback) {
       BidBody body;
       body.attributes.bid_coins = 150;
       api.PlaceAuctionBid("a1", body, callback);
     },
     "POST /auctions/a1/bid", R"({"attributes":{"bid_coins":150}})"},
    {"BuyNowAuction",
     [](auto& api, auto& callback) {
       BuyNowBody body;
       body.attributes.buy_now_price = 500;
       api.BuyNowAuction("a1", body, callback);
     },
     "POST /auctions/a1/buyNow", R"({"attributes":{"buy_now_price":500}})"},
});

}  // namespace
