import QtQuick
import Engine
import Ui

// A button that shows how many covers of one kind the user has. It is red when there are none left.
ButtonBase {
  id: counter
  property int count: 0
  property bool isKnown: true
  property bool isHard: false
  readonly property bool isOut: isKnown && count <= 0

  objectName: isHard ? "hard covers" : "sleeves"
  width: 330; height: 116
  scale: isPressed ? 0.95 : 1
  Behavior on scale { NumberAnimation { duration: 80 } }
  onCountChanged: if (isKnown) jump.restart()

  Rectangle {
    anchors.fill: parent
    radius: 34
    color: counter.isOut ? Theme.red : "white"
  }
  Cover {
    width: 54
    x: 26
    anchors.verticalCenter: parent.verticalCenter
    isHard: counter.isHard
    isOnWhite: true
  }
  Caption {
    id: number
    text: counter.isKnown ? counter.count : "–"
    x: 92; width: 88; height: parent.height
    alignment: Qt.AlignCenter
    bestFit: true
    fontSize: 84
    color: counter.isOut ? "white" : "black"
    SequentialAnimation on scale {
      id: jump
      running: false
      NumberAnimation { to: 1.35; duration: 90; easing.type: Easing.OutQuad }
      NumberAnimation { to: 1; duration: 400; easing.type: Easing.OutBounce }
    }
  }
  Label {
    text: counter.isHard ? "Hard\ncovers" : "Sleeves"
    fontSize: 34
    color: counter.isOut ? "white" : "#40486a"
    x: 186
    anchors.verticalCenter: parent.verticalCenter
  }
}
