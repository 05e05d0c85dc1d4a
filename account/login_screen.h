#pragma once
#include "account/sign_in_panel.h"

// Signing in with an e-mail address or another service, asking for a new password, and the nickname step of
// an account that began as a guest's.
class LoginScreen : public SignInPanel {
  Q_OBJECT
  QML_ELEMENT
  // What the template shows: the sign-in, the form for a new password, or the nickname step.
  Q_PROPERTY(bool isPasswordForgotten MEMBER isPasswordForgotten NOTIFY modeChanged)

 public:
  Q_INVOKABLE void LoginOrSendButtonAction();
  Q_INVOKABLE void NewUserButtonAction() { launchScreenObj->NewUserButtonAction(); }
  Q_INVOKABLE void ForgotPasswordButtonAction();
  void CancelButtonAction() override;
  Q_INVOKABLE void SaveButtonAction();

  void OnServiceAnswered(ESocialNetworkType type, const SocialUser& user) override {
    SocialNetworkingLoggedIn(type, user);
  }

 signals:
  void modeChanged();

 protected:
  void OnFirstActive() override;

 private:
  void OnClickLogin();
  void SocialNetworkingLoggedIn(ESocialNetworkType type, const SocialUser& user);
  void OnSignedIn(const UserDetailsResponseModel& user);

  void ForgotPasswordSendButtonAction();
  void ShowForgotPasswordScreen() { SwitchMode(true); }
  void ResetToDefaults() { SwitchMode(false); }
  void SwitchMode(bool isForgotten);

  void LoadHomeView(ELoginType login);
  Json EmailProfile() const;
  void Leave();

  bool isPasswordForgotten = false;
};
