#include "profile/team_edit_panel_view.h"

#include "api/me.h"
#include "engine/templates.h"
#include "shell/game_manager.h"

static bool IsFavorite(const TeamDetailsModel& team) { return team.teamId == Me().team_id; }

void TeamCell::SetView(const TeamDetailsModel& team, TeamEditPanelView* panel) {
  teamModel = team;
  teamEditPanelView = panel;
  GameManager::GetInstance()->GetTeamLogo(QString::number(team.id),
                                          {this, [this](const Sprite& logo) { teamLogo->SetSprite(logo); }});
  teamNameText->SetText(team.FullTeamName());
  selectedTeam->setVisible(IsFavorite(team));
}

void TeamCell::TapAction() {
  teamEditPanelView->DisablePrevTeam();
  teamEditPanelView->CurrentItem(this);
  selectedTeam->setVisible(true);
}

void TeamEditPanelView::OnFirstActive() {
  saveButton->setEnabled(false);
  for (const TeamDetailsModel& team : GameManager::GetInstance()->allTeams) {
    auto* cell = Templates::Create<TeamCell>("Prefabs/User_Profile/TeamItem", content);
    cell->SetView(team, this);
    if (IsFavorite(team)) prevTeamCell = cell;
  }
}

void TeamEditPanelView::DisablePrevTeam() {
  if (prevTeamCell) prevTeamCell->UnSelectTeam();
}

void TeamEditPanelView::CurrentItem(TeamCell* cell) {
  saveButton->setEnabled(true);
  prevTeamCell = cell;
}

void TeamEditPanelView::OnSaveAction() {
  if (prevTeamCell) onSave(prevTeamCell->teamModel);
}
