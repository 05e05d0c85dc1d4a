#include "account/apple_sign_in_manager.h"

#include "api/app_config.h"
#include "api/json.h"
#include "api/settings.h"
#include "engine/escape.h"
#include "engine/preferences.h"
#include "engine/web.h"

AppleSignInManager::AppleSignInManager() : SocialProvider(ESocialNetworkType::Apple) {
  if (Preferences::Has(AppleUserIdKey)) CheckCredentialStatusForUserId(Preferences::Text(AppleUserIdKey));
}

void AppleSignInManager::CheckCredentialStatusForUserId(const QString& userId) {
  const QString serviceUrl = AppConfig::FillPlaceholders(Settings::ServiceUrl("Apple"));
  Web::Send({.url = serviceUrl + "/credential-state?user=" + EscapeForUrl(userId)},
            [](const WebReply& reply) {
              const Json answer = Json::parse(reply.body.toStdString(), nullptr, false);
              const QString state =
                  reply.IsGood() && answer.is_object() ? answer.value("state", QString()) : QString();
              if (state == "revoked" || state == "notFound") Preferences::Delete(AppleUserIdKey);
            });
}

void AppleSignInManager::SignInWithApple() {
  // The app requests no tokens, because the game server exchanges the authorization code itself.
  ServiceSignIn::Ask(
      screen, {"Apple", "name email", false},
      {this, [this](const ServiceSignIn::Grant* grant) { grant ? SetupAppleData(*grant) : Report({}); }});
}

void AppleSignInManager::SetupAppleData(const ServiceSignIn::Grant& grant) {
  Preferences::Set(AppleUserIdKey, grant.Claim("sub"));
  Report(std::make_shared<SNUserInfo>(SNUserInfo{.id = grant.Claim("sub"),
                                                 .firstName = grant.Claim("given_name"),
                                                 .lastName = grant.Claim("family_name"),
                                                 .email = grant.Claim("email"),
                                                 .authToken = grant.code}));
}
