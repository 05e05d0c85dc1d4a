/*
 * Adds the card hunter calls to the table in AddRows::All(), each with the request it should send.
 * The vector there is created on first use, so the order in which the files add their rows doesn't
 * matter.
 */
#include "tests/api/call_table.h"

// The coordinates are exact as floats, so no rounding digits appear in the paths.
// ReduceCoversToUser takes no callback; the final `true` in its row sets hasNoCallback.
static const AddRows card_hunter_rows({
    {"GetCardHunterSettings", [](auto& api, auto& callback) { api.GetCardHunterSettings(callback); },
     "GET /hunt-settings"},
    {"GetUserInstantCardVenu",
     [](auto& api, auto& callback) { api.GetUserInstantCardVenu(52.5f, -13.25f, callback); },
     "GET /hunt-instant/52.5/-13.25"},
    {"GetFeaturePoints", [](auto& api, auto& callback) { api.GetFeaturePoints(52.5f, -13.25f, callback); },
     "GET /hunt-venues/52.5/-13.25"},
    {"GetCardHunterUserDetails", [](auto& api, auto& callback) { api.GetCardHunterUserDetails(callback); },
     "GET /user-details"},
    {"ClaimCovers", [](auto& api, auto& callback) { api.ClaimCovers(callback); }, "GET /covers-claim"},
    {"ReduceCoversToUser", [](auto& api, auto&) { api.ReduceCoversToUser(1); }, "POST /covers-use",
     R"({"attributes":{"i_cvrs":1,"b_cvrs":0}})", true},
    {"PurchaseCover", [](auto& api, auto& callback) { api.PurchaseCover("c1", 2, callback); },
     "POST /covers-purchase",
     R"({"attributes":{"item_id":"c1","type":"combo","purchase_type":"coins","quantity":2}})"},
    {"LockCard", [](auto& api, auto& callback) { api.LockCard("abc", callback); }, "GET /hunt-lock/abc/card"},
    {"CaptureCard", [](auto& api, auto& callback) { api.CaptureCard("abc", "7", callback); },
     "POST /hunt-capture/abc/card/7/capture"},
});
