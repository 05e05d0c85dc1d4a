#pragma once
#include "account/settings_table_view.h"
#include "shell/navigation/general_base.h"

// The settings screen. Hides the list of settings while a page such as BLOCKED USERS is open.
class SettingsView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(SettingsTableView, settingsTableView)
  // whether the guest has already created an account; if so, they're reminded to sign in rather than sign up
  Q_PROPERTY(bool hasSignedUp MEMBER hasSignedUp NOTIFY changed)
  Q_PROPERTY(bool isGuest MEMBER isGuest NOTIFY changed)
  // whether the user signs in with another service, so that they have no password
  Q_PROPERTY(bool isSocialUser MEMBER isSocialUser NOTIFY changed)

 public:
  void OnOpened(const QVariantMap& data) override;
  void OnAddSubView() override { EnableSettingsButton(true); }
  void OnRemoveLastSubView() override { EnableSettingsButton(false); }

 protected:
  void OnFirstActive() override;

 private:
  void EnableSettingsButton(bool enable);
  void UpdateRows();

  bool hasSignedUp = false, isGuest = true, isSocialUser = false;
};
