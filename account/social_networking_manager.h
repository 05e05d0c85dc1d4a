#pragma once
#include "account/apple_sign_in_manager.h"
#include "account/fb_manager.h"
#include "account/google_plus_manager.h"

// The services as the panels' buttons name them.
enum class AppSN { App_FB, App_GPlus, App_Apple };

// Hands a sign-in to the service that the user chose, and signs out of it again.
class SocialNetworkingManager : public QObject {
 public:
  static SocialNetworkingManager* Instance();

  void Login(SignInPanel* panel);

  AppSN currentActiveSN = AppSN::App_FB;

 private:
  explicit SocialNetworkingManager(QObject* parent);

  FBManager fb_manger;
  GooglePlusManager gplus_manager;
  AppleSignInManager mAppleManagerInstance;
};
