#include "tests/api/call_table.h"

static const AddRows purchase_rows({
    {"GetAllIAPItems", [](auto& api, auto& heard) { api.GetAllIAPItems(heard); },
     "GET /catalogue/v3/appBundle"},
    {"IAPReserve",
     [](auto& api, auto& heard) {
       api.IAPReserve({{"p1", "pack"}}, heard);
     },
     "POST /iap-reserve", R"({"attributes":{"item_id":"p1","item_type":"pack"}})"},
    {.name = "IAPUnReserve",
     .call =
         [](auto& api, auto&) {
           api.IAPUnReserve({{"p1", "pack", ""}});
         },
     .line = "DELETE /iap-reserve",
     .body = R"({"attributes":{"item_id":"p1","item_type":"pack","iap_error":""}})",
     .isSilent = true},
    {.name = "SendPurchaseStatus",
     .call = [](auto& api, auto&) { api.SendPurchaseStatus("p1", "Failed", ""); },
     .line = "PUT /iap-reserve",
     .body = R"({"attributes":{"order_id":"p1","extra_data":{"error":"no error","response":"Failed"}}})",
     .isSilent = true},
    {"PurchaseWithIAP", [](auto& api, auto& heard) { api.PurchaseWithIAP("{}", heard); },
     "POST /iap/purchase", "{}"},
    {"ContestPayment", [](auto& api, auto& heard) { api.ContestPayment("{}", "s1", heard); },
     "PUT /contests/season/s1/iap", "{}"},
});
