#include "account/sign_up_screen.h"

#include <QRegularExpression>

#include "api/me.h"
#include "shell/analytics_manager.h"
#include "shell/game_manager.h"
#include "shell/identity.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"

void SignUpScreen::OnCreated() {
  SignInPanel::OnCreated();
  for (InputField* field : findChildren<InputField*>()) {
    connect(field, &InputField::textChanged, this, &SignUpScreen::CheckAsTyped);
    connect(field, &InputField::textChanged, this, &SignUpScreen::UpdateValidFields);
    connect(field, &InputField::focusChanged, this, &SignUpScreen::CheckAsTyped);
  }
}

void SignUpScreen::OnFirstActive() {
  SignInPanel::OnFirstActive();
  AnalyticsManager::FirePage("SIGNUP");
}

QString SignUpScreen::ValidatePassword(const QString& password) {
  static const QRegularExpression allowed(
      QRegularExpression::anchoredPattern(QStringLiteral(R"([A-Za-z0-9\[\]/!$%^&*()\-_+{};:'£@#.?]{5,20})")));
  if (password.isEmpty()) return "Password should not be empty";
  if (!allowed.match(password).hasMatch())
    return "Password should have 5 to 20 characters & no space allowed";
  return {};
}

// Warns about an invalid email or password once the user has moved on to another field.
void SignUpScreen::CheckAsTyped() {
  const auto isDue = [](const InputField* field, const InputField* next) {
    return !field->IsFocused() && (!field->Text().isEmpty() || next->IsFocused());
  };
  if (isDue(emailInputField, passwordInputField) && !IsValidEmail(Email()))
    Warn("Please enter a valid email");
  else if (isDue(passwordInputField, confirmPasswordInputField))
    Warn(ValidatePassword(passwordInputField->Text()));
}

void SignUpScreen::UpdateValidFields() {
  const QString password = passwordInputField->Text();
  const bool isPassword = ValidatePassword(password).isEmpty();
  validFields_ = {!firstNameInputField->Text().isEmpty(), !lastNameInputField->Text().isEmpty(),
                  IsValidEmail(Email()), isPassword,
                  isPassword && confirmPasswordInputField->Text() == password};
  emit changed();
}

int SignUpScreen::Team() { return Me().team_id.toInt(); }

QString SignUpScreen::FindMistake() const {
  const QString password = passwordInputField->Text(), confirmed = confirmPasswordInputField->Text();
  if (!IsValidEmail(Email())) return "Please enter a valid email";
  if (const QString mistake = ValidatePassword(password); !mistake.isEmpty()) return mistake;
  if (confirmed.isEmpty()) return "Please confirm password";
  if (confirmed != password) return "Password doesn't match with confirm password, Please check";
  if (firstNameInputField->Text().isEmpty() || lastNameInputField->Text().isEmpty())
    return "All fields are mandatory";
  return {};
}

void SignUpScreen::SignUpButtonAction() {
  if (const QString mistake = FindMistake(); !mistake.isEmpty()) return Warn(mistake);
  const QString email = Email();
  const RegisterModel model{.firstName = firstNameInputField->Text(),
                            .secondName = lastNameInputField->Text(),
                            .email = email,
                            .password = passwordInputField->Text(),
                            .guestId = GuestKey()};
  const auto answered = [=, this](bool success) {
    if (success) {
      launchScreenObj->OpenLoginForm(email, model.password);
      Destroy(this);
    }
    AnalyticsManager::FireAnalyticsEvent(
        "SignUp", {{"SignUpThrough", "Email"}, {"Email", email}, {"Status", success ? "Success" : "Fail"}});
  };
  APIHandler::GetInstance()->RegisterUser(model, WithScreenBlocked(this, answered));
}

// Opens the login form. The guest stays signed in until the user signs in to another account.
void SignUpScreen::ExistingUserButtonAction() {
  launchScreenObj->ExistingUserButtonAction();
  Destroy(this);
}

void SignUpScreen::CancelButtonAction() {
  if (LeaveNickNameStep()) return;
  const auto leave = [] { GameManager::GetInstance()->sceneController->SwitchScene(SceneType::HomeScene); };
  Confirm("SIGN UP", "Do you want to go back?", {"CANCEL", "OK"}, {this, leave}, {.isLeftDefault = true});
}

void SignUpScreen::SocialNetworkingSingUp(ESocialNetworkType type, const SocialUser& user) {
  if (!user) return;
  socialNetworkType = type;
  userSocialData = user;
  selectedProfilePic = user->profilePicURL;
  const SocialLoginModel model = MakeSocialLogin(type, user);
  const auto answered = [=, this](bool success, const TokenModel& session) {
    QVariantMap event = {{"SignUpThrough", type == ESocialNetworkType::GPlus ? "GPlus" : model.oAuthProvider},
                         {"Status", success ? "Success" : "Fail"}};
    if (success) event["Email"] = user->email;
    AnalyticsManager::FireAnalyticsEvent("SignUp", event);
    if (!success) return;
    CompleteSignIn(session, {this, [this] { OnSignedUp(); }});
  };
  SignInWith(model, {this, answered});
}

void SignUpScreen::OnSignedUp() {
  if (MyNextStep() == NextStep::Name) {
    EnterNickNameStep(ELoginType::Social, socialNetworkType);
    return AnalyticsManager::FirePage("NICK_NAME");
  }
  SceneController::Get()->SwitchScene(SceneOf(MyNextStep()));
}

void SignUpScreen::SaveButtonAction() {
  if (!IsNickNameStepFilled("Nick name shouldn't be empty")) return;
  const auto leave = [] { SceneController::Get()->SwitchScene(SceneOf(MyNextStep())); };
  SendProfile(SocialProfile(), false, {this, leave});
}
