#pragma once
#include "account/launch_screen.h"
#include "account/social_user.h"
#include "api/json.h"
#include "api/models/sign_in.h"
#include "api/models/user.h"
#include "engine/input_field.h"
#include "engine/picture.h"

// Base class of the login and sign-up forms. Signs users in with their Google, Facebook or Apple account, and
// lets new users choose a nickname and a picture.
class SignInPanel : public BaseView, public BackHandler {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("")
  PART(QQuickItem, appleButtonObject)
  PART(QQuickItem, go_NickNamePanel)
  PART(InputField, emailInputField)
  PART(InputField, passwordInputField)
  PART(InputField, nickNameInputField)
  PART(InputField, referralCodeInputField)
  PART(Picture, profileImage)
  Q_PROPERTY(QString warning MEMBER warning_ NOTIFY warned)
  // if true, the avatar's frame pulses to show that the user must choose an avatar
  Q_PROPERTY(bool isAvatarAsked MEMBER isAvatarAsked NOTIFY avatarAsked)

 public:
  SignInPanel() : BackHandler(BackPriority::SignIn) {}
  void OnBack() override { CancelButtonAction(); }
  Q_INVOKABLE virtual void CancelButtonAction() = 0;

  Q_INVOKABLE void OnFBLogin();
  Q_INVOKABLE void OnGPlusLogin();
  Q_INVOKABLE void OnAppleLogin();
  Q_INVOKABLE void ProfileImageButtonAction();

  // `user` is nullptr if the sign-in failed or was canceled.
  virtual void OnServiceAnswered(ESocialNetworkType type, const SocialUser& user) = 0;

  static bool IsValidEmail(const QString& text);

 signals:
  void warned();
  void avatarAsked();

 protected:
  void OnCreated() override;
  void OnFirstActive() override;

  QString Email() const;  // trimmed, because phone keyboards add a space after a suggested word

  void Warn(const QString& text);
  void HideWarning() { Warn({}); }
  void ShowAvatar(const QString& picture);
  void AskForAvatar(bool ask);

  // Creates the request for signing in with a third-party account.
  SocialLoginModel MakeSocialLogin(ESocialNetworkType type, const SocialUser& user) const;
  void SignInWith(const SocialLoginModel& model, Callback<bool, const TokenModel&> callback);
  // Completes a sign-in: loads the user's record with the new session, then saves the session. After a
  // timeout, offers to retry. If a guest has been playing on this device, first asks whether to merge the
  // guest's account into this one.
  void CompleteSignIn(const TokenModel& session, Callback<UserDetailsResponseModel&> callback);
  // Shows the step in which a new user chooses a nickname and a picture.
  void EnterNickNameStep(ELoginType login, ESocialNetworkType network);
  // Call this when the user goes back. If they haven't chosen a nickname yet, logs them out, because they
  // can't play without one. Returns false if the account already has a nickname.
  bool LeaveNickNameStep();
  // Shows a warning and returns false if the nickname or the picture is missing.
  bool IsNickNameStepFilled(const QString& nickNameWarning);
  // Returns the profile to save for a user who has signed in with a third-party account.
  Json SocialProfile() const;
  // Saves the profile on the server, then copies it to the user's record on this device.
  void SendProfile(const Json& attributes, bool isNew, Callback<> callback);
  // Sets the attribute unless the value is empty.
  static void Add(Json& attributes, const char* key, const QString& value);

  LaunchScreen* launchScreenObj = nullptr;
  ELoginType loginType = ELoginType::None;
  ESocialNetworkType socialNetworkType = ESocialNetworkType::None;
  SocialUser userSocialData;
  QString selectedProfilePic;

 private:
  void ConfirmAccountMerge(const QString& nickName, const TokenModel& session,
                           Callback<UserDetailsResponseModel&> callback);
  QString warning_;
  bool isAvatarAsked = false;
};
