#pragma once
#include "account/sign_in_panel.h"

// The form for guests to sign up by email or with a third-party account.
class SignUpScreen : public SignInPanel {
  Q_OBJECT
  QML_ELEMENT
  PART(InputField, firstNameInputField)
  PART(InputField, lastNameInputField)
  PART(InputField, confirmPasswordInputField)
  // whether the first name, last name, email, password and confirmed password are valid, in this order
  Q_PROPERTY(QList<bool> validFields MEMBER validFields_ NOTIFY changed)
  Q_PROPERTY(int team READ Team CONSTANT)

 public:
  Q_INVOKABLE void SignUpButtonAction();
  Q_INVOKABLE void ExistingUserButtonAction();
  void CancelButtonAction() override;
  Q_INVOKABLE void SaveButtonAction();

  // Returns an error message, or an empty string if the password is valid.
  static QString ValidatePassword(const QString& password);

  static int Team();

  void OnServiceAnswered(ESocialNetworkType type, const SocialUser& user) override {
    SocialNetworkingSingUp(type, user);
  }

 protected:
  void OnCreated() override;
  void OnFirstActive() override;

 private:
  void CheckAsTyped();
  void UpdateValidFields();
  QString FindMistake() const;
  void SocialNetworkingSingUp(ESocialNetworkType type, const SocialUser& user);
  void OnSignedUp();

  QList<bool> validFields_ = QList<bool>(5);
};
