#pragma once
#include "contests/contest_game_cell.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/ui/grid_adapter.h"

// Lists the league games that count toward a contest.
class ContestGamesPopup : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, table)
  Q_PROPERTY(QString contestName MEMBER contestName NOTIFY changed)
  Q_PROPERTY(int count MEMBER count NOTIFY changed)

 public:
  static void Open(const ContestData& contest);

 private:
  QString contestName;
  int count = 0;
  GridAdapter<ContestGame, ContestGameCell> games_;
};
