#pragma once
#include "engine/toggle.h"
#include "shell/navigation/scene_type.h"

class DeleteUserAccountDialogue;

class SettingsTableView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PARTS(Toggle, sound_toggles)  // the OFF and ON buttons, in this order
  Q_PROPERTY(QString versionText READ VersionText CONSTANT)

 public:
  // The rows that can be tapped. Links to this screen can contain their numbers.
  enum class Row {
    Tutorial = 0,
    Support = 1,
    ChangePassword = 3,
    BlockedUsers = 4,
    LogOutOrSignUp = 7,
    PromoCode = 8,
    Terms = 9,
    ReferFriend = SettingsRow::ReferFriend,
    DeleteAccount = 11,
    DeletionInfo = 12,
    DeactivateAccount = 13,
    DeactivationInfo = 14,
  };
  Q_ENUM(Row)

  int rowToOpen = 0;  // row to open when the list is first shown, or SettingsRow::None
  Q_INVOKABLE void OnTapAction(Row row);
  Q_INVOKABLE void OnSoundToggleAction(Toggle* toggle);

 protected:
  void OnFirstActive() override;

 private:
  static QString VersionText();
  void OpenPage(const QString& path, const QString& page = {});
  void OnChangePassword();
  void ShowBlockedUsersScreen();
  void ShowPromoCodeView();
  void ShowReferFriendScreen();
  void DeleteUserAccount();
  void DeleteAccountProceed(DeleteUserAccountDialogue* dialogue);
  void DeactivateAccount();
  // Resets all settings on this device, then logs the user out.
  void LogoutUser(bool isDeactivating);
};
