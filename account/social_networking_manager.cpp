#include "account/social_networking_manager.h"

#include "shell/game_manager.h"

SocialNetworkingManager* SocialNetworkingManager::Instance() {
  static QPointer<SocialNetworkingManager> manager;
  if (!manager) manager = new SocialNetworkingManager(GameManager::GetInstance());
  return manager;
}

SocialNetworkingManager::SocialNetworkingManager(QObject* parent) : QObject(parent) {
  // Delete Facebook's token, or the next user would be signed in with this user's account. The other services
  // don't keep a token.
  GameManager::GetInstance()->OnLogout.Listen({this, [this] { fb_manger.Logout(); }});
}

void SocialNetworkingManager::Login(ESocialNetworkType service, SignInPanel* panel) {
  switch (service) {
    case ESocialNetworkType::None:
      break;
    case ESocialNetworkType::Facebook:
      fb_manger.SetScreen(panel);
      fb_manger.Init();
      break;
    case ESocialNetworkType::GPlus:
      gplus_manager.Login(panel);
      break;
    case ESocialNetworkType::Apple:
      mAppleManagerInstance.SetScreen(panel);
      mAppleManagerInstance.SignInWithApple();
      break;
  }
}
