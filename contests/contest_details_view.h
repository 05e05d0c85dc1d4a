#pragma once
#include "api/models/contest.h"
#include "contests/contest_game_cell.h"
#include "contests/contest_leader_cell.h"
#include "contests/contest_teams_cell.h"
#include "shell/countdown.h"
#include "shell/navigation/general_base.h"
#include "shell/navigation/tab_bar_animation_handler.h"
#include "shell/ui/grid_adapter.h"

// A contest that the user has joined: his teams, how all teams stand, and the games.
class ContestDetailsView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, panels)
  PART(TableView, teamsTable)
  PART(QQuickItem, noTeams)
  PART(TableView, leaderScroll)
  PART(QQuickItem, noLeaders)
  PART(TableView, gamesTable)
  PART(QQuickItem, noGames)
  PART(QQuickItem, createButton)
  Q_PROPERTY(QString name READ Name NOTIFY changed)
  Q_PROPERTY(QString seats READ Seats NOTIFY changed)
  Q_PROPERTY(QString time READ Time NOTIFY changed)
  Q_PROPERTY(bool isUrgent READ IsUrgent NOTIFY changed)
  Q_PROPERTY(bool isOpen READ IsOpen NOTIFY changed)  // teams can still be made and changed
  Q_PROPERTY(bool canCreate READ CanCreate NOTIFY changed)

 public:
  enum Panel { Teams, LeaderBoard, Games };
  static void Open(const ContestData& contest, int panel);

  Q_INVOKABLE void OnCreateTeamAction();
  Q_INVOKABLE void PrizeButtonAction();

 signals:
  void changed();

 protected:
  void OnCreated() override;

 private:
  void SetData(const ContestData& contest, int panel);
  void OnPannelToggle(int panel);

  QString Name() const;
  QString Seats() const;
  QString Time() const;
  bool IsUrgent() const { return IsOpen() && left_ < 300; }
  bool IsOpen() const { return left_ > 0; }
  bool CanCreate() const;

  ContestData contest_;
  int budget_ = 0;
  GridAdapter<ContestTeamData, ContestTeamsCell> teams_;
  GridAdapter<OtherUser, ContestLeaderCell> leaders_;
  GridAdapter<ContestGame, ContestGameCell> games_;
  qint64 left_ = 0;  // seconds until the games begin
  Countdown countdown_;
};
