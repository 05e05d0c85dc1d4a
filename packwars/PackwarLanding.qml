import QtQuick
import Celebration
import Packwars
import Shell
import Ui

PackwarUserbattleView {
  id: view
  // 0: the user and the opponent are off-screen; 1: they have reached their final positions
  property real introProgress: 0
  readonly property real distance: (1 - introProgress) * 1536
  readonly property bool isPending: buttonState === PackwarUserbattleView.Pending
  userImage: me
  onReadyForIntro: meeting.start()

  SequentialAnimation {
    id: meeting
    NumberAnimation {
      target: view
      property: "introProgress"
      from: 0
      to: 1
      duration: 360
      easing.type: Easing.InCubic
    }
    ParallelAnimation {
      NumberAnimation { target: versus; property: "opacity"; from: 0; to: 1; duration: 80 }
      NumberAnimation {
        target: versus
        property: "scale"
        from: 2.6
        to: 1
        duration: 300
        easing.type: Easing.OutBack
      }
      NumberAnimation {
        target: flash
        property: "opacity"
        from: 1
        to: 0.45
        duration: 900
        easing.type: Easing.OutCubic
      }
    }
  }

  component Side: Item {
    id: side
    property color tone
    default property alias face: frame.data
    width: 1300; height: 600
    Glow { x: -150; y: -300; width: 1200; height: 1200; color: side.tone; opacity: 0.5 }
    Rectangle { id: frame; width: 488; height: 488; radius: 244; color: side.tone }
  }
  component Figure: Column {
    property alias number: number.text
    property alias word: word.text
    property alias tone: number.color
    width: parent.width / 3
    Caption { id: number; fontSize: 190; height: 180; anchors.horizontalCenter: parent.horizontalCenter }
    Caption { id: word; fontSize: 54; color: Theme.soft; anchors.horizontalCenter: parent.horizontalCenter }
  }

  BattleBackground { anchors.fill: parent; line: stage.y + versus.y * stage.scale; tilt: 21 }
  Item {
    id: stage
    // extra height on tall screens, used to move the user and the opponent farther apart
    readonly property real slack: Math.max(0, figures.y - 20 - y - 1580)
    width: 1536; height: 1580 + slack
    y: 170
    scale: Math.min(1, (figures.y - 20 - y) / height)
    transformOrigin: Item.Top
    anchors.horizontalCenter: parent.horizontalCenter

    // The opponent's side. Shows a question mark, because there is no opponent yet.
    Side {
      x: 950 + view.distance; y: 40 + stage.slack / 4
      tone: "#ff3f58"
      Rectangle {
        anchors { fill: parent; margins: 14 }
        radius: width / 2
        gradient: Gradient {
          GradientStop { position: 0; color: "#8e1a33" }
          GradientStop { position: 1; color: "#2c0714" }
        }
        Caption { anchors.centerIn: parent; text: "?"; fontSize: 380; color: "#ffb3bd" }
      }
      PackFace {
        x: -420; y: 0
        width: 350
        rotation: -14
        title: "PACK WARS"
        upper: "#a8324a"
        lower: "#3a0a18"
      }
    }
    Side {
      x: 96 - view.distance; y: 1080 + 3 * stage.slack / 4
      tone: "#2f9bff"
      UserPicture { id: me; anchors { fill: parent; margins: 14 } }
      PackFace {
        x: 560; y: -20
        width: 350
        rotation: -14
        title: "PACK WARS"
        upper: "#2f6fc4"
        lower: "#0b1f4a"
      }
      Caption {
        y: -180
        width: 470; height: 150
        bestFit: true
        alignment: Qt.AlignHCenter | Qt.AlignBottom
        text: view.userName
        fontSize: 130
      }
    }
    Item {
      id: versus
      x: 768; y: 790 + stage.slack / 2
      opacity: 0
      Rays { width: 1500; height: 1500; anchors.centerIn: parent; color: "white"; opacity: 0.35 }
      Glow { id: flash; width: 1100; height: 1100; anchors.centerIn: parent; color: "white" }
      Rectangle {
        width: 440; height: 440
        radius: 220
        anchors.centerIn: parent
        color: "#e6060b18"
        border { color: "white"; width: 14 }
      }
      Repeater {  // the V has a blue shadow for the user, and the S a red one for the opponent
        model: [["V", -196, "#2f9bff"], ["S", 14, "#ff3f58"]]
        Item {
          required property var modelData
          x: modelData[1]; rotation: -6
          Caption {
            text: parent.modelData[0]
            fontSize: 470
            x: 12; y: -height / 2 + 28
            color: parent.modelData[2]
          }
          Caption { text: parent.modelData[0]; fontSize: 470; y: -height / 2 + 16 }
        }
      }
    }
  }

  IconButton {
    objectName: "info"
    icon: "info"
    anchors { right: parent.right; rightMargin: 10 }
    y: 14
    onClicked: view.InfoButtonAction()
    Rectangle {
      width: 120; height: 120; radius: 60
      anchors.centerIn: parent
      color: "#40f99d30"
      border { color: Theme.gold; width: 6 }
      SequentialAnimation on opacity {  // blinks for ten seconds
        loops: 10
        NumberAnimation { from: 0; to: 1; duration: 500 }
        NumberAnimation { from: 1; to: 0; duration: 500 }
      }
    }
  }
  Rectangle {
    id: figures
    anchors {
      left: parent.left
      right: parent.right
      bottom: start.top
      margins: Theme.margin
      bottomMargin: 36
    }
    height: 290
    radius: Theme.radius
    color: "#b0060b18"
    border { color: "#3a5590"; width: 3 }
    Row {
      width: parent.width
      y: 18
      visible: !view.isPending
      Figure { number: view.rank || "-"; word: "RANK" }
      Figure { number: view.battleWon; word: "WON"; tone: "#7cc0ff" }
      Figure { number: view.battleLost; word: "LOST"; tone: "#ff8a98" }
    }
    Icon {
      visible: view.isPending
      name: "clock"
      x: 60
      width: 130; height: 130
      color: Theme.glow
      anchors.verticalCenter: parent.verticalCenter
    }
    Caption {
      visible: view.isPending
      x: 240; width: parent.width - x - 50
      wrap: true
      text: "WE'RE FINISHING YOUR LAST BATTLE FOR YOU"
      fontSize: 84
      lineHeight: 0.9
      anchors.verticalCenter: parent.verticalCenter
    }
  }
  Button {
    id: start
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.margin }
    height: 190
    fontSize: 110
    caption: view.battleStatus
    enabled: view.buttonState === PackwarUserbattleView.Start
    onClicked: view.OnStartTapAction()
  }
}
