#include "account/selection_panel.h"

#include "account/launch_screen.h"
#include "api/app_config.h"
#include "api/file_encryptor.h"
#include "engine/preferences.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"
#include "shell/time_stamps.h"

namespace {

QQuickItem* TopCanvas() { return UIManager::Instance()->UINatigationController->topCanvasTrans; }

void ShowNetworkAlert(const QString& button, Callback<bool> tapped) {
  UIManager::Instance()->alertViewController->CreateAlert(
      "NETWORK", "CONNECTION ERROR HAS OCCURRED. PLEASE CHECK YOUR NETWORK CONNECTIVITY AND TRY AGAIN",
      AlertType::Information, {button}, tapped);
}

}  // namespace

void SelectedItem::SetData(const TeamDetailsModel& team, SelectionPanel* owner) {
  teamModel = team;
  panel = owner;
  teamNameText->SetText(team.FullTeamName());
  Mark(panel->IsSelected(team));
  teamLogo->SetSprite({});
  GameManager::GetInstance()->GetTeamLogo(QString::number(team.id),
                                          {this, [this](const Sprite& logo) { teamLogo->SetSprite(logo); }});
  // The logo's, taken all in all and made strong.
  const QImage logo = teamLogo->GetSprite().Image();
  colour = Qt::transparent;
  if (!logo.isNull()) {
    const QColor mean = logo.scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).pixelColor(0, 0);
    colour.setHsv(mean.hsvHue(), qMin(255, mean.hsvSaturation() * 2), 230);
  }
  emit filled();
}

void SelectedItem::Mark(bool select) {
  isSelected = select;
  emit selected();
}

void SelectedItem::SelectButtonAction() {
  PlaySoundManager::PlaySound(ESoundEffect::button_tap);
  panel->DisablePrevItem();
  Mark(true);
  panel->SetNewItem(teamModel);
  AlertModel alert;
  alert.alertType = AlertType::Confirmation;
  alert.title = "FAVOURITE TEAM";
  alert.description = "YOU SELECTED\n<color=#FFDB2BFF><size=190>" + Markup::Escape(teamModel.FullTeamName()) +
                      "</size></color>";
  alert.buttonTitles = QStringList{"CHANGE", "CONFIRM"};
  alert.isTeamSelection = true;
  alert.imagePath = teamModel.logo;
  alert.path = "Prefabs/Alerts/StoreAlertView";
  alert.buttonTapped = {panel, [panel = panel, team = teamModel](bool confirm) {
                          if (confirm) panel->LoadNext(team);
                        }};
  UIManager::Instance()->alertViewController->CreateAlert(alert);
}

void SelectionPanel::SetData() {
  AnalyticsManager::FirePage("TEAM_SELECTION");
  AnalyticsManager::FireActivity("FavTeam");

  tableView->cellCountForTableView = [this](TableView*) { return int(teamsList.size()); };
  tableView->willShowCellAtIndex = [this](TableView*, TableViewCell* cell, int index) {
    qobject_cast<SelectedItem*>(cell)->SetData(teamsList[index], this);
  };
  Reload();
  // Another newcomer starts from the beginning.
  for (const char* tutorial : {"CollectionTutorial", "CollectionStep"}) Preferences::Delete(tutorial);
  GameManager::GetInstance()->DeletCollectionData();
}

void SelectionPanel::Reload() {
  const auto teams = FileEncryptor::ReadRecord<TeamsZipModel>(AppConfig::Instance().TeamsInfoPath());
  teamsList = teams ? teams->list : std::vector<TeamDetailsModel>();
  std::erase_if(teamsList, [](const TeamDetailsModel& team) { return team.hideInOb; });
  tableView->Reload();
  if (!teamsList.empty()) return;
  // The launch downloads have failed, and no earlier start has left a list.
  ShowNetworkAlert("RELOAD", {this, [this](bool) {
                                GameManager* game = GameManager::GetInstance();
                                TimeStamps* downloads = game->dataHandler->timestamps;
                                game->StartLoadingSpinner(TopCanvas());
                                downloads->OnLaunchDownloadsFinished.Listen(
                                    {this, [=, this] {
                                       downloads->OnLaunchDownloadsFinished.Forget(this);
                                       game->StopLoadingSpinner();
                                       Reload();
                                     }});
                                downloads->GetLatestTimeStamps();
                              }});
}

void SelectionPanel::OnActivated() {
  for (const char* tutorial : {"PackBattleTutorial", "PackBattleStaticTutorial"})
    Preferences::Delete(tutorial);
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
  GameManager* game = GameManager::GetInstance();
  game->StartLoadingSpinner(TopCanvas());
  const QString path = AppConfig::Instance().TokenPath();
  if (const auto session = FileEncryptor::ReadRecord<TokenModel>(path)) return Send(*session);
  // The guest's sign-in has failed before: once more, or the choice can't be kept.
  LaunchScreen::SignInAsGuest({this, [=, this](bool success) {
                                 if (success) return Send(*FileEncryptor::ReadRecord<TokenModel>(path));
                                 game->StopLoadingSpinner();
                                 // A server that refused has said why.
                                 if (!UIManager::Instance()->alertViewController->GetAlertQueueCount())
                                   ShowNetworkAlert("OK", {});
                               }});
}

void SelectionPanel::Send(const TokenModel& session) {
  const QString source = session.eLoginType == ELoginType::Email    ? SourceTypes::EMAIL_SOURCE
                         : session.eLoginType == ELoginType::Social ? SourceTypes::SOCIAL_SOURCE
                                                                    : SourceTypes::GUEST_SOURCE;
  const Json attributes = {{"fav_team", selectedTeam->FullTeamName()},
                           {"team_id", QString::number(selectedTeam->id)},
                           {"on_boarding_step_count_v2", "1"},
                           {"source", source}};
  const Call::Fields form = {{"attributes", JsonText(attributes)}};
  const Callback<bool> answered = {this, [](bool success) {
                                     GameManager* game = GameManager::GetInstance();
                                     success ? game->sceneController->SwitchScene(SceneType::HomeScene)
                                             : game->StopLoadingSpinner();
                                   }};
  APIHandler* api = APIHandler::GetInstance();
  session.guestId.isEmpty() ? api->UpdateUserDetails(form, answered) : api->AddUserDetails(form, answered);
}
