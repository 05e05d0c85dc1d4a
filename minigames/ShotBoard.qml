pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Minigames
import Ui

// The scoreboard: streak, clock, wind, the ten shots, and the rewards won so far.
Rectangle {
  id: board
  required property MiniGamesPanel view
  property bool isCompact: false  // shows the rewards on the right instead of at the bottom, to save height
  width: isCompact ? 1805 : 1444
  height: isCompact ? 430 : 516
  radius: 40
  gradient: Gradient {
    GradientStop { position: 0; color: "#1b2850" }
    GradientStop { position: 1; color: "#0a1126" }
  }
  border { color: "#4a5f9c"; width: 4 }

  component Heading: Caption { y: 30; fontSize: 54; color: Theme.dim }
  Heading { x: 60; text: "STREAK" }
  Caption {
    x: 60; y: 76
    text: board.view.streak
    fontSize: 170
    color: board.view.streak ? Theme.glow : Theme.dim
  }
  Repeater {
    model: 10
    Rectangle {
      required property int index
      // 3, 5 and 10 made shots in a row win a bigger reward
      readonly property bool isMilestone: index === 2 || index === 4 || index === 9
      x: (board.view.streak > 9 ? 230 : 170) + index * 31
      y: 214 - height
      width: 24; height: isMilestone ? 92 : 56
      radius: 6
      color: index < board.view.streak ? Theme.glow : isMilestone ? "#5b6fa8" : Theme.line
      Behavior on color { ColorAnimation { duration: 250 } }
    }
  }

  TimeRing {
    readonly property bool isLate: board.view.state === MiniGamesPanel.Progress && board.view.seconds < 10
    x: 597; y: 20; width: 250; height: 250
    remaining: board.view.remaining
    Caption {
      id: clock
      anchors.centerIn: parent
      text: board.view.seconds
      fontSize: 130
      color: parent.isLate ? Theme.red : Theme.ink
      onTextChanged: if (parent.isLate) pulse.restart()
      NumberAnimation { id: pulse; target: clock; property: "scale"; from: 1.3; to: 1; duration: 400 }
    }
  }

  Item {
    id: wind
    readonly property int direction: board.view.field?.wind ?? HotShotGamePlayController.Still
    opacity: direction === HotShotGamePlayController.Still ? 0.3 : 1
    Behavior on opacity { NumberAnimation { duration: 250 } }
    Heading { x: 960; text: "WIND" }
    Icon { x: 950; y: 106; width: 130; height: 130; name: "quest"; color: Theme.cyan }
    Repeater {
      model: [
        ["back", HotShotGamePlayController.Left],
        ["up", HotShotGamePlayController.Up],
        ["next", HotShotGamePlayController.Right]
      ]
      Icon {
        required property var modelData
        required property int index
        readonly property bool isLit: wind.direction === modelData[1]
        x: 1090 + index * 104; y: 126
        width: 90; height: 90
        name: modelData[0]
        color: isLit ? Theme.glow : Theme.dim
        stroke: isLit ? 4.2 : 2.6
      }
    }
  }

  Repeater {
    model: 10
    Rectangle {
      id: shot
      required property int index
      readonly property bool isTaken: index < board.view.shots.length
      readonly property bool isNext: index === board.view.shots.length &&
                                     board.view.state === MiniGamesPanel.Progress
      x: 44 + index * 138; y: 292
      width: 106; height: 106; radius: 53
      gradient: Gradient {
        GradientStop { position: 0; color: shot.isTaken ? "#ffb860" : "#26345f" }
        GradientStop { position: 1; color: shot.isTaken ? "#b9530a" : "#131d3c" }
      }
      border { width: 5; color: isNext ? Theme.glow : isTaken ? "#6b2c05" : "#3a4a7e" }
      Icon {
        anchors { fill: parent; margins: -14 }
        name: "ball"
        stroke: 0.9
        color: shot.isTaken ? "#803c1908" : "#3a4a7e"
      }
      Rectangle {
        readonly property bool isGoal: shot.isTaken && board.view.shots[shot.index]
        visible: shot.isTaken
        anchors.centerIn: parent
        width: 74; height: 74; radius: 37
        color: isGoal ? Theme.green : Theme.red
        scale: shot.isTaken ? 1 : 2.4
        Behavior on scale { NumberAnimation { duration: 300; easing.type: Easing.OutBack } }
        Icon {
          anchors.centerIn: parent
          width: 50; height: 50
          stroke: 3.4
          name: parent.isGoal ? "check" : "close"
          color: parent.isGoal ? Theme.night : Theme.ink
        }
      }
    }
  }

  Repeater {
    model: ["Coin", "Pack", "VIP", "Covers", "Spin"]
    Item {
      id: prize
      required property string modelData
      required property int index
      readonly property int count: board.view.totals[index]
      x: board.isCompact ? 1520 : 60 + index * 274
      y: board.isCompact ? 28 + index * 76 : 422
      width: 222; height: 72
      opacity: count ? 1 : 0.4
      onCountChanged: if (count) punch.restart()
      Glow {
        id: shine
        x: 36 - width / 2; y: 36 - height / 2
        width: 260; height: 260
        color: Theme.glow
        opacity: 0
      }
      Picture {
        source: "Images/RewardIcons/" + prize.modelData + "_Reward"
        width: 72; height: 72
        radius: 36
      }
      Caption {
        id: number
        x: 90
        width: 150; height: 72
        alignment: Qt.AlignVCenter
        transformOrigin: Item.Left
        bestFit: true
        text: prize.count
        fontSize: 66
      }
      ParallelAnimation {
        id: punch
        SequentialAnimation {
          NumberAnimation { target: shine; property: "opacity"; to: 1; duration: 300 }
          NumberAnimation { target: shine; property: "opacity"; to: 0; duration: 300 }
        }
        SequentialAnimation {
          NumberAnimation {
            target: prize
            property: "scale"
            to: 1.2
            duration: 500
            easing.type: Easing.OutBack
          }
          NumberAnimation { target: prize; property: "scale"; to: 1; duration: 300 }
        }
        NumberAnimation { target: number; property: "scale"; from: 1.5; to: 1; duration: 300 }
      }
    }
  }
}
