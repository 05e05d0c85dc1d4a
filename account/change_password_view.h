#pragma once
#include "engine/input_field.h"
#include "engine/label.h"
#include "shell/navigation/pop_up_view.h"

// The form for changing the password. After the change, the user must sign in again.
class ChangePasswordView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(InputField, oldPassword)
  PART(InputField, newPassword)
  PART(InputField, confirmNewPassword)
  PART(Label, go_errorMessage)

 public:
  ChangePasswordView() : PopUpView(BackPriority::Form) {}
  Q_INVOKABLE void OnSaveAction();

 protected:
  void OnCreated() override;

 private:
  void CheckAsTyped();
  bool Check(InputField* field);
  void ShowError(InputField* field, const QString& message);
};
