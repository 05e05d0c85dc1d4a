#pragma once
#include "engine/label.h"
#include "engine/toggle.h"

class DeleteUserAccountDialogue;

// The rows of the settings, and what each of them does.
class SettingsTableView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PARTS(Toggle, sound_toggles)  // off, on
  PART(QQuickItem, guestUser)   // a reminder for those who would lose their cards with this device
  PART(QQuickItem, changePasswordObject)
  PART(QQuickItem, referFriendObject)
  PART(Label, versionText)

 public:
  int rowToOpen = 0;  // before the list is seen
  Q_INVOKABLE void OnTapAction(int row);
  Q_INVOKABLE void OnSoundToggleAction(Toggle* toggle);

 protected:
  void OnFirstActive() override;

 private:
  void OpenPage(const QString& path, const QString& page = {});
  void OnChangePassword();
  void ShowBlockedUsersScreen();
  void ShowPromoCodeView();
  void ShowReferFriendScreen();
  void DeleteUserAccount();
  void DeleteAccountProceed(DeleteUserAccountDialogue* dialogue);
  void DeactivateAccount();
  // The end of the session, and of all that the device knows of its user.
  void LogoutUser(bool isDeactivating);
};
