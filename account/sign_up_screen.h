#pragma once
#include "account/sign_in_panel.h"

// A guest becomes a member, with an e-mail address or through another service.
class SignUpScreen : public SignInPanel {
  Q_OBJECT
  QML_ELEMENT
  PART(InputField, firstNameInputField)
  PART(InputField, lastNameInputField)
  PART(InputField, confirmPasswordInputField)
  Q_PROPERTY(QList<bool> lamps MEMBER lamps_ NOTIFY lampsChanged)  // one a field, lit when it is right
  Q_PROPERTY(int team READ Team CONSTANT)

 public:
  Q_INVOKABLE void SignUpButtonAction();
  Q_INVOKABLE void ExistingUserButtonAction();
  void CancelButtonAction() override;
  Q_INVOKABLE void SaveButtonAction();

  // What is wrong with a password; empty when nothing is.
  static QString ValidatePassword(const QString& password);

  static int Team();

  void OnServiceAnswered(ESocialNetworkType type, const SocialUser& user) override {
    SocialNetworkingSingUp(type, user);
  }

 signals:
  void lampsChanged();

 protected:
  void OnCreated() override;
  void OnFirstActive() override;

 private:
  // What can be said while the user is still filling in the form.
  void CheckAsTyped();
  void SwitchLamps();
  QString FindMistake() const;
  void SocialNetworkingSingUp(ESocialNetworkType type, const SocialUser& user);
  void OnSignedUp();

  QList<bool> lamps_ = QList<bool>(5);
};
