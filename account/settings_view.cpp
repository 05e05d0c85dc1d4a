#include "account/settings_view.h"

#include "api/me.h"
#include "api/models/user.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_handler.h"

void SettingsView::OnOpened(const QVariantMap& data) {
  settingsTableView->rowToOpen = data["loadTab"].toInt();
  EnableSettingsButton(false);
  UpdateRows();
}

void SettingsView::OnFirstActive() {
  AnalyticsManager::FirePage("SETTINGS");
  AnalyticsManager::FireAnalyticsEvent("HomeClicks", {{"TapOn", "Settings"}});
  GameManager::GetInstance()->dataHandler->OnUserDetails.Listen({this, [this] { UpdateRows(); }});
  AnalyticsManager::FireActivity("Settings");
}

// The top bar's left button returns to the list of settings, so it is only enabled while a page such as
// BLOCKED USERS is open.
void SettingsView::EnableSettingsButton(bool enable) {
  sceneHandler->topPanel->leftButton->setEnabled(enable);
}

void SettingsView::UpdateRows() {
  const UserDetailsResponseModel& user = Me();
  hasSignedUp = user.HasSignedUp();
  isGuest = user.source == SourceTypes::GUEST_SOURCE;
  isSocialUser = user.source == SourceTypes::SOCIAL_SOURCE;
  emit changed();
}
