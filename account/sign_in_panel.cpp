#include "account/sign_in_panel.h"

#include <QRegularExpression>

#include "account/social_networking_manager.h"
#include "api/app_config.h"
#include "api/me.h"
#include "engine/files.h"
#include "engine/markup.h"
#include "engine/templates.h"
#include "shell/game_manager.h"
#include "shell/identity.h"
#include "shell/navigation/network_problem.h"
#include "shell/navigation/scene_handler.h"
#include "shell/navigation/ui_manager.h"
#include "shell/profile_pic_selection_controller.h"

void SignInPanel::OnCreated() {
  for (InputField* field : findChildren<InputField*>()) {
    connect(field, &InputField::textChanged, this, &SignInPanel::HideWarning);
    connect(field, &InputField::focusChanged, this, &SignInPanel::HideWarning);
  }
  connect(nickNameInputField, &InputField::textChanged, this, [this] { AskForAvatar(false); });
}

void SignInPanel::OnFirstActive() {
  BaseView::OnFirstActive();
  appleButtonObject->setVisible(false);
  launchScreenObj = qobject_cast<LaunchScreen*>(parentItem());
}

QString SignInPanel::Email() const { return emailInputField->Text().trimmed(); }

void SignInPanel::Warn(const QString& text) {
  warning_ = text;
  emit warned();
}

bool SignInPanel::IsValidEmail(const QString& text) {
  static const QRegularExpression pattern(
      QRegularExpression::anchoredPattern(
          R"(([\w\-.+]+)@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.)|(([\w\-]+\.)+)))"
          R"(([a-zA-Z]{2,63}|[0-9]{1,3})(\]?))"),
      QRegularExpression::UseUnicodePropertiesOption);
  return pattern.match(text).hasMatch();
}

void SignInPanel::OnFBLogin() {
  SocialNetworkingManager::Instance()->Login(ESocialNetworkType::Facebook, this);
}
void SignInPanel::OnGPlusLogin() {
  SocialNetworkingManager::Instance()->Login(ESocialNetworkType::GPlus, this);
}
void SignInPanel::OnAppleLogin() {
  SocialNetworkingManager::Instance()->Login(ESocialNetworkType::Apple, this);
}

SocialLoginModel SignInPanel::MakeSocialLogin(ESocialNetworkType type, const SocialUser& user) const {
  return {.loginType = APIHandler::SOCIAL_LOGIN_TYPE,
          .socialNetworkId = user->id,
          .oAuthProvider = type == ESocialNetworkType::Facebook ? APIHandler::FB_SOCIAL_PROVIDER_NAME
                           : type == ESocialNetworkType::GPlus  ? APIHandler::GPLUS_SOCIAL_PROVIDER_NAME
                                                                : APIHandler::APPLE_SOCIAL_PROVIDER_NAME,
          .guestId = GuestKey(),
          .username = user->email,
          .firstName = user->firstName,
          .lastName = user->lastName,
          .at = user->authToken};
}

void SignInPanel::SignInWith(const SocialLoginModel& model, Callback<bool, const TokenModel&> callback) {
  const auto answered = [=, type = socialNetworkType](bool success, const TokenModel& reply) {
    TokenModel session = reply;
    session.isLoggedIn = session.isSignedUp = true;
    session.guestId.clear();
    if (session.firstName.isEmpty()) session.firstName = model.firstName;
    if (session.lastName.isEmpty()) session.lastName = model.lastName;
    if (!model.username.isEmpty()) session.email = model.username;
    session.eLoginType = ELoginType::Social;
    session.eSocialNetworkType = type;
    callback(success, session);
  };
  APIHandler::GetInstance()->UserLogin(model, WithScreenBlocked(this, answered));
}

void SignInPanel::EnterNickNameStep(ELoginType login, ESocialNetworkType network) {
  loginType = login;
  socialNetworkType = network;
  go_NickNamePanel->setVisible(true);
  nickNameInputField->SetText(Me().nick_name);
  HideWarning();
  // Facebook sends the picture's URL separately, so it may have arrived after the rest of the profile.
  if (selectedProfilePic.isEmpty() && userSocialData) selectedProfilePic = userSocialData->profilePicURL;
  if (selectedProfilePic.isEmpty()) selectedProfilePic = Me().profile_picture;
  ShowAvatar(selectedProfilePic);
}

bool SignInPanel::LeaveNickNameStep() {
  if (MyNextStep() != NextStep::Name) return false;
  GameManager::GetInstance()->Logout();
  return true;
}

bool SignInPanel::IsNickNameStepFilled(const QString& nickNameWarning) {
  if (nickNameInputField->Text().isEmpty()) {
    Warn(nickNameWarning);
    return false;
  }
  if (selectedProfilePic.isEmpty()) {
    Warn("Choose your avatar image to proceed");
    AskForAvatar(false);  // so that the next line starts the avatar's animation again
    AskForAvatar(true);
    return false;
  }
  return true;
}

void SignInPanel::AskForAvatar(bool ask) {
  isAvatarAsked = ask;
  emit avatarAsked();
}

void SignInPanel::ProfileImageButtonAction() {
  AskForAvatar(false);
  HideWarning();
  const UserDetailsResponseModel& user = Me();
  const QString current = selectedProfilePic.isEmpty() ? user.profile_picture : selectedProfilePic;
  auto* picker = Templates::Create<ProfilePicSelectionController>("Prefabs/Login/ProfilePicView", this);
  const auto picked = [this](const QString& picture) {
    selectedProfilePic = picture;
    ShowAvatar(picture);
  };
  // If the user signed in with a third-party account, the picker doesn't need to save the selected picture,
  // because it is saved together with the nickname.
  picker->isSavedByCaller = user.source == SourceTypes::SOCIAL_SOURCE;
  picker->SetDefaultProfilePic(Files::FileNameFromUrl(current), {this, picked});
}

void SignInPanel::ShowAvatar(const QString& picture) {
  if (picture.isEmpty()) return;
  GameManager* game = GameManager::GetInstance();
  game->GetProfilePic(picture, true, Me().nick_name,
                      {profileImage, [this](const Sprite& sprite) { profileImage->SetSprite(sprite); }});
}

void SignInPanel::CompleteSignIn(const TokenModel& session, Callback<UserDetailsResponseModel&> callback) {
  APIHandler* api = APIHandler::GetInstance();
  const auto answered = [=, this](bool success, const UserDetailsResponseModel& user, bool timedOut) {
    if (!success) {
      if (!timedOut) return;  // the user has already seen the server's error message
      return Confirm("INFORMATION", TextOf(NetworkProblem::Slow), {"CANCEL", "RELOAD"},
                     {this, [=, this] { CompleteSignIn(session, callback); }});
    }
    const bool isLeavingGuest = MyNextStep() == NextStep::SignUp && Me().user_id != user.user_id;
    if (isLeavingGuest) return ConfirmAccountMerge(user.nick_name, session, callback);
    if (Me().user_id != user.user_id) GameManager::GetInstance()->ForgetUser();
    SaveMemberSession(session);
    MyRecord() = user;
    callback(*MyRecord());
  };
  api->GetUserDetails(true, WithScreenBlocked(this, answered), session.token);
}

void SignInPanel::ConfirmAccountMerge(const QString& nickName, const TokenModel& session,
                                      Callback<UserDetailsResponseModel&> callback) {
  const auto merged = [=, this](bool success) {
    if (!success) return;
    GameManager::GetInstance()->ForgetUser();
    SaveMemberSession(session);
    CompleteSignIn(session, callback);
  };
  const auto confirmed = [=, this, guestToken = MySession()->token] {
    APIHandler::GetInstance()->MergeGuestAccount(guestToken, session.token, WithScreenBlocked(this, merged));
  };
  Confirm("SWITCH ACCOUNTS?",
          "Your guest game ends. The cards, packs and coins you've earned move to " +
              Markup::Escape(nickName) + "'s account, but your badges and unclaimed quest rewards don't.",
          {"CANCEL", "OK"}, {this, confirmed});
}

Json SignInPanel::SocialProfile() const {
  const TokenModel session = MySession().value_or(TokenModel());
  const auto user = Me();
  const SNUserInfo profile =
      userSocialData
          ? *userSocialData
          : SNUserInfo{.firstName = session.firstName, .lastName = session.lastName, .email = session.email};
  Json attributes = {{"nick_name", nickNameInputField->Text()}};
  Add(attributes, "referred_uname", referralCodeInputField->Text().toLower());
  Add(attributes, "first_name", profile.firstName);
  Add(attributes, "last_name", profile.lastName);
  Add(attributes, "email_id", profile.email);
  attributes["on_boarding_v2"] = user.on_boarding_v2;
  attributes["on_boarding_step_count_v2"] = user.on_boarding_step_count_v2;
  attributes["source"] = QString(SourceTypes::SOCIAL_SOURCE);
  attributes["profile_picture"] = ImageFiles::PictureUrlForServer(selectedProfilePic);
  return attributes;
}

void SignInPanel::SendProfile(const Json& attributes, bool isNew, Callback<> callback) {
  const Call::Fields form = {{"attributes", JsonText(attributes)}};
  const auto answered = [=, this](bool success) {
    if (!success) return;
    auto& user = MyRecord();
    if (!user) user.emplace();
    FromJson(attributes, *user);
    callback();
  };
  APIHandler* api = APIHandler::GetInstance();
  isNew ? api->AddUserDetails(form, WithScreenBlocked(this, answered))
        : api->UpdateUserDetails(form, WithScreenBlocked(this, answered));
}

void SignInPanel::Add(Json& attributes, const char* key, const QString& value) {
  if (!value.isEmpty()) attributes[key] = value;
}
