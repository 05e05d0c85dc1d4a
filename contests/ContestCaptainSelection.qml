import QtQuick
import Contests
import Celebration
import Ui

ContestCaptainSelection {
  id: view
  readonly property real floorHeight: Math.min(1010, height * 0.42)
  readonly property bool hasCaptain: captainName !== ""
  content: rows
  captainCard: captain

  Rectangle { anchors.fill: parent; color: Theme.night }
  MouseArea { anchors.fill: parent; onWheel: wheel => wheel.accepted = true }

  // The selected captain, under a spotlight
  Item {
    id: court
    width: 1536; height: 1010
    x: (view.width - width) / 2
    scale: view.floorHeight / height
    transformOrigin: Item.Top
    ContestFloor {
      width: view.width / court.scale
      height: parent.height
      x: (parent.width - width) / 2
      centerY: 880
    }
    Rectangle {
      y: parent.height - height
      width: view.width / court.scale; height: 200
      x: (parent.width - width) / 2
      gradient: Gradient {
        GradientStop { position: 0; color: "transparent" }
        GradientStop { position: 1; color: Theme.night }
      }
    }
    Caption {
      y: 36
      text: "CHOOSE YOUR CAPTAIN"
      fontSize: Theme.title
      anchors.horizontalCenter: parent.horizontalCenter
    }
    Caption {
      y: 164
      text: "CAPTAINS SCORE DOUBLE"
      fontSize: Theme.note
      color: Theme.dim
      anchors.horizontalCenter: parent.horizontalCenter
    }
    Glow {
      visible: view.hasCaptain
      width: 1000; height: 1000
      y: 80
      color: Theme.gold
      opacity: 0.7
      anchors.horizontalCenter: parent.horizontalCenter
    }
    Item {
      x: 768; y: 880
      Ellipse {
        width: 520
        heightRatio: 0.3
        color: view.hasCaptain ? "#70f99d30" : "#5000e5ff"
        border { color: view.hasCaptain ? Theme.glow : Theme.cyan; width: 12 }
      }
    }
    Rectangle {
      visible: !view.hasCaptain
      width: 370; height: 518; radius: 26
      x: 583; y: 364
      color: "#b0042030"
      border { color: Theme.cyan; width: 8 }
      Crown { width: 170; height: 136; opacity: 0.5; anchors.centerIn: parent }
    }
    TeamCard {
      id: captain
      visible: view.hasCaptain
      isCaptain: true
      width: 370
      x: 583; y: 364
      transformOrigin: Item.Bottom
      NumberAnimation {
        id: captainAppears
        target: captain
        property: "scale"
        from: 0.8
        to: 1
        duration: 350
        easing.type: Easing.OutBack
      }
      Connections { target: view; function onCaptainChosen() { captainAppears.restart(); } }
    }
  }

  ScrollView {
    id: list
    anchors { fill: parent; topMargin: view.floorHeight; bottomMargin: confirm.height + 2 * Theme.gap }
    clip: true
    Column {
      id: rows
      x: Theme.margin
      width: list.width - 2 * x
      topPadding: 20
      bottomPadding: 20
      spacing: 20
    }
  }
  Button {
    id: confirm
    width: 700
    caption: "CONFIRM"
    enabled: view.canConfirm
    anchors { bottom: parent.bottom; bottomMargin: Theme.gap; horizontalCenter: parent.horizontalCenter }
    onClicked: view.ConfirmAction()
  }
}
