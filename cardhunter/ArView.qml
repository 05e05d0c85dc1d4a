import QtQuick
import Cardhunter
import Navigation
import Ui

ARViewController {
  id: view
  readonly property bool isCaught: moment === ARViewController.Caught || moment === ARViewController.Details || moment === ARViewController.IntoCover
  captureController: hand
  cardImages: [card]
  BackKey { onPressed: view.BackEvent() }

  Rectangle { anchors.fill: parent; color: Theme.night }
  CaptureController {
    id: hand
    anchors.fill: parent
    middle: Qt.point(width / 2, height * 0.41)

    // The room
    Repeater {
      model: 12
      Rectangle {
        required property int index
        readonly property real way: ((index * 30 - hand.heading) % 360 + 540) % 360 - 180
        visible: Math.abs(way) < 60
        x: hand.middle.x + 1696 * Math.tan(way * Math.PI / 180); width: 12; height: hand.height; color: Theme.line
      }
    }
    Item {
      visible: hand.isCardAhead
      x: hand.cardPlace.x; y: hand.cardPlace.y; scale: hand.cardScale
      Rectangle {
        visible: !view.isCaught
        width: 964; height: 964; radius: 482; x: -482; y: -482
        color: "transparent"; border { width: 24; color: hand.canCapture ? Theme.green : Theme.dim }
      }
      CardFace {
        id: card
        enabled: false
        width: 540; x: -270; y: -378
        turn: hand.cardTurn > 90 && hand.cardTurn < 270 ? 1 : 0
        transform: Scale { origin.x: 270; xScale: Math.max(0.02, Math.abs(Math.cos(hand.cardTurn * Math.PI / 180))) }
      }
    }
    component Arrow: Icon { width: 150; height: 150; color: Theme.ink; stroke: 3 }
    Arrow { visible: hand.leftArrow && view.isAiming; name: "back"; x: 30; y: hand.middle.y - 75 }
    Arrow { visible: hand.rightArrow && view.isAiming; name: "next"; x: hand.width - 180; y: hand.middle.y - 75 }
    Arrow { visible: hand.upArrow && view.isAiming; name: "up"; x: hand.middle.x - 75; y: 420 }
    Arrow { visible: hand.downArrow && view.isAiming; name: "up"; rotation: 180; x: hand.middle.x - 75; y: 1700 }
  }

  Caption { anchors.horizontalCenter: parent.horizontalCenter; y: 220; fontSize: 136; text: view.countDownTimerText; color: view.isUrgent ? Theme.red : Theme.ink; visible: !view.isCaught }
  Caption { anchors.horizontalCenter: parent.horizontalCenter; y: 1750; text: "MISSED"; color: Theme.red; visible: view.isMissTold }
  Caption { anchors.horizontalCenter: parent.horizontalCenter; y: 220; fontSize: 200; text: "CAPTURED"; color: Theme.green; visible: view.isCaught }
  Caption { anchors.horizontalCenter: parent.horizontalCenter; y: 1950; text: view.covers + (view.isInsert ? " HARD COVERS" : " SLEEVES") }
  Caption { anchors.horizontalCenter: parent.horizontalCenter; y: 1850; text: view.playerName; visible: view.moment === ARViewController.Details }
  Button { visible: !view.isCaught; enabled: view.isAiming; caption: view.covers > 0 ? "CAPTURE" : "GET COVERS"; x: 398; y: 2110; width: 740; height: 176; onClicked: view.AngleCapture() }
}
