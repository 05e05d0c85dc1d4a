#pragma once
#include "account/sign_in_panel.h"

// The form with which guests sign up, using an email address or another service.
class SignUpScreen : public SignInPanel {
  Q_OBJECT
  QML_ELEMENT
  PART(InputField, firstNameInputField)
  PART(InputField, lastNameInputField)
  PART(InputField, confirmPasswordInputField)
  // one value for each field, true if the field is valid
  Q_PROPERTY(QList<bool> validFields MEMBER validFields_ NOTIFY validFieldsChanged)
  Q_PROPERTY(int team READ Team CONSTANT)

 public:
  Q_INVOKABLE void SignUpButtonAction();
  Q_INVOKABLE void ExistingUserButtonAction();
  void CancelButtonAction() override;
  Q_INVOKABLE void SaveButtonAction();

  // Returns what is wrong with a password, or an empty string if it is valid.
  static QString ValidatePassword(const QString& password);

  static int Team();

  void OnServiceAnswered(ESocialNetworkType type, const SocialUser& user) override {
    SocialNetworkingSingUp(type, user);
  }

 signals:
  void validFieldsChanged();

 protected:
  void OnCreated() override;
  void OnFirstActive() override;

 private:
  // Shows warnings while the user is still filling in the form.
  void CheckAsTyped();
  void UpdateValidFields();
  QString FindMistake() const;
  void SocialNetworkingSingUp(ESocialNetworkType type, const SocialUser& user);
  void OnSignedUp();

  QList<bool> validFields_ = QList<bool>(5);
};
