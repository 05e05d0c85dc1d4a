import QtQuick
import Packwars
import Shell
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
    PackwarLanding { id: landing; visible: false; width: parent.width; height: parent.height }
    PackwarLeaders { id: board; visible: false; width: parent.width; height: parent.height; landing: landing }
    TabRow {
      x: Theme.margin
      y: 20
      slideDuration: 400
      Tab { id: start; caption: "BATTLE" }
      Tab { id: leaders; caption: "LEADERBOARD" }
    }
  }
  Lobby {
    game: view.game
    anchors.fill: parent
    visible: view.game.step === PackwarGameController.Lobby || view.game.step === PackwarGameController.Versus
  }
  Arena { game: view.game; anchors.fill: parent; visible: view.game.step === PackwarGameController.Fight }
}
