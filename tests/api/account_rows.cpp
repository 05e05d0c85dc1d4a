#include "api/models/sign_in.h"
#include "tests/api/call_table.h"

static const AddRows account_rows({
    {"UserLogin",
     [](auto& api, auto& heard) {
       api.UserLogin(GuestLoginModel{"guest", "g1"}, heard);
     },
     "POST /sign-in/login", R"({"loginType":"guest","guestId":"g1"})"},
    {"RegisterUser", [](auto& api, auto& heard) { api.RegisterUser({.email = "a@b.c"}, heard); },
     "POST /sign-in/register",
     R"({"firstName":"","secondName":"","phone":"","email":"a@b.c","password":"","address1":"","address2":"",)"
     R"("city":"","state":"","country":"","zip":0,"guestId":""})"},
    {"ForgotPassword", [](auto& api, auto& heard) { api.ForgotPassword("a+b&c@d.e", heard); },
     "GET /sign-in/forgot-pwd?q=a%2Bb%26c@d.e"},
    {"UpdatePassword",
     [](auto& api, auto& heard) {
       api.UpdatePassword({"old", "new"}, heard);
     },
     "POST /sign-in/updatePassword", R"({"oldPassword":"old","newPassword":"new"})"},
    {"AddUserDetails",
     [](auto& api, auto& heard) {
       api.AddUserDetails({{"attributes", "{}"}}, heard);
     },
     "POST /user/v5/user", "{}"},
    {"UpdateUserDetails",
     [](auto& api, auto& heard) {
       api.UpdateUserDetails({{"attributes", R"({"fav_team":"7"})"}}, heard);
     },
     "PUT /user/v5/user", R"({"fav_team":"7"})"},
    {"MergeGuestAccount",
     [](auto& api, auto& heard) { api.MergeGuestAccount("g", api.GetAuthToken(), heard); },
     "PUT /user/v5/user", R"({"kcolco6":"g"})"},
    {"GetUserDetails", [](auto& api, auto& heard) { api.GetUserDetails(false, heard); }, "GET /user/v4/user"},
    {"GetUserDetails", [](auto& api, auto& heard) { api.GetUserDetails(true, heard); },
     "GET /user/v4/user?reg_coins=1"},
    {"DeleteUserDetails", [](auto& api, auto& heard) { api.DeleteUserDetails(heard); },
     "DELETE /auth-host/api/auth/delete-user-account"},
    {"DeactivateUserAccount", [](auto& api, auto& heard) { api.DeactivateUserAccount(heard); },
     "DELETE /auth-host/api/auth/deactivate-user-account"},
    {"GetReferralSettings", [](auto& api, auto& heard) { api.GetReferralSettings(heard); },
     "GET /user/v4/dashboard/referral"},
    {"GetUserReferralCode", [](auto& api, auto& heard) { api.GetUserReferralCode(heard); },
     "GET /user-host/v4/addUserReferralLink"},
    {"ClaimPromoCodeRewards", [](auto& api, auto& heard) { api.ClaimPromoCodeRewards("X1", "Ann", heard); },
     "POST /promo-code", R"({"promo_code":"X1","nick_name":"Ann"})"},
    {"GetProfilePics", [](auto& api, auto& heard) { api.GetProfilePics(heard); }, "GET /avatars"},
    {"GetTeamsList", [](auto& api, auto& heard) { api.GetTeamsList(heard); }, "GET /teams/mobile/teams"},
    {"GetUserVIPStatus", [](auto& api, auto& heard) { api.GetUserVIPStatus(heard); },
     "GET /inventory/user_role"},
});
