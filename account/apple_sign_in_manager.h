#pragma once
#include "account/social_provider.h"

class AppleSignInManager : public SocialProvider {
 public:
  // Checks whether the last user still lets the game use their Apple account. If not, deletes their saved ID.
  AppleSignInManager();
  void SignInWithApple();

 private:
  static constexpr auto AppleUserIdKey = "AppleUserId";
  void CheckCredentialStatusForUserId(const QString& userId);
  void SetupAppleData(const ServiceSignIn::Grant& grant);
};
