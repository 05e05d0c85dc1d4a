#pragma once
#include "account/social_provider.h"

class GooglePlusManager : public SocialProvider {
 public:
  GooglePlusManager() : SocialProvider(ESocialNetworkType::GPlus) {}
  void Login(SignInPanel* panel);

 private:
  void OnAuthenticationFinished(const ServiceSignIn::Grant* grant);
};
