#pragma once
#include "account/social_provider.h"

class FBManager : public SocialProvider {
 public:
  FBManager() : SocialProvider(ESocialNetworkType::Facebook) {}
  // Asks the user once a run; from then on it is his profile that is asked for.
  void Init();
  void Logout() { token.clear(); }

  // Shows the service that a request comes from the app itself.
  static QString GenerateFacebookSecretProof(const QString& accessToken, const QString& appSecret);

 private:
  void AuthCallBack(const ServiceSignIn::Grant* grant);
  void GetProfile();
  void GetProfilePic();
  void DownloadProfilePic(const QString& url);
  void Get(const QString& path, std::function<void(const Json&)> answered);

  SocialUser userInfo;
  QString token;
};
