#pragma once
#include "account/sign_in_panel.h"

// The login form. Users can sign in by email or with another service, request a new password, and choose a
// nickname if their account doesn't have one yet.
class LoginScreen : public SignInPanel {
  Q_OBJECT
  QML_ELEMENT
  // true while the form for requesting a new password is shown
  Q_PROPERTY(bool isPasswordForgotten MEMBER isPasswordForgotten NOTIFY changed)
  // true if a guest is playing on this device; instead of signing in, they can sign up
  Q_PROPERTY(bool isGuest READ IsGuest CONSTANT)

 public:
  Q_INVOKABLE void LoginOrSendButtonAction();
  Q_INVOKABLE void NewUserButtonAction() { launchScreenObj->NewUserButtonAction(); }
  Q_INVOKABLE void SignUpButtonAction();
  Q_INVOKABLE void ForgotPasswordButtonAction();
  void CancelButtonAction() override;
  Q_INVOKABLE void SaveButtonAction();
  void FillIn(const QString& email, const QString& password);

  void OnServiceAnswered(ESocialNetworkType type, const SocialUser& user) override {
    SocialNetworkingLoggedIn(type, user);
  }

 protected:
  void OnFirstActive() override;

 private:
  static bool IsGuest();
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
