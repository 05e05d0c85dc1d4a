import QtQuick
import Cardhunter
import Engine
import Ui

// The sleeves and hard covers in the user's hand, with the capture button in front. The kind that the card
// needs is upright, and the other kind is next to it.
Item {
  id: hand
  property bool isHard: false
  property bool isKnown: true
  property int count
  property bool isReady: false  // whether the card can be caught now; highlights the capture button
  property bool canCapture: false  // whether the capture button is enabled
  readonly property bool isEmpty: isKnown && count <= 0
  readonly property string kind: isHard ? "HARD COVER" : "SLEEVE"
  signal capture
  signal store
  signal wrongCoverTapped  // emitted when the user taps the kind of cover that the card doesn't need
  function showLoss() { lossAnimation.restart(); }
  width: 1536
  height: 700

  HeldCovers { isHard: hand.isHard; light: 1; isEmpty: hand.isEmpty }
  ButtonBase {
    objectName: hand.isHard ? "sleeves" : "hard covers"
    x: 1090; y: 290
    width: 380; height: 532
    rotation: 10
    onClicked: hand.wrongCoverTapped()
  }
  RollingNumber {
    isKnown: hand.isKnown
    value: hand.count
    fontSize: 230
    y: 60
    anchors.horizontalCenter: parent.horizontalCenter
  }
  Caption {
    text: hand.kind + (hand.count === 1 ? "" : "S")
    fontSize: 66
    y: 318
    anchors.horizontalCenter: parent.horizontalCenter
  }
  Cover {  // the cover that flies away after a failed attempt to catch the card
    id: usedCover
    property real progress: 1
    visible: progress < 1
    isHard: hand.isHard
    width: 640
    x: 448 + 500 * progress; y: 14 + 900 * progress * progress - 600 * progress
    rotation: 50 * progress
    opacity: 1 - progress
    NumberAnimation {
      id: lossAnimation
      target: usedCover
      property: "progress"
      from: 0
      to: 1
      duration: 700
    }
  }

  Rectangle {
    x: 370; y: 440; width: 796; height: 232; radius: 56
    visible: hand.isReady
    color: "#4035d07f"
    border { color: Theme.green; width: 10 }
  }
  Item {
    x: 398; y: 468; width: 740; height: 176
    SequentialAnimation on scale {  // draws attention to the button when the screen opens
      loops: 4
      NumberAnimation { from: 1; to: 0.8; duration: 500; easing.type: Easing.InOutQuad }
      NumberAnimation { to: 1; duration: 500; easing.type: Easing.InOutQuad }
    }
    Button {
      anchors.fill: parent
      caption: hand.isEmpty ? "GET COVERS" : "CAPTURE"
      fontSize: 104
      sound: hand.isEmpty ? "button_tap" : ""  // no tap sound for CAPTURE, which plays its own sound
      enabled: hand.canCapture
      onClicked: hand.capture()
    }
  }
  IconButton {
    objectName: "more covers"
    icon: "plus"
    x: 80; y: 468; width: 176; height: 176
    onClicked: hand.store()
    Rectangle {
      z: -1
      anchors.fill: parent
      radius: width / 2
      color: "#d00b1020"
      border { color: Theme.line; width: 4 }
    }
  }
}
