#include "account/settings_table_view.h"

#include "account/change_password_view.h"
#include "account/delete_user_account_dialogue.h"
#include "account/promo_code_view.h"
#include "api/api_handler.h"
#include "api/device_info.h"
#include "api/me.h"
#include "engine/preferences.h"
#include "shell/analytics_manager.h"
#include "shell/game_manager.h"
#include "shell/navigation/network_problem.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/scene_handler.h"
#include "shell/navigation/ui_manager.h"

void SettingsTableView::OnFirstActive() {
  sound_toggles[Preferences::Int("Sound") == 1]->SetIsOn(true);
  if (rowToOpen != SettingsRow::None) OnTapAction(Row(rowToOpen));
}

QString SettingsTableView::VersionText() { return "Version " + DeviceInfo::AppVersion(); }

void SettingsTableView::OnTapAction(Row row) {
  switch (row) {
    case Row::Tutorial:
      return OpenPage("TutorialScrollPanel", "TUTORIAL");
    case Row::Support:
      return OpenPage("ContactSupportPanel", "CONTACT/SUPPORT");
    case Row::ChangePassword:
      return OnChangePassword();
    case Row::BlockedUsers:
      return ShowBlockedUsersScreen();
    case Row::LogOutOrSignUp:
      return GameManager::GetInstance()->LogoutOrSignUp();
    case Row::PromoCode:
      return ShowPromoCodeView();
    case Row::Terms:
      return OpenPage("TOSViewPanel");
    case Row::ReferFriend:
      return ShowReferFriendScreen();
    case Row::DeleteAccount:
      return DeleteUserAccount();
    case Row::DeletionInfo:
      return OpenPage("TOAViewPanel");
    case Row::DeactivateAccount:
      return DeactivateAccount();
    case Row::DeactivationInfo:
      return OpenPage("DeactivationPolicyViewPanel");
  }
}

void SettingsTableView::OpenPage(const QString& path, const QString& page) {
  if (!page.isEmpty()) AnalyticsManager::FirePage(page);
  UIManager::Instance()->CreateSubScreen("Prefabs/Settings/" + path);
}

void SettingsTableView::OnSoundToggleAction(Toggle* toggle) {
  if (!toggle->IsOn()) return;
  const bool isSoundOn = toggle == sound_toggles[1];
  Preferences::Set("Sound", int(isSoundOn));
  AnalyticsManager::FireUserSettingsInfo(isSoundOn);
}

void SettingsTableView::OnChangePassword() {
  GameManager* game = GameManager::GetInstance();
  if (!game->IsRegisteredUser()) return game->CreateOnboardingAlert();
  AnalyticsManager::FirePage("CHANGE_PASSWORD");
  PopUpView::Open<ChangePasswordView>("Prefabs/Settings/ChangePasswordPanel");
}

void SettingsTableView::ShowBlockedUsersScreen() {
  GameManager* game = GameManager::GetInstance();
  if (!game->IsRegisteredUser()) return game->CreateOnboardingAlert();
  OpenPage("BlockedUserPanel", "BLOCKED_USERS");
}

void SettingsTableView::ShowPromoCodeView() {
  AnalyticsManager::FireAnalyticsEvent("RedeemCode");
  PopUpView::Open<PromoCodeView>("Prefabs/Settings/PromoCodePanel");
}

void SettingsTableView::ShowReferFriendScreen() {
  AnalyticsManager::FireActivity("Refer");
  OpenPage("ReferViewPanel");
}

// Tells the user that the server has refused to deactivate or delete the account. Shows nothing if there was
// no reply (status 0), because the user has already seen an alert about that.
static void ShowRefusal(const BaseResponse& reply) {
  if (reply.status)
    Inform("Account Deactivation", "There was a problem de-activating, please try again later");
}

void SettingsTableView::DeleteUserAccount() {
  auto* dialogue = PopUpView::Open<DeleteUserAccountDialogue>("Prefabs/Settings/DeleteUserAccontDialogue");
  dialogue->OnProceed = {this, [this](DeleteUserAccountDialogue* agreed) { DeleteAccountProceed(agreed); }};
}

void SettingsTableView::DeleteAccountProceed(DeleteUserAccountDialogue* dialogue) {
  const auto answered = [this, dialogue = QPointer(dialogue)](bool success, const BaseResponse& reply) {
    Destroy(dialogue);
    success ? LogoutUser(false) : ShowRefusal(reply);
  };
  Confirm("Delete Account ?",
          "We have got your account deletion request. Your account and everything in it will be deleted "
          "right away. This can't be undone.",
          {"Cancel", "Delete"},
          {dialogue,
           [=, this] { APIHandler::GetInstance()->DeleteUserDetails(WithScreenBlocked(this, answered)); }},
          {.isLeftDefault = true});
}

void SettingsTableView::DeactivateAccount() {
  const auto answered = [this](bool success, const BaseResponse& reply) {
    success ? LogoutUser(true) : ShowRefusal(reply);
  };
  QString question =
      "This action will temporarily deactivate your account and you'll not be able to use any services "
      "unless reactivated";
  // Unless they have signed up, guests can't sign in again to reactivate their account.
  if (!GameManager::GetInstance()->IsRegisteredUser() && !Me().HasSignedUp())
    question += "\n\nYou're playing as a guest. Sign up first, or you'll lose your cards.";
  const auto confirmed = [=, this] {
    APIHandler::GetInstance()->DeactivateUserAccount(WithScreenBlocked(this, answered));
  };
  Confirm("Deactivate Account ?", question, {"Cancel", "Proceed"}, {this, confirmed},
          {.isLeftDefault = true});
}

void SettingsTableView::LogoutUser(bool isDeactivating) {
  const QString user = Me().user_id;
  // Makes the landing screen show a message that the account has been deactivated.
  if (isDeactivating) Preferences::Set("AccountDeactivated", 1);
  GameManager::GetInstance()->Logout();
  // Delete only what belongs to this user, because other users of the device keep their preferences.
  Preferences::DeleteStartingWith("contest_fee " + user + ' ');
  for (const QString& key : {"unreadMessage" + user, QString("SelectedTeam"), QString("AppleUserId"),
                             QString("FB_PROFILE_IMAGE_URL"), QString("FB_PROFILE_IMAGE_BASE_URL")})
    Preferences::Delete(key);
}
