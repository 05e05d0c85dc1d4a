import QtQuick
import Contests
import Feast
import Navigation
import Ui

ContestDetailsView {
  id: view
  panels: panels
  teamsTable: teams
  noTeams: noTeams
  leaderScroll: leaders
  noLeaders: noLeaders
  gamesTable: games
  noGames: noGames
  createButton: create

  TabBarAnimationHandler { id: panels; tabs: [teamsTab, leadersTab, gamesTab]; tabViews: [teamsPage, leadersPage, gamesPage] }
  Floodlight { x: 60; y: -170; rotation: -26; height: 1000 }
  Floodlight { x: parent.width - width - 60; y: -170; rotation: 26; height: 1000 }

  Caption { x: Theme.margin; y: 44; width: parent.width - 2 * x - prizes.width; height: 130; bestFit: true; text: view.name; fontSize: Theme.title }
  Row {
    x: Theme.margin; y: 178
    spacing: 18
    Icon { visible: view.isOpen; name: "clock"; width: 60; height: 60; color: Theme.soft; anchors.verticalCenter: parent.verticalCenter }
    Caption { text: view.time; fontSize: 80; color: view.isUrgent ? Theme.red : Theme.ink; anchors.verticalCenter: parent.verticalCenter }
    Item { width: 30; height: 1 }
    Icon { visible: view.seats !== ""; name: "social"; width: 54; height: 54; color: Theme.soft; anchors.verticalCenter: parent.verticalCenter }
    Caption { text: view.seats; fontSize: 60; color: Theme.soft; anchors.verticalCenter: parent.verticalCenter }
  }
  IconButton { id: prizes; objectName: "prizes"; icon: "trophy"; color: Theme.gold; iconSize: 100; width: 200; height: 200; anchors { right: parent.right; rightMargin: 10 } y: 60; onClicked: view.PrizeButtonAction() }

  TabRow {
    x: Theme.margin; y: 320
    Tab { id: teamsTab; caption: "TEAMS" }
    Tab { id: leadersTab; caption: "LEADERBOARD" }
    Tab { id: gamesTab; caption: "GAMES" }
  }
  Item {
    anchors { fill: parent; topMargin: 470; bottomMargin: view.canCreate ? Theme.buttonHeight + 2 * Theme.gap : 0 }
    clip: true
    Item {
      id: teamsPage
      width: parent.width; height: parent.height
      TableView { id: teams; anchors.fill: parent; cell: "Prefabs/Contest/ContestTeamsCell"; cellHeight: 556 }
      EmptyNote { id: noTeams; visible: false; text: "NO TEAMS AVAILABLE" }
    }
    Item {
      id: leadersPage
      width: parent.width; height: parent.height
      TableView { id: leaders; anchors.fill: parent; cell: "Prefabs/Contest/ContestLeaderCell"; cellHeight: 172 }
      EmptyNote { id: noLeaders; visible: false; text: "NO LEADERBOARD AVAILABLE" }
    }
    Item {
      id: gamesPage
      width: parent.width; height: parent.height
      TableView { id: games; x: Theme.margin; width: parent.width - 2 * x; height: parent.height; cell: "Prefabs/Contest/ContestGameCell"; cellHeight: 230 }
      EmptyNote { id: noGames; visible: false; text: "NO GAMES AVAILABLE" }
    }
  }
  Button {
    id: create
    visible: view.canCreate
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.gap; leftMargin: Theme.margin; rightMargin: Theme.margin }
    caption: "CREATE TEAM"
    onClicked: view.OnCreateTeamAction()
  }
}
