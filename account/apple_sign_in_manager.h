#pragma once
#include "account/social_provider.h"

class AppleSignInManager : public SocialProvider {
 public:
  // Checks with Apple whether the last user has revoked the game's access to their Apple account. If so,
  // deletes the saved user ID.
  AppleSignInManager();
  void SignInWithApple();

 private:
  static constexpr auto AppleUserIdKey = "AppleUserId";
  void CheckCredentialStatusForUserId(const QString& userId);
  void SetupAppleData(const ServiceSignIn::Grant& grant);
};
