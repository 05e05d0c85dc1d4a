/*
 * Lists the calls for in-app purchases: fetching the items, reserving and releasing one, reporting
 * a status and paying. PurchaseWithIAP and ContestPayment take JSON as text, and "{}" has to
 * arrive unchanged as the body.
 */
#include "tests/api/call_table.h"

// SendPurchaseStatus replaces an empty error with "no error", and its "Failed" argument ends up as
// the response.
static const AddRows purchase_rows({
    {"GetAllIAPItems", [](auto& api, auto& callback) { api.GetAllIAPItems(callback); },
     "GET /catalogue/v3/appBundle"},
    {"IAPReserve",
     [](auto& api, auto& callback) {
       api.IAPReserve({{"p1", "pack"}}, callback);
     },
     "POST /iap-reserve", R"({"attributes":{"item_id":"p1","item_type":"pack"}})"},
    {.name = "IAPUnReserve",
     .call =
         [](auto& api, auto&) {
           // The third string is iap_error. It is written even when empty, unlike an optional
           // field that is unset.
           api.IAPUnReserve({{"p1", "pack", ""}});
         },
     .request = "DELETE /iap-reserve",
     .body = R"({"attributes":{"item_id":"p1","item_type":"pack","iap_error":""}})",
     .hasNoCallback = true},
    {.name = "SendPurchaseStatus",
     .call = [](auto& api, auto&) { api.SendPurchaseStatus("p1", "Failed", ""); },
     .request = "PUT /iap-reserve",
     .body = R"({"attributes":{"order_id":"p1","extra_data":{"error":"no error","response":"Failed"}}})",
     .hasNoCallback = true},
    {"PurchaseWithIAP", [](auto& api, auto& callback) { api.PurchaseWithIAP("{}", callback); },
     "POST /iap/purchase", "{}"},
    {"ContestPayment", [](auto& api, auto& callback) { api.ContestPayment("{}", "s1", callback); },
     "PUT /contests/season/s1/iap", "{}"},
});
