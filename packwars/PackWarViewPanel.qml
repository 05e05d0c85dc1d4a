import QtQuick
import Navigation
import Packwars
import Ui

PackwarsViewController {
  id: view
  tabs: handler
  landing: landing
  body: body
  TabBarAnimationHandler { id: handler; tabs: [start, leaders]; tabViews: [landing, board] }
  Item {
    id: body
    anchors.fill: parent
    visible: view.game.step === PackwarGameController.Idle
    TabRow {
      x: Theme.margin
      y: 20
      Tab { id: start; caption: "BATTLE" }
      Tab { id: leaders; caption: "LEADERBOARD" }
    }
    PackwarLanding { id: landing; anchors { fill: parent; topMargin: 160 } }
    PackwarLeaders { id: board; anchors { fill: parent; topMargin: 160 } }
  }
  Lobby { game: view.game; anchors.fill: parent; visible: view.game.step === PackwarGameController.Lobby || view.game.step === PackwarGameController.Versus }
  Arena { game: view.game; anchors.fill: parent; visible: view.game.step === PackwarGameController.Fight }
}
