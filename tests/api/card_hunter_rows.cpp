#include "tests/api/call_table.h"

static const AddRows card_hunter_rows({
    {"GetCardHunterSettings", [](auto& api, auto& heard) { api.GetCardHunterSettings(heard); },
     "GET /hunt-settings"},
    {"GetUserInstantCardVenu",
     [](auto& api, auto& heard) { api.GetUserInstantCardVenu(52.5f, -13.25f, heard); },
     "GET /hunt-instant/52.5/-13.25"},
    {"GetFeaturePoints", [](auto& api, auto& heard) { api.GetFeaturePoints(52.5f, -13.25f, heard); },
     "GET /hunt-venues/52.5/-13.25"},
    {"GetCardHunterUserDetails", [](auto& api, auto& heard) { api.GetCardHunterUserDetails(heard); },
     "GET /user-details"},
    {"ClaimCovers", [](auto& api, auto& heard) { api.ClaimCovers(heard); }, "GET /covers-claim"},
    {"ReduceCoversToUser", [](auto& api, auto&) { api.ReduceCoversToUser(1); }, "POST /covers-use",
     R"({"attributes":{"i_cvrs":1,"b_cvrs":0}})", true},
    {"PurchaseCover", [](auto& api, auto& heard) { api.PurchaseCover("c1", 2, heard); },
     "POST /covers-purchase",
     R"({"attributes":{"item_id":"c1","type":"combo","purchase_type":"coins","quantity":2}})"},
    {"LockCard", [](auto& api, auto& heard) { api.LockCard("abc", heard); }, "GET /hunt-lock/abc/card"},
    {"CaptureCard", [](auto& api, auto& heard) { api.CaptureCard("abc", "7", heard); },
     "POST /hunt-capture/abc/card/7/capture"},
});
