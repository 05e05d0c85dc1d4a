import QtQuick
import Cardhunter
import Celebration
import Ui

// A card that rotates inside a ring. The ring is centered at x and y.
Item {
  id: floating
  property real rotationAngle  // in degrees; 0 means that the card faces the user
  property bool isGreen: false  // whether the card can be caught now; turns the ring green
  property bool isMissed: false
  property bool isTimeOver: false
  property bool isInsert: false
  property alias front: front
  property alias back: back
  readonly property color glow: isInsert ? "#a0ffa828" : "transparent"
  readonly property bool isBackVisible: rotationAngle > 90 && rotationAngle < 270

  CaptureRing {
    anchors.centerIn: parent
    visible: !litRing.visible && !floating.isTimeOver
    color: floating.isInsert ? "#ffd27a" : "#c8f6ff"
    glow: floating.glow
  }
  CaptureRing {
    id: litRing
    anchors.centerIn: parent
    isLit: true
    visible: floating.isGreen || floating.isMissed
    color: floating.isMissed ? Theme.red : Theme.green
    glow: floating.isInsert ? floating.glow : "#50b0ffe0"
    NumberAnimation on scale {
      running: litRing.visible
      from: 1.12
      to: 1
      duration: 160
      easing.type: Easing.OutQuad
    }
  }

  Stars {
    anchors.centerIn: parent
    visible: floating.isInsert && !floating.isTimeOver
    width: 1000; height: 1000
    count: 9
    size: 80
  }

  component Side: Item {
    id: side
    property real angle
    width: 540; height: 756
    x: -width / 2; y: -height / 2
    transform: Rotation { origin { x: 270; y: 378 } axis { x: 0; y: 1; z: 0 } angle: side.angle }
  }
  Item {
    scale: floating.isTimeOver ? 0 : 1
    Behavior on scale { NumberAnimation { duration: 500; easing.type: Easing.InBack } }
    SequentialAnimation on y {
      loops: Animation.Infinite
      NumberAnimation { to: -16; duration: 1600; easing.type: Easing.InOutSine }
      NumberAnimation { to: 16; duration: 1600; easing.type: Easing.InOutSine }
    }
    Side {
      visible: !floating.isBackVisible
      angle: floating.rotationAngle
      CardFace { id: front; enabled: false; width: 540 }
    }
    Side {
      visible: floating.isBackVisible
      angle: floating.rotationAngle - 180
      CardFace { id: back; enabled: false; width: 540; Component.onCompleted: Flip(true, 0) }
    }
  }
}
