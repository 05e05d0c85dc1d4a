import QtQuick
import Packwars
import Shell
import Ui

PackwarLeaderBoard {
  id: view
  tabs: lists
  winsTable: wins
  percentTable: percent

  TabBarAnimationHandler { id: lists; tabs: [byWins, byPercent]; tabViews: [winsPage, percentPage] }
  TabRow {
    x: Theme.margin; y: 180
    Tab { id: byWins; caption: "WINS"; isOn: true }
    Tab { id: byPercent; caption: "WIN %" }
  }
  Item {
    anchors { fill: parent; topMargin: 330 }
    clip: true
    Item {
      id: winsPage
      width: parent.width; height: parent.height
      TableView { id: wins; anchors.fill: parent; cell: "Prefabs/PackWars/LeaderBoardCell"; cellHeight: 172 }
      EmptyState { visible: wins.isEmpty; text: "NO BATTLES YET" }
    }
    Item {
      id: percentPage
      width: parent.width; height: parent.height
      TableView {
        id: percent
        anchors.fill: parent
        cell: "Prefabs/PackWars/LeaderBoardCell"
        cellHeight: 172
      }
      EmptyState { visible: percent.isEmpty; text: "NO BATTLES YET" }
    }
  }
}
