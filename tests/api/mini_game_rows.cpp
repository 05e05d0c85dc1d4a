/*
 * Holds the expected requests of the mini games: kick-tac-toe, the mystery box and the spin wheel.
 * The rows are handed to AddRows in one static table; the lambdas fill in small request records,
 * and the strings after them show how those records must look as JSON. The verbs don't follow from
 * the method names: CreateMysteryBox, for example, is a GET.
 */
#include "api/models/kick_tac_toe.h"
#include "api/models/mystery_box.h"
#include "tests/api/call_table.h"

// This has to be a macro, since the compiler joins only adjacent string literals: "GET " GAMES
// "/mini-game" becomes "GET /achievements-host/achievements/mobile/api/mini-game". A constant
// variable wouldn't compile there.
#define GAMES "/achievements-host/achievements/mobile/api"

// Not every path starts with GAMES. GetMysteryBoxStatus uses a v3 path on the same host prefix,
// and the jackpot and spin calls have short paths of their own.
static const AddRows mini_game_rows({
    {"GetAllActiveMiniGames", [](auto& api, auto& callback) { api.GetAllActiveMiniGames(callback); },
     "GET " GAMES "/mini-game"},
    {"GetKickTacToeUserStatus", [](auto& api, auto& callback) { api.GetKickTacToeUserStatus(callback); },
     "GET " GAMES "/user-kick-tac-toe"},
    {"BuyEntryForKickTacToe",
     [](auto& api, auto& callback) { api.BuyEntryForKickTacToe("g1", false, callback); },
     "PUT " GAMES "/user-kick-tac-toe/g1/pay"},
    {"UpdateGameKicks",
     [](auto& api, auto& callback) {
       // The outer braces build the body and the inner ones its attributes, in the order
       // u_game_id, is_goal, timer.
       api.UpdateGameKicks({{"g1", true, 37}}, callback);
     },
     "POST " GAMES "/user-kick-tac-toe/kicks",
     R"({"attributes":{"u_game_id":"g1","is_goal":true,"timer":37}})"},
    {"ClaimKickTacToeRewards", [](auto& api, auto& callback) { api.ClaimKickTacToeRewards("g1", callback); },
     "PUT " GAMES "/user-kick-tac-toe/g1/claim"},
    {"GetMysteryBoxStatus", [](auto& api, auto& callback) { api.GetMysteryBoxStatus(callback); },
     "GET /achievements-host/v3/user-mystery-game/status"},
    {"CreateMysteryBox", [](auto& api, auto& callback) { api.CreateMysteryBox(callback); },
     "GET " GAMES "/user-mystery-game"},
    {"GetMysteryJackPotRewards",
     [](auto& api, auto& callback) { api.GetMysteryJackPotRewards("jackpot", callback); },
     "GET /mystery-game/jackpotRewards?type=jackpot"},
    {"MysteryBoxLevel",
     [](auto& api, auto& callback) {
       // These values are positional too: 5 is level_no and 2 is order. Both are numbers, so
       // swapping them would compile and be noticed only in the body.
       api.MysteryBoxLevel({{5, 2, "g1", "77"}}, callback);
     },
     "PUT " GAMES "/user-mystery-game/levels",
     R"({"attributes":{"level_no":5,"order":2,"game_id":"g1","user_id":"77"}})"},
    {"MysteryBoxEntryPay", [](auto& api, auto& callback) { api.MysteryBoxEntryPay("g1", callback); },
     "PUT " GAMES "/user-mystery-game/g1/pay"},
    {"ClaimMysteryBox", [](auto& api, auto& callback) { api.ClaimMysteryBox("g1", callback); },
     "PUT " GAMES "/user-mystery-game/g1/claim"},
    {"PayForFumbleMysteryBox",
     [](auto& api, auto& callback) {
       // Naming the fields leaves the others at their defaults, which are sent as well: max_level
       // is 50 and is_free is 0.
       api.PayForFumbleMysteryBox({{{.game_id = "g1", .user_id = "77", .level_no = 5, .re_entry = 1}}},
                                  callback);
     },
     "PUT " GAMES "/user-mystery-game/payForFumble",
     R"({"attributes":{"game_id":"g1","user_id":"77","level_no":5,"is_free":0,"rewards":[],"max_level":50,)"
     R"("conquered":0,"re_entry":1,"reward_type":""}})"},
    {"GetSpinWheelData", [](auto& api, auto& callback) { api.GetSpinWheelData(callback); },
     "GET /spin-wheel"},
    {"ClaimSpinReward", [](auto& api, auto& callback) { api.ClaimSpinReward(3, 1, "w1", callback); },
     "POST /spin-wheel", R"({"attributes":{"section_no":3,"vip":1,"spin_wheel_id":"w1"}})"},
    {"ClaimFreeSpin", [](auto& api, auto& callback) { api.ClaimFreeSpin(callback); }, "POST /spin-free"},
    {"PurchaseSpin", [](auto& api, auto& callback) { api.PurchaseSpin("w1", callback); },
     "POST /spin-purchase", R"({"attributes":{"spin_wheel_id":"w1"}})"},
});
