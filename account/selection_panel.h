#pragma once
#include "api/models/sign_in.h"
#include "api/models/team.h"
#include "engine/picture.h"
#include "shell/navigation/back_handler.h"
#include "shell/navigation/base_view.h"
#include "shell/ui/table_view.h"
#include "shell/ui/table_view_cell.h"

class SelectionPanel;

// A row in the list of teams.
class SelectedItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, teamLogo)
  Q_PROPERTY(bool isSelected MEMBER isSelected NOTIFY selected)
  Q_PROPERTY(QString teamNameText MEMBER teamNameText NOTIFY changed)
  Q_PROPERTY(QColor color MEMBER color NOTIFY changed)  // the accent color of the team's logo

 public:
  void SetData(const TeamDetailsModel& team, SelectionPanel* panel);
  void Mark(bool select);
  Q_INVOKABLE void SelectButtonAction();

 signals:
  void selected();

 private:
  bool isSelected = false;
  QString teamNameText;
  QColor color;
  TeamDetailsModel teamModel;
  QPointer<SelectionPanel> panel;
};

// Asks a new user for their favorite team.
class SelectionPanel : public BaseView, public BackHandler {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)

 public:
  SelectionPanel() : BackHandler(BackPriority::SignIn) {}
  QPointer<BaseView> landing;  // the screen that opened this one; the back button returns to it
  Q_INVOKABLE void OnBack() override;

  void SetData();
  void SetNewItem(const TeamDetailsModel& team);
  void DisablePrevItem();
  void LoadNext(const TeamDetailsModel& team);
  bool IsSelected(const TeamDetailsModel& team) const { return selectedTeam && selectedTeam->id == team.id; }

 protected:
  void OnActivated() override;

 private:
  void Reload();
  void FetchTeams();
  void ShowNext();
  void Send();

  std::vector<TeamDetailsModel> teamsList;
  std::optional<TeamDetailsModel> selectedTeam;
};
