import QtQuick
import Contests
import Shell
import Ui

ContestDetailsView {
  id: view
  head: head
  panels: panels
  teamsTable: teams
  leaderScroll: leaders
  gamesTable: games
  createButton: create

  TabBarAnimationHandler {
    id: panels
    tabs: [teamsTab, leadersTab, gamesTab]
    tabViews: [teamsPage, leadersPage, gamesPage]
  }
  ContestHead { id: head; x: Theme.margin; y: 10; width: parent.width - 2 * x }
  TabRow {
    x: Theme.margin; y: 334
    Tab { id: teamsTab; sound: "button_tap"; caption: "TEAMS" }
    Tab { id: leadersTab; sound: "button_tap"; caption: "LEADERBOARD" }
    Tab { id: gamesTab; sound: "button_tap"; caption: "GAMES" }
  }
  Item {
    anchors {
      fill: parent
      topMargin: 480
      bottomMargin: create.visible ? Theme.buttonHeight + 2 * Theme.gap : 0
    }
    clip: true
    Item {
      id: teamsPage
      width: parent.width; height: parent.height
      TableView { id: teams; anchors.fill: parent; cell: "Prefabs/Contest/ContestTeamsCell"; cellHeight: 556 }
      EmptyState { visible: teams.isEmpty; text: "NO TEAMS AVAILABLE" }
    }
    Item {
      id: leadersPage
      width: parent.width; height: parent.height
      TableView {
        id: leaders
        anchors.fill: parent
        cell: "Prefabs/Contest/ContestLeaderCell"
        cellHeight: 172
      }
      EmptyState { visible: leaders.isEmpty; text: "NO LEADERBOARD AVAILABLE" }
    }
    Item {
      id: gamesPage
      width: parent.width; height: parent.height
      TableView {
        id: games
        x: Theme.margin
        width: parent.width - 2 * x; height: parent.height
        cell: "Prefabs/Contest/ContestGameCell"
        cellHeight: 230
      }
      EmptyState { visible: games.isEmpty; text: "NO GAMES AVAILABLE" }
    }
  }
  Button {
    id: create
    visible: view.canAddTeam && head.isOpen
    anchors {
      left: parent.left
      right: parent.right
      bottom: parent.bottom
      margins: Theme.gap
      leftMargin: Theme.margin
      rightMargin: Theme.margin
    }
    caption: "CREATE TEAM"
    onClicked: view.OnCreateTeamAction()
  }
}
