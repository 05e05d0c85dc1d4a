#pragma once
#include "packwars/leader_board_cell.h"
#include "packwars/packwar_userbattle_view.h"
#include "shell/navigation/tab_bar_animation_handler.h"
#include "shell/ui/grid_adapter.h"

// Two battle leaderboards, one by number of wins and one by win percentage. The user's own row comes first.
class PackwarLeaderBoard : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabs)
  PART(TableView, winsTable)
  PART(TableView, percentTable)
  PART(PackwarUserbattleView, landing)  // provides the user's own row

 protected:
  void OnCreated() override;
  void OnActivated() override { GetLeaders(tabs->CurrentTab()); }

 private:
  using Leaders = GridAdapter<BPLeader, LeaderBoardCell>;
  void Fetch(bool isPercent, const Leaders::Page& page);
  void GetLeaders(int tab);

  Leaders leaders_[2];
};
