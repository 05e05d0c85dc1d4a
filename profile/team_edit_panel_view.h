#pragma once
#include "api/models/team.h"
#include "engine/button.h"
#include "engine/label.h"
#include "engine/picture.h"
#include "shell/navigation/base_view.h"

class TeamEditPanelView;

// A row in the list of teams. Tapping it selects the team.
class TeamCell : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, selectedTeam)
  PART(Picture, teamLogo)
  PART(Label, teamNameText)

 public:
  void SetView(const TeamDetailsModel& team, TeamEditPanelView* panel);
  Q_INVOKABLE void TapAction();
  void UnSelectTeam() { selectedTeam->setVisible(false); }

  TeamDetailsModel teamModel;

 private:
  QPointer<TeamEditPanelView> teamEditPanelView;
};

// Lets the user change their favorite team.
class TeamEditPanelView : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, content)
  PART(Button, saveButton)

 public:
  void DisablePrevTeam();
  void CurrentItem(TeamCell* cell);
  Q_INVOKABLE void OnSaveAction();

  Callback<const TeamDetailsModel&> onSave;

 protected:
  void OnFirstActive() override;

 private:
  QPointer<TeamCell> prevTeamCell;
};
