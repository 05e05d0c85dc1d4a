import QtQuick
import Contests
import Engine
import Ui

// The scoreboard at the top of the team builder: time left, remaining budget, and number of players.
Item {
  id: board
  required property ContestTeamCreation view
  readonly property int remaining: view.lineUp.left
  property int lit: remaining
  // The total and the remaining budget before the latest change. A different total means that another contest
  // was opened, so the change in the remaining budget isn't shown as a number such as "+5".
  property int previousBudget
  property int previousRemaining
  x: 90
  width: 1356
  height: 316
  Connections {
    target: board.view.lineUp
    function onChanged() {
      const team = board.view.lineUp
      const change = team.left - board.previousRemaining
      if (change && team.budget === board.previousBudget) {
        cost.showChange(change)
        pop.restart()
      }
      board.previousBudget = team.budget
      board.previousRemaining = team.left
    }
  }
  Behavior on lit { NumberAnimation { duration: 700 } }  // switches the lamps on or off one by one

  SequentialAnimation {
    id: pop
    NumberAnimation {
      targets: [number, players]
      property: "scale"
      to: 1.2
      duration: 300
      easing.type: Easing.OutQuad
    }
    NumberAnimation {
      targets: [number, players]
      property: "scale"
      to: 1
      duration: 300
      easing.type: Easing.InOutQuad
    }
  }

  Rectangle { x: 240; width: 8; height: 40; color: Theme.line }
  Rectangle { x: 1108; width: 8; height: 40; color: Theme.line }
  Rectangle {
    y: 26
    width: parent.width; height: 290
    radius: 30
    color: "#f2060914"
    border { color: "#55638f"; width: 5 }
  }

  Row {
    x: 50; y: 52
    spacing: 18
    Icon {
      name: "clock"
      width: 66; height: 66
      color: time.color
      anchors.verticalCenter: parent.verticalCenter
      anchors.verticalCenterOffset: -4
    }
    Caption {
      id: time
      text: board.view.timerText
      fontSize: 92
      color: board.view.isTimeShort ? Theme.red : Theme.ink
      SequentialAnimation on opacity {
        running: board.view.isTimeShort && board.view.visible
        alwaysRunToEnd: true
        loops: Animation.Infinite
        NumberAnimation { to: 0.4; duration: 500 }
        NumberAnimation { to: 1; duration: 500 }
      }
    }
  }
  ButtonBase {
    x: 50; y: 166
    width: games.width; height: games.height
    hitMargin: 30
    opacity: isPressed ? 0.6 : 1
    onClicked: board.view.ShowGamesInfo()
    Row {
      id: games
      spacing: 14
      Icon {
        name: "ball"
        color: Theme.gold
        width: 48; height: 48
        anchors.verticalCenter: parent.verticalCenter
      }
      Caption { text: board.view.gamesCountText; fontSize: 54; color: Theme.gold }
    }
  }

  Caption {
    id: number
    objectName: "budget"
    transformOrigin: Item.Bottom
    y: 30
    anchors.horizontalCenter: parent.horizontalCenter
    text: board.lit
    fontSize: 168
    color: Theme.glow
  }
  Caption {
    id: cost
    function showChange(change: int) {
      text = (change > 0 ? "+" : "") + change
      fadeOut.restart()
    }
    anchors { left: number.right; leftMargin: 30 }
    y: 54
    opacity: 0
    fontSize: 92
    SequentialAnimation {
      id: fadeOut
      PropertyAction { target: cost; property: "opacity"; value: 0.8 }
      PauseAnimation { duration: 900 }
      NumberAnimation { target: cost; property: "opacity"; to: 0; duration: 400 }
    }
  }
  Caption {
    y: 182
    anchors.horizontalCenter: parent.horizontalCenter
    text: "MULTIPLIER"
    fontSize: 50
    color: Theme.dim
  }

  Caption {
    id: players
    anchors { right: parent.right; rightMargin: 50 }
    y: 52
    text: board.view.lineUp.count + "/9"
    fontSize: 92
  }
  Caption {
    anchors { right: parent.right; rightMargin: 50 }
    y: 166
    text: "PLAYERS"
    fontSize: 54
    color: Theme.dim
  }
  BudgetLamps {
    x: 50; y: 252
    width: parent.width - 100; height: 34
    budget: board.view.lineUp.budget
    remaining: board.remaining
    lit: board.lit
  }
}
