/*
 * Lists the store calls with their expected requests: albums, brands, packs, boxes, coins, deals
 * and purchases. The lambdas pass paging values as strings, and the rows fix which arguments go
 * into the query and which into the body. GetChaseCardPacks has three rows because its flags and
 * an empty collection id change the query.
 */
#include "api/models/store.h"
#include "tests/api/call_table.h"

namespace {

// Used by both purchase rows, which expect the same path and body. The lambdas read it when they
// are called, not when the table is built.
const Json purchase{{"attributes", {{"item_id", "i1"}, {"type", "pack"}, {"quantity", 2}}}};
// The body for {}: no filter, but both keys are still written. It must be defined before
// store_rows, which reads it during construction.
const std::string anyPacks = R"({"attributes":{"coll_ids":[],"group_id":""}})";

const AddRows store_rows({
    {"GetStoreActiveAlbums",
     [](auto& api, auto& callback) { api.GetStoreActiveAlbums(StoreItemType::VIP, callback); },
     "GET /catalogue/v3/store/latestAlbums?type=vip"},
    {"GetAllBrands",
     [](auto& api, auto& callback) {
       // The album name and type go into the body, where Packs becomes "packs"; the two paging
       // values go into the query, followed by a fixed dynamic=1.
       api.GetAllBrands("2023-24", StoreItemType::Packs, "0", "100", callback);
     },
     "PUT /brands/store/latestBrands?t=0&l=100&dynamic=1",
     R"({"attributes":{"album_name":"2023-24","type":"packs"}})"},
    {"GetPacks",
     [](auto& api, auto& callback) {
       PackCollectionBody body;
       // Positional: the collection ids come first, then the group id.
       body.attributes = {{"c1"}, "g1"};
       api.GetPacks(body, "0", "b1", "100", "false", callback);
     },
     "POST /brand-packs/unLockedPacks?t=0&brandId=b1&l=100&vip=false",
     R"({"attributes":{"coll_ids":["c1"],"group_id":"g1"}})"},
    {"GetBoxList", [](auto& api, auto& callback) { api.GetBoxList("0", "b1", "100", false, callback); },
     "GET /catalogue/v2/box?t=0&brandId=b1&l=100&vip=False"},
    {"GetStoreCoinsList", [](auto& api, auto& callback) { api.GetStoreCoinsList(callback); },
     "GET /catalogue/v2/coinBundle"},
    {"GetAllStoreItems", [](auto& api, auto& callback) { api.GetAllStoreItems(callback); },
     "GET /catalogue/v2/store"},
    {"GetChaseCardPacks",
     [](auto& api, auto& callback) {
       // With all four flags set, type appears twice in the query and vip is left out.
       api.GetChaseCardPacks({}, "0", "c1", "100", true, true, true, true, callback);
     },
     "POST /brand-packs/unLockedPacks?t=0&col_id=c1&l=100&type=onboarding_pack&type=dynamic", anyPacks},
    {"GetChaseCardPacks",
     [](auto& api, auto& callback) {
       // With just the second flag set there is no type, and vip is a lower-case "false".
       api.GetChaseCardPacks({}, "0", "c1", "100", false, true, false, false, callback);
     },
     "POST /brand-packs/unLockedPacks?t=0&col_id=c1&l=100&vip=false", anyPacks},
    {"GetChaseCardPacks",
     [](auto& api, auto& callback) {
       // An empty collection id removes col_id and puts type=contest in its place. Here vip is
       // "False" with a capital letter, so the two spellings must not be unified.
       api.GetChaseCardPacks({}, "0", "", "100", false, false, false, false, callback);
     },
     "POST /brand-packs/unLockedPacks?t=0&type=contest&l=100&vip=False", anyPacks},
    {"GetStoreForCovers", [](auto& api, auto& callback) { api.GetStoreForCovers("0", callback); },
     "GET /covers-store?p=0&l=5&type=covers"},
    {"GetStoreDealsData", [](auto& api, auto& callback) { api.GetStoreDealsData(callback); },
     "GET /store-deals?deal_type=2&limit=20"},
    {"GetDealAvailableCount", [](auto& api, auto& callback) { api.GetDealAvailableCount("d1", callback); },
     "GET /catalogue/getDealCnt/d1"},
    {"PurchasePackWithCoins",
     [](auto& api, auto& callback) { api.PurchasePackWithCoins(purchase, callback); },
     "POST /inventory/v3/buy/with/coin", R"({"attributes":{"item_id":"i1","type":"pack","quantity":2}})"},
    {"PurchaseBoxWithCoins", [](auto& api, auto& callback) { api.PurchaseBoxWithCoins(purchase, callback); },
     "POST /inventory/v3/buy/with/coin", R"({"attributes":{"item_id":"i1","type":"pack","quantity":2}})"},
    {"ClaimOfferwallCurrency", [](auto& api, auto& callback) { api.ClaimOfferwallCurrency(callback); },
     "GET /offer-claim"},
});

}  // namespace
