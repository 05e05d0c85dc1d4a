#pragma once
#include <QPointer>

#include "account/service_sign_in.h"
#include "account/sign_in_panel.h"

// One of the services with which a user can sign in. It answers the panel that asked last, if that still
// lives.
class SocialProvider : public QObject {
 public:
  void SetScreen(SignInPanel* panel) { screen = panel; }

 protected:
  explicit SocialProvider(ESocialNetworkType type) : type(type) {}
  // None: the sign-in failed, or the user thought better of it.
  void Report(const SocialUser& user) {
    if (screen) screen->OnServiceAnswered(type, user);
  }
  QPointer<SignInPanel> screen;

 private:
  const ESocialNetworkType type;
};
