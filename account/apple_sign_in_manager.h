#pragma once
#include "account/social_provider.h"

class AppleSignInManager : public SocialProvider {
 public:
  // Forgets the user of the last sign-in if he has taken his consent back since.
  AppleSignInManager();
  void SignInWithApple();

 private:
  static constexpr auto AppleUserIdKey = "AppleUserId";
  void CheckCredentialStatusForUserId(const QString& userId);
  void SetupAppleData(const ServiceSignIn::Grant& grant);
};
