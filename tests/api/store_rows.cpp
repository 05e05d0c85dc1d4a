#include "api/models/store.h"
#include "tests/api/call_table.h"

namespace {

const Json purchase{{"attributes", {{"item_id", "i1"}, {"type", "pack"}, {"quantity", 2}}}};
const std::string anyPacks = R"({"attributes":{"coll_ids":[],"group_id":""}})";

const AddRows store_rows({
    {"GetStoreActiveAlbums",
     [](auto& api, auto& heard) { api.GetStoreActiveAlbums(StoreItemType::VIP, heard); },
     "GET /catalogue/v3/store/latestAlbums?type=vip"},
    {"GetAllBrands",
     [](auto& api, auto& heard) { api.GetAllBrands("2023-24", StoreItemType::Packs, "0", "100", heard); },
     "PUT /brands/store/latestBrands?t=0&l=100&dynamic=1",
     R"({"attributes":{"album_name":"2023-24","type":"packs"}})"},
    {"GetPacks",
     [](auto& api, auto& heard) {
       PackCollectionBody body;
       body.attributes = {{"c1"}, "g1"};
       api.GetPacks(body, "0", "b1", "100", "false", heard);
     },
     "POST /brand-packs/unLockedPacks?t=0&brandId=b1&l=100&vip=false",
     R"({"attributes":{"coll_ids":["c1"],"group_id":"g1"}})"},
    {"GetBoxList", [](auto& api, auto& heard) { api.GetBoxList("0", "b1", "100", false, heard); },
     "GET /catalogue/v2/box?t=0&brandId=b1&l=100&vip=False"},
    {"GetStoreCoinsList", [](auto& api, auto& heard) { api.GetStoreCoinsList(heard); },
     "GET /catalogue/v2/coinBundle"},
    {"GetAllStoreItems", [](auto& api, auto& heard) { api.GetAllStoreItems(heard); },
     "GET /catalogue/v2/store"},
    {"GetChaseCardPacks",
     [](auto& api, auto& heard) {
       api.GetChaseCardPacks({}, "0", "c1", "100", true, true, true, true, heard);
     },
     "POST /brand-packs/unLockedPacks?t=0&col_id=c1&l=100&type=onboarding_pack&type=dynamic", anyPacks},
    {"GetChaseCardPacks",
     [](auto& api, auto& heard) {
       api.GetChaseCardPacks({}, "0", "c1", "100", false, true, false, false, heard);
     },
     "POST /brand-packs/unLockedPacks?t=0&col_id=c1&l=100&vip=false", anyPacks},
    {"GetChaseCardPacks",
     [](auto& api, auto& heard) {
       api.GetChaseCardPacks({}, "0", "", "100", false, false, false, false, heard);
     },
     "POST /brand-packs/unLockedPacks?t=0&type=contest&l=100&vip=False", anyPacks},
    {"GetStoreForCovers", [](auto& api, auto& heard) { api.GetStoreForCovers("0", heard); },
     "GET /covers-store?p=0&l=5&type=covers"},
    {"GetStoreDealsData", [](auto& api, auto& heard) { api.GetStoreDealsData(heard); },
     "GET /store-deals?deal_type=2&limit=20"},
    {"GetDealAvailableCount", [](auto& api, auto& heard) { api.GetDealAvailableCount("d1", heard); },
     "GET /catalogue/getDealCnt/d1"},
    {"PurchasePackWithCoins", [](auto& api, auto& heard) { api.PurchasePackWithCoins(purchase, heard); },
     "POST /inventory/v3/buy/with/coin", R"({"attributes":{"item_id":"i1","type":"pack","quantity":2}})"},
    {"PurchaseBoxWithCoins", [](auto& api, auto& heard) { api.PurchaseBoxWithCoins(purchase, heard); },
     "POST /inventory/v3/buy/with/coin", R"({"attributes":{"item_id":"i1","type":"pack","quantity":2}})"},
    {"ClaimOfferwallCurrency", [](auto& api, auto& heard) { api.ClaimOfferwallCurrency(heard); },
     "GET /offer-claim"},
});

}  // namespace
