#include "api/models/sign_in.h"
#include "tests/api/call_table.h"

static const AddRows account_rows({
    {"UserLogin",
     [](auto& api, auto& callback) {
       api.UserLogin(GuestLoginModel{"guest", "g1"}, callback);
     },
     "POST /sign-in/login", R"({"loginType":"guest","guestId":"g1"})"},
    {"RegisterUser", [](auto& api, auto& callback) { api.RegisterUser({.email = "a@b.c"}, callback); },
     "POST /sign-in/register",
     R"({"firstName":"","secondName":"","phone":"","email":"a@b.c","password":"","address1":"","address2":"",)"
     R"("city":"","state":"","country":"","zip":0,"guestId":""})"},
    {"ForgotPassword", [](auto& api, auto& callback) { api.ForgotPassword("a+b&c@d.e", callback); },
     "GET /sign-in/forgot-pwd?q=a%2Bb%26c@d.e"},
    {"UpdatePassword",
     [](auto& api, auto& callback) {
       api.UpdatePassword({"old", "new"}, callback);
     },
     "POST /sign-in/updatePassword", R"({"oldPassword":"old","newPassword":"new"})"},
    {"AddUserDetails",
     [](auto& api, auto& callback) {
       api.AddUserDetails({{"attributes", "{}"}}, callback);
     },
     "POST /user/v5/user", "{}"},
    {"UpdateUserDetails",
     [](auto& api, auto& callback) {
       api.UpdateUserDetails({{"attributes", R"({"fav_team":"7"})"}}, callback);
     },
     "PUT /user/v5/user", R"({"fav_team":"7"})"},
    {"MergeGuestAccount",
     [](auto& api, auto& callback) { api.MergeGuestAccount("g", api.GetAuthToken(), callback); },
     "PUT /user/v5/user", R"({"kcolco6":"g"})"},
    {"GetUserDetails", [](auto& api, auto& callback) { api.GetUserDetails(false, callback); },
     "GET /user/v4/user"},
    {"GetUserDetails", [](auto& api, auto& callback) { api.GetUserDetails(true, callback); },
     "GET /user/v4/user?reg_coins=1"},
    {"DeleteUserDetails", [](auto& api, auto& callback) { api.DeleteUserDetails(callback); },
     "DELETE /auth-host/api/auth/delete-user-account"},
    {"DeactivateUserAccount", [](auto& api, auto& callback) { api.DeactivateUserAccount(callback); },
     "DELETE /auth-host/api/auth/deactivate-user-account"},
    {"GetReferralSettings", [](auto& api, auto& callback) { api.GetReferralSettings(callback); },
     "GET /user/v4/dashboard/referral"},
    {"GetUserReferralCode", [](auto& api, auto& callback) { api.GetUserReferralCode(callback); },
     "GET /user-host/v4/addUserReferralLink"},
    {"ClaimPromoCodeRewards",
     [](auto& api, auto& callback) { api.ClaimPromoCodeRewards("X1", "Ann", callback); }, "POST /promo-code",
     R"({"promo_code":"X1","nick_name":"Ann"})"},
    {"GetProfilePics", [](auto& api, auto& callback) { api.GetProfilePics(callback); }, "GET /avatars"},
    {"GetTeamsList", [](auto& api, auto& callback) { api.GetTeamsList(callback); },
     "GET /teams/mobile/teams"},
    {"GetUserVIPStatus", [](auto& api, auto& callback) { api.GetUserVIPStatus(callback); },
     "GET /inventory/user_role"},
});
