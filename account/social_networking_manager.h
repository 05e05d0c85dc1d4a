#pragma once
#include "account/apple_sign_in_manager.h"
#include "account/fb_manager.h"
#include "account/google_plus_manager.h"

// Starts the sign-in with the service that the user has chosen.
class SocialNetworkingManager : public QObject {
 public:
  static SocialNetworkingManager* Instance();

  void Login(ESocialNetworkType service, SignInPanel* panel);

 private:
  explicit SocialNetworkingManager(QObject* parent);

  FBManager fb_manger;
  GooglePlusManager gplus_manager;
  AppleSignInManager mAppleManagerInstance;
};
