#include "account/selection_panel.h"

#include "api/api_handler.h"
#include "api/app_config.h"
#include "api/file_encryptor.h"
#include "art/art.h"
#include "engine/markup.h"
#include "engine/preferences.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/identity.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/network_problem.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"
#include "shell/time_stamps.h"

void SelectedItem::SetData(const TeamDetailsModel& team, SelectionPanel* owner) {
  teamModel = team;
  panel = owner;
  teamNameText = team.FullTeamName();
  Mark(panel->IsSelected(team));
  teamLogo->SetSprite({});
  GameManager::GetInstance()->GetTeamLogo(QString::number(team.id),
                                          {this, [this](const Sprite& logo) { teamLogo->SetSprite(logo); }});
  color = AccentColorOf(teamLogo->GetSprite().Image());
  emit changed();
}

void SelectedItem::Mark(bool select) {
  isSelected = select;
  emit selected();
}

void SelectedItem::SelectButtonAction() {
  panel->DisablePrevItem();
  Mark(true);
  panel->SetNewItem(teamModel);
  Confirm("FAVOURITE TEAM",
          "YOU SELECTED\n<color=#FFDB2BFF><size=190>" + Markup::Escape(teamModel.FullTeamName()) +
              "</size></color>",
          {"CHANGE", "CONFIRM"}, {panel, [panel = panel, team = teamModel] { panel->LoadNext(team); }},
          {.path = "Prefabs/Alerts/StoreAlertView",
           .imagePath = teamModel.logo,
           .picture = teamLogo->GetSprite(),
           .isTeamSelection = true});
}

void SelectionPanel::SetData() {
  AnalyticsManager::FirePage("TEAM_SELECTION");
  AnalyticsManager::FireActivity("FavTeam");

  tableView->cellCountForTableView = [this](TableView*) { return int(teamsList.size()); };
  tableView->willShowCellAtIndex = [this](TableView*, TableViewCell* cell, int index) {
    qobject_cast<SelectedItem*>(cell)->SetData(teamsList[index], this);
  };
  Reload();
  // Restarts the tutorials for the new user.
  for (const char* tutorial : {"CollectionTutorial", "CollectionStep"}) Preferences::Delete(tutorial);
  GameManager::GetInstance()->DeletCollectionData();
}

void SelectionPanel::Reload() {
  teamsList = GameManager::GetInstance()->allTeams;
  std::erase_if(teamsList, [](const TeamDetailsModel& team) { return team.hideInOb; });
  tableView->Reload();
  if (!teamsList.empty()) return;
  // The list is empty because downloading the teams at startup failed and no earlier run has saved them. Let
  // the user retry.
  ShowNetworkAlert("RELOAD", {this, [this] { FetchTeams(); }});
}

void SelectionPanel::FetchTeams() {
  TimeStamps* downloads = GameManager::GetInstance()->dataHandler->timestamps;
  const auto finished = [=, this] {
    downloads->OnLaunchDownloadsFinished.RemoveListener(this);
    Reload();
  };
  downloads->OnLaunchDownloadsFinished.Listen(WithScreenBlocked(this, finished));
  downloads->GetLatestTimeStamps();
}

void SelectionPanel::OnActivated() {
  for (const char* tutorial : {"PackBattleTutorial", "PackBattleStaticTutorial"})
    Preferences::Delete(tutorial);
}

void SelectionPanel::OnBack() {
  // the user can't go back while their choice is being saved
  if (GameManager::GetInstance()->IsLoaderIsRunning()) return;
  landing->SetActive(true);
  Destroy(this);
}

void SelectionPanel::SetNewItem(const TeamDetailsModel& team) {
  selectedTeam = team;
  Preferences::Set("SelectedTeam", team.FullTeamName());
}

void SelectionPanel::DisablePrevItem() {
  for (SelectedItem* row : tableView->findChildren<SelectedItem*>()) row->Mark(false);
}

void SelectionPanel::LoadNext(const TeamDetailsModel& team) {
  SetNewItem(team);
  ShowNext();
}

void SelectionPanel::ShowNext() {
  AnalyticsManager::FireAnalyticsEvent("OnboardingTutorial", {{"Steps", "Step1_Team_Selection"}});
  if (GameManager::GetInstance()->IsTokenAvailable()) return Send();
  // The first attempt to sign in as a guest has failed. Try again, because the team can't be saved without a
  // session.
  const auto answered = [this](bool success) {
    if (success) Send();
  };
  SignInAsGuest(WithScreenBlocked(this, answered));
}

void SelectionPanel::Send() {
  const TokenModel session = MySession().value_or(TokenModel());
  const QString source = session.eLoginType == ELoginType::Email    ? SourceTypes::EMAIL_SOURCE
                         : session.eLoginType == ELoginType::Social ? SourceTypes::SOCIAL_SOURCE
                                                                    : SourceTypes::GUEST_SOURCE;
  const Json attributes = {{"fav_team", selectedTeam->FullTeamName()},
                           {"team_id", QString::number(selectedTeam->id)},
                           {"on_boarding_step_count_v2", "1"},
                           {"source", source}};
  const Call::Fields form = {{"attributes", JsonText(attributes)}};
  const auto answered = [this](bool success) {
    if (!success) return;
    // Load the user's record first, because the home screen shows their name. If that fails, the home screen
    // loads the record itself.
    const auto openHome = [busy = std::make_shared<BusyIndicator>(this)] {
      SceneController::Get()->SwitchScene(SceneType::HomeScene);
    };
    GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(true, {this, openHome});
  };
  APIHandler* api = APIHandler::GetInstance();
  session.guestId.isEmpty() ? api->UpdateUserDetails(form, WithScreenBlocked(this, answered))
                            : api->AddUserDetails(form, WithScreenBlocked(this, answered));
}
