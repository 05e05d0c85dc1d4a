#pragma once
#include "api/server_calls.h"

struct AvatarDataResponseModel;
struct EmailLoginModel;
struct GuestLoginModel;
struct ReferralBonus;
struct RegisterModel;
struct SocialLoginModel;
struct TeamsZipModel;
struct TokenModel;
struct UpdatePasswordModel;
struct UserDetailsResponseModel;
struct UserVIPResponseData;

// Calls for signing in, the user's profile data, and the account screens.
class AccountCalls : protected ServerCalls {
 public:
  void UserLogin(const EmailLoginModel& model, Callback<bool, const TokenModel&> callback);
  void UserLogin(const GuestLoginModel& model, Callback<bool, const TokenModel&> callback);
  void UserLogin(const SocialLoginModel& model, Callback<bool, const TokenModel&> callback);
  void RegisterUser(const RegisterModel& model, Callback<bool> callback);
  void ForgotPassword(const QString& email, Callback<bool> callback);
  // On success, the callback also gets a message to show to the user.
  void UpdatePassword(const UpdatePasswordModel& model, Callback<bool, const QString&> callback);

  // `userData` must have a single field, "attributes", which contains the changed values as JSON.
  void AddUserDetails(const Call::Fields& userData, Callback<bool> callback);
  void UpdateUserDetails(const Call::Fields& userData, Callback<bool> callback);
  // Merges a guest's account into another account. Both parameters are session tokens, because the user
  // hasn't finished signing in to the other account.
  void MergeGuestAccount(const QString& guest, const QString& account, Callback<bool> callback);
  // Loads the user's record, including the sign-up bonus if `isRegCoinsNeed` is set. With a token, loads the
  // record of an account that the user hasn't finished signing in to. Set `isQuiet` to suppress error alerts.
  void GetUserDetails(bool isRegCoinsNeed, Callback<bool, const UserDetailsResponseModel&, bool> callback,
                      const QString& token = {}, bool isQuiet = false);
  void DeleteUserDetails(Callback<bool, const BaseResponse&> callback);
  void DeactivateUserAccount(Callback<bool, const BaseResponse&> callback);

  // The callback gets the referral bonus, and the price of the cheapest first purchase that earns it.
  void GetReferralSettings(Callback<bool, const ReferralBonus&, double> callback);
  void GetUserReferralCode(Callback<bool, const QString&, bool> callback);
  // On success, the callback also gets a message to show to the user.
  void ClaimPromoCodeRewards(const QString& promoCode, const QString& nickname,
                             Callback<bool, const QString&> callback);
  void GetProfilePics(Callback<bool, const std::vector<AvatarDataResponseModel>&> callback);
  void GetTeamsList(Callback<bool, const TeamsZipModel&> callback);
  void UpdateContactTokenDetails(const QString& userId, const QString& userName, const QString& nickname,
                                 int level, const QString& emailId, const QString& issueType,
                                 const QString& number, const QString& description, Callback<bool> callback);
  void GetUserVIPStatus(Callback<bool, const UserVIPResponseData&> callback, bool isQuiet = false);
};
