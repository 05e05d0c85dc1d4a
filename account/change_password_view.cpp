#include "account/change_password_view.h"

#include "account/sign_up_screen.h"
#include "api/api_handler.h"
#include "shell/game_manager.h"

void ChangePasswordView::OnCreated() {
  for (InputField* field : {oldPassword, newPassword, confirmNewPassword}) {
    connect(field, &InputField::textChanged, this, &ChangePasswordView::CheckAsTyped);
    connect(field, &InputField::focusChanged, this, &ChangePasswordView::CheckAsTyped);
  }
}

// Validates all filled-in fields except the one being edited. Also validates the field before that one, in
// case the user has skipped it.
void ChangePasswordView::CheckAsTyped() {
  InputField* previous = nullptr;
  for (InputField* field : {oldPassword, newPassword, confirmNewPassword}) {
    if (field->IsFocused()) {
      field->SetError(false);
      go_errorMessage->setVisible(false);
      if (previous) Check(previous);
    } else if (!field->Text().isEmpty()) {
      Check(field);
    }
    previous = field;
  }
}

// Validates a field. The old password may predate the current rules, so it only needs to be filled in.
bool ChangePasswordView::Check(InputField* field) {
  const bool isValidOld = field == oldPassword && !field->Text().isEmpty();
  const QString mistake = isValidOld ? QString() : SignUpScreen::ValidatePassword(field->Text());
  field->SetError(false);
  if (!mistake.isEmpty()) ShowError(field, mistake);
  return mistake.isEmpty();
}

void ChangePasswordView::ShowError(InputField* field, const QString& message) {
  field->SetError(true);
  go_errorMessage->setParentItem(field);
  go_errorMessage->SetText(message);
  go_errorMessage->setVisible(true);
}

void ChangePasswordView::OnSaveAction() {
  if (oldPassword->Text().isEmpty()) return ShowError(oldPassword, "Please enter the old password");
  if (newPassword->Text().isEmpty()) return ShowError(newPassword, "Please enter the new password");
  if (confirmNewPassword->Text().isEmpty())
    return ShowError(confirmNewPassword, "Please confirm the new password");
  if (!Check(newPassword)) return;
  if (newPassword->Text() != confirmNewPassword->Text())
    return ShowError(confirmNewPassword, "Password doesn't match with confirm password, Please check");
  const auto answered = [this](bool success, const QString& message) {
    if (!success) return;
    GameManager::GetInstance()->OnPasswordChanged(message);
    Destroy(this);
  };
  APIHandler::GetInstance()->UpdatePassword(
      {.oldPassword = oldPassword->Text(), .newPassword = newPassword->Text()},
      WithScreenBlocked(this, answered));
}
