/*
 * Lists the calls for pack battles with their expected requests, from creating a battle and
 * exchanging cards to store listings, leaderboards and error logging. Ids go into the path or the
 * body depending on the call: BattleSummary puts "b1" in the path, Updatebattle puts it in the
 * body as battle_id.
 */
#include "api/models/battle_exchange.h"
#include "tests/api/call_table.h"

// Some values in the requests come from the methods and not from the arguments: type=pack_wars in
// both listings, and user_id and module_name in the error log. Exchangecards sends a full body
// even for {}, with bstatus already set to "cards_distributed".
static const AddRows pack_wars_rows({
    {"UserbattlesHistory", [](auto& api, auto& callback) { api.UserbattlesHistory(callback); },
     "GET /battle-history"},
    {"BattleSummary", [](auto& api, auto& callback) { api.BattleSummary("b1", callback); },
     "GET /battle-summary/b1"},
    {"CreateBattle",
     [](auto& api, auto& callback) {
       // The doubled braces matter: a list of pairs becomes an object, so this is
       // {"attributes":{"uoid":"7"}}. With single braces around "uoid" and "7", they would become
       // an array of two strings.
       api.CreateBattle({{"attributes", {{"uoid", "7"}}}}, callback);
     },
     "POST /battle-create", R"({"attributes":{"uoid":"7"}})"},
    {"FetchCardsInBattle", [](auto& api, auto& callback) { api.FetchCardsInBattle("b1", callback); },
     "GET /battle-cards/b1"},
    {"Updatebattle", [](auto& api, auto& callback) { api.Updatebattle("b1", "ended", callback); },
     "PUT /battle-update", R"({"attributes":{"battle_id":"b1","status":"ended"}})"},
    {"Exchangecards", [](auto& api, auto& callback) { api.Exchangecards("b1", {}, callback); },
     "PUT /battle-exchange/b1",
     R"({"attributes":{"uocid":"","utcid":"","uoid":"","utid":"","aone":"","atwo":"","wid":"",)"
     R"("summary":[],"bstatus":"cards_distributed","round":0}})"},
    {"FetchPendingBattleInfo", [](auto& api, auto& callback) { api.FetchPendingBattleInfo(callback); },
     "GET /battle-pending"},
    {"ListingPackwarInStore",
     [](auto& api, auto& callback) { api.ListingPackwarInStore("0", "100", "false", callback); },
     "GET /battle-store?t=0&l=100&vip=false&type=pack_wars"},
    {"ListingPackwarInventory",
     [](auto& api, auto& callback) { api.ListingPackwarInventory("0", "100", callback); },
     "GET /battle-inventory?t=0&l=100&type=pack_wars"},
    {"FreeBattlePack", [](auto& api, auto& callback) { api.FreeBattlePack("{}", callback); },
     "POST /battle-free-pack", "{}"},
    {"LeaderBoardBP", [](auto& api, auto& callback) { api.LeaderBoardBP(0, 50, callback); },
     "GET /battle-leaders?p=0&l=50"},
    {"WinperLeaderBoard", [](auto& api, auto& callback) { api.WinperLeaderBoard(0, 50, callback); },
     "GET /battle-win-leaders?p=0&l=50"},
    {"LogPackwarNetworkError", [](auto& api, auto&) { api.LogPackwarNetworkError("lost"); },
     "PUT /battle-error-log", R"({"user_id":"7","module_name":"PackWar","error":"lost"})", true},
});
