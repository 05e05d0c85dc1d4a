#pragma once
#include "api/models/contest.h"
#include "contests/contest_game_cell.h"
#include "contests/contest_leader_cell.h"
#include "contests/contest_teams_cell.h"
#include "contests/multi_contest_cell.h"
#include "shell/navigation/general_base.h"
#include "shell/navigation/tab_bar_animation_handler.h"
#include "shell/ui/grid_adapter.h"

// A contest that the user has joined, with three tabs: their teams, the leaderboard and the games.
class ContestDetailsView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(MultiContestCell, head)
  PART(TabBarAnimationHandler, panels)
  PART(TableView, teamsTable)
  PART(TableView, leaderScroll)
  PART(TableView, gamesTable)
  PART(QQuickItem, createButton)
  Q_PROPERTY(bool canAddTeam READ CanAddTeam NOTIFY changed)  // whether the user can enter another team

 public:
  enum Panel { Teams, LeaderBoard, Games, kPanels };
  static void Open(const ContestData& contest, int panel);

  Q_INVOKABLE void OnCreateTeamAction();

 protected:
  void OnCreated() override;
  void OnActivated() override { RefreshIfLive(); }

 private:
  void SetData(const ContestData& contest, int panel);
  void OnPannelToggle(int panel);
  void RefreshIfLive();
  void UpdateInPlace(const ContestData& contest);

  bool CanAddTeam() const;

  ContestData contest_;
  int budget_ = 0;
  GridAdapter<ContestTeamData, ContestTeamsCell> teams_;
  GridAdapter<OtherUser, ContestLeaderCell> leaders_;
  GridAdapter<ContestGame, ContestGameCell> games_;
};
