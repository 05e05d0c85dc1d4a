#pragma once
#include "account/social_provider.h"

class AppleSignInManager : public SocialProvider {
 public:
  // Asks Apple whether the last user has revoked the game's access to their account. If so, deletes their
  // saved ID.
  AppleSignInManager();
  void SignInWithApple();

 private:
  static constexpr auto AppleUserIdKey = "AppleUserId";
  void CheckCredentialStatusForUserId(const QString& userId);
  void SetupAppleData(const ServiceSignIn::Grant& grant);
};
