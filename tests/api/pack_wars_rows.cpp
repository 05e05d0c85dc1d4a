#include "api/models/battle_exchange.h"
#include "tests/api/call_table.h"

static const AddRows pack_wars_rows({
    {"UserbattlesHistory", [](auto& api, auto& heard) { api.UserbattlesHistory(heard); },
     "GET /battle-history"},
    {"BattleSummary", [](auto& api, auto& heard) { api.BattleSummary("b1", heard); },
     "GET /battle-summary/b1"},
    {"CreateBattle",
     [](auto& api, auto& heard) {
       api.CreateBattle({{"attributes", {{"uoid", "7"}}}}, heard);
     },
     "POST /battle-create", R"({"attributes":{"uoid":"7"}})"},
    {"FetchCardsInBattle", [](auto& api, auto& heard) { api.FetchCardsInBattle("b1", heard); },
     "GET /battle-cards/b1"},
    {"Updatebattle", [](auto& api, auto& heard) { api.Updatebattle("b1", "ended", heard); },
     "PUT /battle-update", R"({"attributes":{"battle_id":"b1","status":"ended"}})"},
    {"Exchangecards", [](auto& api, auto& heard) { api.Exchangecards("b1", {}, heard); },
     "PUT /battle-exchange/b1",
     R"({"attributes":{"uocid":"","utcid":"","uoid":"","utid":"","aone":"","atwo":"","wid":"",)"
     R"("summary":[],"bstatus":"cards_distributed","round":0}})"},
    {"FetchPendingBattleInfo", [](auto& api, auto& heard) { api.FetchPendingBattleInfo(heard); },
     "GET /battle-pending"},
    {"ListingPackwarInStore",
     [](auto& api, auto& heard) { api.ListingPackwarInStore("0", "100", "false", heard); },
     "GET /battle-store?t=0&l=100&vip=false&type=pack_wars"},
    {"ListingPackwarInventory",
     [](auto& api, auto& heard) { api.ListingPackwarInventory("0", "100", heard); },
     "GET /battle-inventory?t=0&l=100&type=pack_wars"},
    {"FreeBattlePack", [](auto& api, auto& heard) { api.FreeBattlePack("{}", heard); },
     "POST /battle-free-pack", "{}"},
    {"LeaderBoardBP", [](auto& api, auto& heard) { api.LeaderBoardBP(0, 50, heard); },
     "GET /battle-leaders?p=0&l=50"},
    {"WinperLeaderBoard", [](auto& api, auto& heard) { api.WinperLeaderBoard(0, 50, heard); },
     "GET /battle-win-leaders?p=0&l=50"},
    {"LogPackwarNetworkError", [](auto& api, auto&) { api.LogPackwarNetworkError("lost"); },
     "PUT /battle-error-log", R"({"user_id":"7","module_name":"PackWar","error":"lost"})", true},
});
