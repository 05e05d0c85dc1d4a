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

// Signing in, the user's own record, and what the account screens ask for.
class AccountCalls : protected ServerCalls {
 public:
  void UserLogin(const EmailLoginModel& model, Callback<bool, const TokenModel&> callback);
  void UserLogin(const GuestLoginModel& model, Callback<bool, const TokenModel&> callback);
  void UserLogin(const SocialLoginModel& model, Callback<bool, const TokenModel&> callback);
  void RegisterUser(const RegisterModel& model, Callback<bool> callback);
  void ForgotPassword(const QString& email, Callback<bool> callback);
  void UpdatePassword(const UpdatePasswordModel& model,
                      Callback<bool, const QString&> callback);  // the message

  // The form has one field, "attributes": the JSON text of what changes.
  void AddUserDetails(const Call::Fields& userData, Callback<bool> callback);
  void UpdateUserDetails(const Call::Fields& userData, Callback<bool> callback);
  // All that a guest has goes into an account. Both are named by their tokens: nobody has entered it here
  // yet.
  void JoinGuest(const QString& guest, const QString& account, Callback<bool> callback);
  // With a token it is the record of somebody who hasn't entered yet.
  void GetUserDetails(bool isRegCoinsNeed, Callback<bool, const UserDetailsResponseModel&, bool> callback,
                      const QString& token = {});
  void DeleteUserDetails(Callback<bool, const BaseResponse&> callback);
  void DeactivateUserAccount(Callback<bool, const BaseResponse&> callback);

  // The bonus, and the smallest first purchase that earns it.
  void GetReferralSettings(Callback<bool, const ReferralBonus&, double> callback);
  void GetUserReferralCode(Callback<bool, const QString&, bool> callback);
  void ClaimPromoCodeRewards(const QString& promoCode, const QString& nickname,
                             Callback<bool, const QString&> callback);  // the server's message
  void GetProfilePics(Callback<bool, const std::vector<AvatarDataResponseModel>&> callback);
  void GetTeamsList(Callback<bool, const TeamsZipModel&> callback);
  void UpdateContactTokenDetails(const QString& userId, const QString& userName, const QString& nickname,
                                 int level, const QString& emailId, const QString& issueType,
                                 const QString& number, const QString& description, Callback<bool> callback);
  void GetUserVIPStatus(Callback<bool, const UserVIPResponseData&> callback);
};
