#include "account/google_plus_manager.h"

void GooglePlusManager::Login(SignInPanel* panel) {
  SetScreen(panel);
  ServiceSignIn::Ask(panel, {"Google", "openid email profile"},
                     {this, [this](const ServiceSignIn::Grant* grant) { OnAuthenticationFinished(grant); }});
}

void GooglePlusManager::OnAuthenticationFinished(const ServiceSignIn::Grant* grant) {
  if (!grant) return Report({});
  Report(std::make_shared<SNUserInfo>(SNUserInfo{.id = grant->Claim("sub"),
                                                 .firstName = grant->Claim("given_name"),
                                                 .lastName = grant->Claim("family_name"),
                                                 .email = grant->Claim("email"),
                                                 .authToken = grant->idToken}));
}
