pragma ComponentBehavior: Bound
import QtQuick
import Celebration
import Packwars
import Shell
import Ui

LobbyUI {
  id: view
  userImage: myPicture
  opponentImage: opponentPicture
  packs: [myPack.picture, opponentPack.picture]

  // Both sides slide in and collide. The screen shakes, and the VS badge pops up between them.
  property real myDistance: 0  // distance from the final position; 1 is off-screen
  property real opponentDistance: 0
  property real collision: 1  // progress of the collision, from 0 to 1
  onOpponentFound: wasHidden => {
    arrival.from = wasHidden ? 1 : 0.14;
    meeting.restart();
  }
  SequentialAnimation {
    id: meeting
    ParallelAnimation {
      NumberAnimation {
        id: arrival
        target: view
        property: "myDistance"
        to: 0
        duration: 420
        easing.type: Easing.InCubic
      }
      NumberAnimation {
        target: view
        property: "opponentDistance"
        from: 1
        to: 0
        duration: 420
        easing.type: Easing.InCubic
      }
      PropertyAction { target: view; property: "collision"; value: 0 }
    }
    ScriptAction { script: view.PlaySound("battle_collision") }
    NumberAnimation { target: view; property: "collision"; to: 1; duration: 520; easing.type: Easing.OutQuad }
  }
  readonly property bool haveCollided: hasOpponent && myDistance === 0 && opponentDistance === 0
  readonly property real shake: haveCollided ? 26 * (1 - collision) * Math.sin(collision * 30) : 0

  BattleBackground {
    anchors.fill: parent
    line: height / 2
    tilt: 21
    opponentLight: view.hasOpponent ? 1 : 0.3
  }
  BattleStage {
    id: stage
    anchors.horizontalCenterOffset: view.shake

    Rays {
      visible: view.haveCollided
      opacity: 0.3 + 0.7 * (1 - view.collision)
      anchors.centerIn: parent
      width: 2000; height: width
      count: 22
    }

    component Rim: Rectangle {
      width: 568; height: width; radius: width / 2
    }
    Item {
      visible: view.hasOpponent
      x: 1500 * view.opponentDistance; y: -580 * view.opponentDistance
      PackFace { id: opponentPack; width: 430; x: 440; y: 76; rotation: -14; title: view.packName }
      Rim {
        x: 886; y: 52
        color: "#ff3f58"
        UserPicture { id: opponentPicture; anchors { fill: parent; margins: 14 } }
      }
      Caption {
        text: "YOUR OPPONENT IS"
        fontSize: 70
        color: "#ffb3bd"
        x: 60
        width: 1400
        alignment: Qt.AlignRight
        y: 640
      }
      Caption {
        text: view.opponentName
        x: 466
        width: 1000; height: 220
        alignment: Qt.AlignRight
        bestFit: true
        fontSize: 210
        y: 694
      }
    }
    // Shown until an opponent is found
    Item {
      visible: !view.hasOpponent
      x: 900; y: 66
      width: 540; height: width
      Rectangle {
        anchors.fill: parent
        radius: width / 2
        color: "#30ff3f58"
        border { color: "#80ff3f58"; width: 10 }
      }
      Caption { anchors.centerIn: parent; text: "?"; fontSize: 360; color: "#ff9aa6" }
    }
    Item {
      x: -1500 * view.myDistance; y: 580 * view.myDistance
      Caption {
        text: view.userName
        x: 70
        width: 1000; height: 220
        bestFit: true
        fontSize: 210
        y: stage.height - 937
      }
      PackFace { id: myPack; width: 420; x: 730; y: stage.height - 753; rotation: -14; title: view.packName }
      Rim {
        x: 82; y: stage.height - 721
        color: "#2f9bff"
        UserPicture { id: myPicture; anchors { fill: parent; margins: 14 } }
      }
    }

    Item {
      anchors.centerIn: parent
      width: 540; height: width
      visible: !view.hasOpponent || view.haveCollided
      scale: view.hasOpponent ? 1 + 0.9 * Math.pow(1 - Math.min(1, 3 * view.collision), 2) : 1
      Rectangle { anchors { fill: parent; margins: 20 } radius: width / 2; color: "#e0060b18" }
      TimeRing { anchors.fill: parent; remaining: view.hasOpponent ? 1 : view.timerText / view.waitTime }
      Caption {
        visible: !view.hasOpponent && view.isConnected
        anchors.centerIn: parent
        text: view.timerText
        fontSize: 320
      }
      VsIcon { visible: view.hasOpponent; anchors.centerIn: parent; fontSize: 560 }
    }
    Caption {
      x: 60
      width: 1416
      alignment: Qt.AlignHCenter
      y: stage.height - 118
      fontSize: 80
      text: view.infoText
    }
  }
}
