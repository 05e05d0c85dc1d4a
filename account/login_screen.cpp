#include "account/login_screen.h"

#include "api/me.h"
#include "shell/analytics_manager.h"
#include "shell/game_manager.h"
#include "shell/identity.h"
#include "shell/navigation/scene_controller.h"

void LoginScreen::OnFirstActive() {
  SignInPanel::OnFirstActive();
  AnalyticsManager::FirePage("LOGIN");
  // If the user signed in earlier but hasn't chosen a nickname yet, continue with that step.
  if (MyNextStep() == NextStep::Name) {
    const TokenModel session = *MySession();
    EnterNickNameStep(session.eLoginType, session.eSocialNetworkType);
  }
  // The guest has signed up, but hasn't signed in to the new account yet.
  if (IsGuest() && Email().isEmpty()) emailInputField->SetText(Me().email_id);
  AnalyticsManager::FireActivity("Login");
}

bool LoginScreen::IsGuest() { return MyNextStep() == NextStep::SignUp; }

void LoginScreen::SignUpButtonAction() {
  launchScreenObj->OpenSignUpForm();
  Destroy(this);
}

void LoginScreen::FillIn(const QString& email, const QString& password) {
  emailInputField->SetText(email);
  passwordInputField->SetText(password);
}

void LoginScreen::LoginOrSendButtonAction() {
  isPasswordForgotten ? ForgotPasswordSendButtonAction() : OnClickLogin();
}

void LoginScreen::OnClickLogin() {
  const QString email = Email(), password = passwordInputField->Text();
  if (email.isEmpty() || password.isEmpty()) return Warn("All fields are mandatory");
  if (!IsValidEmail(email)) return Warn("Please enter a valid email");
  loginType = ELoginType::Email;
  socialNetworkType = ESocialNetworkType::None;
  const auto answered = [=, this](bool success, const TokenModel& reply) {
    if (!success) return AnalyticsManager::FireAnalyticsEvent("Login");
    TokenModel session = reply;
    session.isLoggedIn = session.isSignedUp = true;
    session.guestId.clear();
    session.email = email;
    session.eSocialNetworkType = ESocialNetworkType::None;
    session.eLoginType = ELoginType::Email;
    CompleteSignIn(session, {this, [this](UserDetailsResponseModel& user) { OnSignedIn(user); }});
  };
  const EmailLoginModel model{
      .loginType = APIHandler::EMAIL_LOGIN_TYPE, .username = email, .password = password};
  APIHandler::GetInstance()->UserLogin(model, WithScreenBlocked(this, answered));
}

void LoginScreen::SocialNetworkingLoggedIn(ESocialNetworkType type, const SocialUser& user) {
  if (!user) return;
  loginType = ELoginType::Social;
  socialNetworkType = type;
  userSocialData = user;
  selectedProfilePic = user->profilePicURL;
  const auto loaded = [this](UserDetailsResponseModel& record) {
    if (!record.type.isEmpty() && record.type != UserTypes::GUEST_TYPE)
      record.source = SourceTypes::SOCIAL_SOURCE;
    OnSignedIn(record);
  };
  const auto answered = [=, this](bool success, const TokenModel& session) {
    success ? CompleteSignIn(session, {this, loaded}) : AnalyticsManager::FireAnalyticsEvent("Login");
  };
  SignInWith(MakeSocialLogin(type, user), {this, answered});
}

void LoginScreen::OnSignedIn(const UserDetailsResponseModel& user) {
  const auto proceed = [] { SceneController::Get()->SwitchScene(SceneOf(MyNextStep())); };
  if (MyNextStep() == NextStep::Name) {
    EnterNickNameStep(loginType, socialNetworkType);
    AnalyticsManager::FirePage("NICK_NAME");
  } else if (!user.HasFinishedTour()) {
    GameManager::GetInstance()->GetCollection("all", WithScreenBlocked(this, proceed));
  } else {
    proceed();
  }
  AnalyticsManager::FireAnalyticsEvent("Login");
}

void LoginScreen::ForgotPasswordButtonAction() { ShowForgotPasswordScreen(); }

void LoginScreen::SwitchMode(bool isForgotten) {
  isPasswordForgotten = isForgotten;
  emailInputField->SetText({});
  passwordInputField->SetText({});
  HideWarning();
  emit changed();
}

void LoginScreen::ForgotPasswordSendButtonAction() {
  const QString email = Email();
  if (email.isEmpty()) return Warn("All fields are mandatory");
  if (!IsValidEmail(email)) return Warn("Please enter a valid email");
  const auto answered = [this](bool success) {
    if (success) ResetToDefaults();
  };
  APIHandler::GetInstance()->ForgotPassword(email, WithScreenBlocked(this, answered));
}

void LoginScreen::CancelButtonAction() {
  if (isPasswordForgotten) return ResetToDefaults();
  if (LeaveNickNameStep()) return;
  if (IsGuest()) return SceneController::Get()->SwitchScene(SceneType::HomeScene);
  launchScreenObj->go_LaunchScreenPanel->setVisible(true);
  Destroy(this);
}

void LoginScreen::SaveButtonAction() {
  if (IsNickNameStepFilled("Nick name should not be empty")) LoadHomeView(loginType);
}

void LoginScreen::LoadHomeView(ELoginType login) {
  if (login == ELoginType::Email) return SendProfile(EmailProfile(), false, {this, [this] { Leave(); }});
  const auto found = [this](bool success, const UserDetailsResponseModel& user) {
    const bool isNew = user.email_id.isEmpty() && !user.HasFinishedTour();
    if (success) SendProfile(SocialProfile(), isNew, {this, [this] { Leave(); }});
  };
  APIHandler::GetInstance()->GetUserDetails(true, WithScreenBlocked(this, found));
}

Json LoginScreen::EmailProfile() const {
  const TokenModel session = MySession().value_or(TokenModel());
  const auto user = Me();
  Json attributes = {{"nick_name", nickNameInputField->Text()}};
  Add(attributes, "first_name", session.firstName);
  Add(attributes, "last_name", session.lastName);
  attributes["email_id"] = session.email;
  attributes["source"] = QString(SourceTypes::EMAIL_SOURCE);
  attributes["on_boarding_v2"] = user.on_boarding_v2;
  attributes["on_boarding_step_count_v2"] = user.on_boarding_step_count_v2;
  attributes["score"] = {{"coins", user.score.coins}};
  Add(attributes, "referred_uname", referralCodeInputField->Text().toLower());
  return attributes;
}

void LoginScreen::Leave() {
  SceneController::Get()->SwitchScene(SceneOf(MyNextStep()));
  Destroy(this);
}
