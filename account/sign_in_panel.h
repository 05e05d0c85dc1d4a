#pragma once
#include "account/launch_screen.h"
#include "account/social_user.h"
#include "api/json.h"
#include "api/models/sign_in.h"
#include "api/models/user.h"
#include "engine/input_field.h"
#include "engine/picture.h"

// What the login and the sign-up panel have in common: signing in with other services, and the step in which
// an account gets its nickname and its face.
class SignInPanel : public BaseView, public BackStop {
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
  Q_PROPERTY(bool isAvatarAsked MEMBER isAvatarAsked NOTIFY avatarAsked)  // the template points at the avatar

 public:
  SignInPanel() : BackStop(BackOrder::SignIn) {}
  void OnBack() override { CancelButtonAction(); }
  Q_INVOKABLE virtual void CancelButtonAction() = 0;

  Q_INVOKABLE void OnFBLogin();
  Q_INVOKABLE void OnGPlusLogin();
  Q_INVOKABLE void OnAppleLogin();
  Q_INVOKABLE void ProfileImageButtonAction();

  // What a service says of the user; nothing when he refused or it failed.
  virtual void OnServiceAnswered(ESocialNetworkType type, const SocialUser& user) = 0;

  static bool IsValidEmail(const QString& text);

 signals:
  void warned();
  void avatarAsked();

 protected:
  void OnCreated() override;
  void OnFirstActive() override;

  QString Email() const;  // without the blank that a phone's keyboard leaves behind it

  void Warn(const QString& text);
  void HideWarning() { Warn({}); }
  void ShowAvatar(const QString& picture);
  void AskForAvatar(bool ask);

  // The sign-in to the game with what a service told.
  SocialLoginModel MakeSocialLogin(ESocialNetworkType type, const SocialUser& user) const;
  void SignInWith(const SocialLoginModel& model, Callback<bool, const TokenModel&> callback);
  // Reads the user's record with a new session, and keeps the session. Offers to try again when no answer
  // comes. A guest who has played on this device is asked before he leaves for another account.
  void Enter(const TokenModel& session, Callback<UserDetailsResponseModel&> callback);
  // The same panel turns to the nickname; false while something is missing for it.
  void EnterNickNameStep(ELoginType login, ESocialNetworkType network);
  // Whoever goes back from there has signed in to nothing that he could play with: he is signed out.
  bool LeaveNickNameStep();
  bool IsNickNameStepFilled(const QString& nickNameWarning);
  // What the nickname step says of a user who came through a service.
  Json SocialProfile() const;
  // Sends the profile and takes it over into the user's record.
  void SendProfile(const Json& attributes, bool isNew, Callback<> callback);
  // Only what is there.
  static void Add(Json& attributes, const char* key, const QString& value);

  LaunchScreen* launchScreenObj = nullptr;
  ELoginType loginType = ELoginType::None;
  ESocialNetworkType socialNetworkType = ESocialNetworkType::None;
  SocialUser userSocialData;
  QString selectedProfilePic;

 private:
  void Join(const QString& guest, const TokenModel& session, Callback<UserDetailsResponseModel&> callback);
  QString warning_;
  bool isAvatarAsked = false;
};
