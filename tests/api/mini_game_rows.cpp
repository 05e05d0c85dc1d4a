#include "api/models/kick_tac_toe.h"
#include "api/models/mystery_box.h"
#include "tests/api/call_table.h"

#define GAMES "/achievements-host/achievements/mobile/api"

static const AddRows mini_game_rows({
    {"GetAllActiveMiniGames", [](auto& api, auto& heard) { api.GetAllActiveMiniGames(heard); },
     "GET " GAMES "/mini-game"},
    {"GetKickTacToeUserStatus", [](auto& api, auto& heard) { api.GetKickTacToeUserStatus(heard); },
     "GET " GAMES "/user-kick-tac-toe"},
    {"BuyEntryForKickTacToe", [](auto& api, auto& heard) { api.BuyEntryForKickTacToe("g1", false, heard); },
     "PUT " GAMES "/user-kick-tac-toe/g1/pay"},
    {"UpdateGameKicks",
     [](auto& api, auto& heard) {
       api.UpdateGameKicks({{"g1", true, 37}}, heard);
     },
     "POST " GAMES "/user-kick-tac-toe/kicks",
     R"({"attributes":{"u_game_id":"g1","is_goal":true,"timer":37}})"},
    {"ClaimKickTacToeRewards", [](auto& api, auto& heard) { api.ClaimKickTacToeRewards("g1", heard); },
     "PUT " GAMES "/user-kick-tac-toe/g1/claim"},
    {"GetMysteryBoxStatus", [](auto& api, auto& heard) { api.GetMysteryBoxStatus(heard); },
     "GET /achievements-host/v3/user-mystery-game/status"},
    {"CreateMysteryBox", [](auto& api, auto& heard) { api.CreateMysteryBox(heard); },
     "GET " GAMES "/user-mystery-game"},
    {"GetMysteryJackPotRewards",
     [](auto& api, auto& heard) { api.GetMysteryJackPotRewards("jackpot", heard); },
     "GET /mystery-game/jackpotRewards?type=jackpot"},
    {"MysteryBoxLevel",
     [](auto& api, auto& heard) {
       api.MysteryBoxLevel({{5, 2, "g1", "77"}}, heard);
     },
     "PUT " GAMES "/user-mystery-game/levels",
     R"({"attributes":{"level_no":5,"order":2,"game_id":"g1","user_id":"77"}})"},
    {"MysteryBoxEntryPay", [](auto& api, auto& heard) { api.MysteryBoxEntryPay("g1", heard); },
     "PUT " GAMES "/user-mystery-game/g1/pay"},
    {"ClaimMysteryBox", [](auto& api, auto& heard) { api.ClaimMysteryBox("g1", heard); },
     "PUT " GAMES "/user-mystery-game/g1/claim"},
    {"PayForFumbleMysteryBox",
     [](auto& api, auto& heard) {
       api.PayForFumbleMysteryBox({{{.game_id = "g1", .user_id = "77", .level_no = 5, .re_entry = 1}}},
                                  heard);
     },
     "PUT " GAMES "/user-mystery-game/payForFumble",
     R"({"attributes":{"game_id":"g1","user_id":"77","level_no":5,"is_free":0,"rewards":[],"max_level":50,)"
     R"("conquered":0,"re_entry":1,"reward_type":""}})"},
    {"GetSpinWheelData", [](auto& api, auto& heard) { api.GetSpinWheelData(heard); }, "GET /spin-wheel"},
    {"ClaimSpinReward", [](auto& api, auto& heard) { api.ClaimSpinReward(3, 1, "w1", heard); },
     "POST /spin-wheel", R"({"attributes":{"section_no":3,"vip":1,"spin_wheel_id":"w1"}})"},
    {"ClaimFreeSpin", [](auto& api, auto& heard) { api.ClaimFreeSpin(heard); }, "POST /spin-free"},
    {"PurchaseSpin", [](auto& api, auto& heard) { api.PurchaseSpin("w1", heard); }, "POST /spin-purchase",
     R"({"attributes":{"spin_wheel_id":"w1"}})"},
});
