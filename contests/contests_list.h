#pragma once
#include "contests/multi_contest_cell.h"
#include "engine/toggle.h"
#include "shell/ui/grid_adapter.h"

// All contests of the season, or those of the user: the coming ones, the live ones, or the completed ones.
class ContestsList : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
  PART(QQuickItem, noContestObject)
  PARTS(Toggle, subTabs)  // of the user's own
  Q_PROPERTY(QString emptyText READ EmptyText NOTIFY typeChanged)

 public:
  // Anew; the contest that the user has just joined opens as soon as it stands there.
  void Show(EContestSubType type, const QString& contest_id = {});
  void Refresh() { contests.Refresh(); }

 signals:
  void typeChanged();

 protected:
  void OnCreated() override;
  void OnActivated() override { Renew(); }

 private:
  using Contests = GridAdapter<ContestData, MultiContestCell>;
  void SubTabSelectionAction(EContestSubType type);
  void Renew();
  void Ask(const Callback<bool, const std::vector<ContestData>&>& answer);
  void CheckSelectedContest();
  QString EmptyText() const;

  Contests contests;
  EContestSubType selectedSubTabType = EContestSubType::ALL;
  std::map<QString, std::shared_ptr<Standing>> standings_;  // by contest
  QString joined_;                                          // to be opened
};
