#pragma once
#include "account/social_provider.h"

class FBManager : public SocialProvider {
 public:
  FBManager() : SocialProvider(ESocialNetworkType::Facebook) {}
  // Signs the user in with Facebook. If there is still a token from an earlier sign-in, only reloads the
  // user's profile.
  void Init();
  void Logout() { token.clear(); }

  // Returns the signature that proves to Facebook that a request comes from this app.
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
