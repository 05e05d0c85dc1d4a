import QtQuick
import Cardhunter
import Celebration
import Ui

// A card that rotates inside a ring. The ring is centered at x and y.
Item {
  id: floating
  property real turn  // in degrees; 0 means that the card faces the user
  property bool isGreen: false  // the card can be caught now
  property bool isMissed: false
  property bool isLost: false  // the time is up
  property bool isInsert: false
  property alias front: front
  property alias back: back
  readonly property color shine: isInsert ? "#a0ffa828" : "transparent"  // inserts always glow
  readonly property bool isAway: turn > 90 && turn < 270

  CaptureRing { anchors.centerIn: parent; visible: !lit.visible && !floating.isLost; color: floating.isInsert ? "#ffd27a" : "#c8f6ff"; light: floating.shine }
  CaptureRing {
    id: lit
    anchors.centerIn: parent
    isLit: true
    visible: floating.isGreen || floating.isMissed
    color: floating.isMissed ? Theme.red : Theme.green
    light: floating.isInsert ? floating.shine : "#50b0ffe0"
    NumberAnimation on scale { running: lit.visible; from: 1.12; to: 1; duration: 160; easing.type: Easing.OutQuad }
  }

  Stars { anchors.centerIn: parent; visible: floating.isInsert && !floating.isLost; width: 1000; height: 1000; count: 9; size: 80 }

  component Side: Item {
    id: side
    property real angle
    width: 540; height: 756
    x: -width / 2; y: -height / 2
    transform: Rotation { origin { x: 270; y: 378 } axis { x: 0; y: 1; z: 0 } angle: side.angle }
  }
  Item {
    scale: floating.isLost ? 0 : 1
    Behavior on scale { NumberAnimation { duration: 500; easing.type: Easing.InBack } }
    SequentialAnimation on y {
      loops: Animation.Infinite
      NumberAnimation { to: -16; duration: 1600; easing.type: Easing.InOutSine }
      NumberAnimation { to: 16; duration: 1600; easing.type: Easing.InOutSine }
    }
    Side { visible: !floating.isAway; angle: floating.turn; CardFace { id: front; enabled: false; width: 540 } }
    Side {
      visible: floating.isAway
      angle: floating.turn - 180
      CardFace { id: back; enabled: false; width: 540; Component.onCompleted: Flip(true, 0) }
    }
  }
}
