pragma ComponentBehavior: Bound
import QtQuick
import Engine
import Minigames
import Ui

MiniGamesPanel {
  id: view
  playArea: court
  rewardBGAnim: banners
  Item { id: court; anchors.fill: parent }
  // y of the scoreboard's lower edge, from which the basket hangs
  readonly property real rail: board.y + board.height * board.scale
  Binding { target: view.field; property: "rail"; value: view.rail }

  ShotBoard {
    id: board
    view: view
    y: 24
    anchors.horizontalCenter: parent.horizontalCenter
    transformOrigin: Item.Top
    isCompact: view.height < 2120
    scale: 1444 / width
  }

  Caption {
    id: banner
    anchors.horizontalCenter: parent.horizontalCenter
    y: parent.height * 0.74
    opacity: 0
    text: view.rewardText
    fontSize: 118
    color: Theme.glow
  }
  Clips {
    id: banners
    Clip {
      name: "Show"
      SequentialAnimation {
        ParallelAnimation {
          NumberAnimation { target: banner; property: "opacity"; to: 1; duration: 200 }
          NumberAnimation {
            target: banner
            property: "scale"
            from: 0.5
            to: 1
            duration: 350
            easing.type: Easing.OutBack
          }
        }
        PauseAnimation { duration: 1200 }
        NumberAnimation { target: banner; property: "opacity"; to: 0; duration: 300 }
      }
    }
  }
  Rectangle {
    id: timeUp
    visible: view.state === MiniGamesPanel.Completed && !view.seconds
    anchors { fill: parent; topMargin: view.rail }
    color: "#a005070f"
    Caption {
      anchors.centerIn: parent
      text: "TIME'S UP!"
      fontSize: 260
      color: Theme.red
      NumberAnimation on scale {
        running: timeUp.visible
        from: 2.4
        to: 1
        duration: 350
        easing.type: Easing.OutBounce
      }
    }
  }

  // ---- Panels shown while no game is being played
  component StatusPanel: Item {
    default property alias content: column.data
    anchors { fill: parent; topMargin: view.rail }
    Rectangle {
      anchors.fill: parent
      gradient: Gradient {
        GradientStop { position: 0; color: "#0005070f" }
        GradientStop { position: 0.3; color: "#c005070f" }
        GradientStop { position: 1; color: "#e005070f" }
      }
    }
    MouseArea { anchors.fill: parent }
    Column { id: column; anchors.centerIn: parent; width: 1300; spacing: 50 }
  }
  component Message: Caption { width: parent.width; alignment: Qt.AlignHCenter; wrap: true }
  component ActionButton: Button {
    width: 760; height: 170
    fontSize: 96
    anchors.horizontalCenter: parent?.horizontalCenter
  }

  function countText(count: int, noun: string): string {
    return count + " " + noun + (count === 1 ? "" : "S");
  }
  StatusPanel {
    visible: view.state === MiniGamesPanel.Started || view.state === MiniGamesPanel.Interrupted
    Message { text: "ZER IZOD"; fontSize: 260 }
    Message {
      text: view.countText(10 - view.shots.length, "BALL") + ", " + view.countText(view.seconds, "SECOND") +
            (view.state === MiniGamesPanel.Started ? "" : " LEFT")
      color: Theme.soft
    }
    ActionButton {
      caption: view.state === MiniGamesPanel.Started ? "PLAY" : "RESUME"
      sound: "minigame_tap_button"
      onClicked: view.GameStart()
    }
  }
  StatusPanel {
    visible: view.state === MiniGamesPanel.Later
    Message { text: "ZER IZOD"; fontSize: 260 }
    Message { text: view.nextFreeText; color: Theme.soft }
    ActionButton { caption: "BUY TURNS"; sound: "minigame_tap_button"; onClicked: view.BuyKickApi() }
    Row {
      anchors.horizontalCenter: parent?.horizontalCenter
      spacing: 20
      Caption { text: "10 BALLS FOR" }
      CoinIcon { anchors.verticalCenter: parent.verticalCenter }
      Caption { text: view.price; color: Theme.glow }
    }
  }
  StatusPanel {
    visible: view.state === MiniGamesPanel.Claimable
    Message { text: "%1 OF 10".arg(view.goals); fontSize: 260 }
    Message { text: "YOUR REWARDS ARE READY"; color: Theme.soft }
    ActionButton { caption: "CLAIM"; sound: "minigame_tap_button"; onClicked: view.ClaimGameKickApi() }
  }
  StatusPanel {
    visible: view.state === MiniGamesPanel.Failed
    Label {
      width: parent.width
      alignment: Qt.AlignHCenter
      text: "Couldn't load the game."
      color: Theme.soft
      fontSize: 60
    }
    ActionButton { caption: "RELOAD"; kind: Button.Secondary; onClicked: view.GetKickTacToeUserStatusAPI() }
  }
  IconButton {
    objectName: "info"
    icon: "info"
    anchors { left: parent.left; bottom: parent.bottom; margins: 20 }
    onClicked: view.ShowMiniGameInfo()
  }
}
