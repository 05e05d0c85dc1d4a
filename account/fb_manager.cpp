#include "account/fb_manager.h"

#include <QFile>
#include <QMessageAuthenticationCode>

#include "api/app_config.h"
#include "api/settings.h"
#include "engine/web.h"
#include "shell/engagement_service.h"
#include "shell/game_manager.h"

void FBManager::Init() {
  // Returning to the app from the background may already have notified Facebook.
  if (!std::exchange(GameManager::GetInstance()->isFacebookNotified, true))
    EngagementService::Send("facebook", "active");
  if (!token.isEmpty()) {
    GetProfile();
    GetProfilePic();
    return;
  }
  ServiceSignIn::Ask(screen, {"Facebook", "public_profile email"},
                     {this, [this](const ServiceSignIn::Grant* grant) { AuthCallBack(grant); }});
}

void FBManager::AuthCallBack(const ServiceSignIn::Grant* grant) {
  if (!grant) return Report({});
  token = grant->accessToken;
  GetProfile();
  GetProfilePic();
}

void FBManager::GetProfile() {
  userInfo = std::make_shared<SNUserInfo>(SNUserInfo{.firstName = "Unknown", .authToken = token});
  const auto answered = [this, user = userInfo](const Json& reply) {
    if (!reply.is_object()) {
      token.clear();  // the token may have expired, so require a new sign-in next time
      return Report({});
    }
    user->id = reply.value("id", user->id);
    user->firstName = reply.value("first_name", user->firstName);
    user->lastName = reply.value("last_name", user->lastName);
    user->email = reply.value("email", user->email);
    Report(user);
  };
  Get("/me?fields=id,first_name,last_name,email", WithScreenBlocked(screen, answered));
}

void FBManager::GetProfilePic() {
  Get("/me/picture?height=256&width=256&redirect=false", [this, user = userInfo](const Json& reply) {
    if (!reply.is_object()) return;
    const Json data = reply.value("data", Json::object());
    user->profilePicURL = data.is_object() ? data.value("url", QString()) : QString();
    ImageFiles::SetFacebookPicture(user->profilePicURL);
    DownloadProfilePic(user->profilePicURL);
  });
}

void FBManager::DownloadProfilePic(const QString& url) {
  const QString folder = AppConfig::Instance().ProfilePicsPath();
  QFile::remove(folder + "/" + GameManager::FB_PROFILE_IMAGE_NAME);
  GameManager::GetInstance()->DownloadFile(url, folder, GameManager::FB_PROFILE_IMAGE_NAME);
}

void FBManager::Get(const QString& path, std::function<void(const Json&)> answered) {
  const QString proof = GenerateFacebookSecretProof(token, Settings::ServiceKey("FacebookSecret"));
  Web::Send({.url = AppConfig::FillPlaceholders(Settings::ServiceUrl("Facebook")) + path +
                    "&appsecret_proof=" + proof,
             .headers = {{"Authorization", "Bearer " + token.toUtf8()}}},
            [answered](const WebReply& reply) {
              answered(reply.IsGood() ? Json::parse(reply.body.toStdString(), nullptr, false) : Json());
            });
}

QString FBManager::GenerateFacebookSecretProof(const QString& accessToken, const QString& appSecret) {
  return QString::fromLatin1(
      QMessageAuthenticationCode::hash(accessToken.toUtf8(), appSecret.toUtf8(), QCryptographicHash::Sha256)
          .toHex());
}
