#pragma once
#include "contests/multi_contest_cell.h"
#include "engine/toggle.h"
#include "shell/ui/grid_adapter.h"

// The list on each tab of the contests screen: either all of the season's contests, or the user's upcoming,
// live or completed ones.
class ContestsList : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
  PARTS(Toggle, subTabs)  // only in the list of the user's contests
  Q_PROPERTY(QString emptyText READ EmptyText NOTIFY changed)

 public:
  // Updates the list. To open a contest that the user has just joined, pass its ID; it opens once the list
  // has loaded.
  void Show(EContestSubType type, const QString& contest_id = {});
  void Refresh() { contests.Refresh(); }

 protected:
  void OnCreated() override;
  void OnActivated() override { UpdateInPlace(); }

 private:
  using Contests = GridAdapter<ContestData, MultiContestCell>;
  void SubTabSelectionAction(EContestSubType type);
  void UpdateInPlace();
  void Fetch(const Callback<bool, const std::vector<ContestData>&>& answer);
  void CheckSelectedContest();
  QString EmptyText() const;

  Contests contests;
  EContestSubType selectedSubTabType = EContestSubType::ALL;
  std::map<QString, std::shared_ptr<Standing>> standings_;  // the user's best teams, by contest ID
  QString joined_;  // ID of the contest to open once the list is loaded
};
