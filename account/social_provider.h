#pragma once
#include <QPointer>

#include "account/service_sign_in.h"
#include "account/sign_in_panel.h"

// Base class for signing in with another service. Reports the result to the panel that started the latest
// sign-in, if the panel still exists.
class SocialProvider : public QObject {
 public:
  void SetScreen(SignInPanel* panel) { screen = panel; }

 protected:
  explicit SocialProvider(ESocialNetworkType type) : type(type) {}
  // Pass nullptr if the sign-in has failed or the user has canceled it.
  void Report(const SocialUser& user) {
    if (screen) screen->OnServiceAnswered(type, user);
  }
  QPointer<SignInPanel> screen;

 private:
  const ESocialNetworkType type;
};
