import QtQuick
import Cardhunter
import Engine
import Ui

// A pin that marks a venue on the map, with the back of the venue's card. The bottom of the pin is at x and
// y. `size` makes distant pins smaller, but not their names. Once the user is close enough to catch it, the
// card rises, turns gold and is lit by a beam.
Item {
  id: pin
  property string name
  property real size: 1
  property bool isNear: false
  // the pin's x position on the screen; needed to keep the name from being cut off at the edges
  property real screenX: 768
  // Tap area of the card.
  readonly property rect cardArea: isNear ? Qt.rect(-130, -550, 260, 570) : Qt.rect(-90, -280, 180, 300)
  // Tap area of the name. `size` moves it, but doesn't scale it.
  readonly property rect nameArea: Qt.rect(nameText.x, nameTag.y, nameText.width, nameText.height)
  property real nearProgress: isNear ? 1 : 0
  Behavior on nearProgress { NumberAnimation { duration: 450; easing.type: Easing.OutBack } }
  readonly property real litOpacity: Math.min(1, nearProgress)

  Item {
    scale: pin.size
    Rectangle {
      visible: pin.litOpacity < 1
      opacity: 1 - pin.litOpacity
      width: 90; height: 34
      radius: 17
      x: -45; y: -17
      color: "#800b1020"
    }
    Rectangle {
      visible: pin.litOpacity < 1
      opacity: 1 - pin.litOpacity
      width: 8; height: 70
      x: -4; y: -70
      color: "#8fa8d8"
    }
    Item {
      visible: pin.litOpacity > 0
      opacity: pin.litOpacity
      Picture { sprite: MapArt.light; fill: Picture.Stretch; width: 420; height: 180; x: -210; y: -90 }
      Picture {
        sprite: MapArt.beam
        fill: Picture.Stretch
        width: 330; height: 480 * pin.nearProgress
        x: -165; y: -height
      }
    }
    Item {
      y: -60 - 150 * pin.nearProgress
      scale: 1 + 0.6 * pin.nearProgress
      rotation: -5 * pin.nearProgress
      HiddenCard { isLit: false; visible: pin.litOpacity < 1; x: -width / 2; y: -height }
      HiddenCard { visible: pin.litOpacity > 0; opacity: pin.litOpacity; x: -width / 2; y: -height }
    }
  }
  Item {
    id: nameTag
    visible: pin.name
    y: pin.size * (16 - 210 * pin.nearProgress * pin.size)
    Rectangle {
      anchors { fill: nameText; leftMargin: -24; rightMargin: -24; topMargin: -4; bottomMargin: -2 }
      radius: height / 2
      color: Qt.rgba(0.04, 0.06, 0.125, 0.7 + 0.1 * pin.litOpacity)
    }
    Caption {
      id: nameText
      text: pin.name
      upperCase: true
      fontSize: pin.isNear ? 66 : 44
      color: pin.isNear ? "white" : "#c4d0f0"
      width: Math.min(implicitWidth, pin.isNear ? 640 : 460)
      // Centers the name on the pin. Near the edge of the screen, moves the name sideways, but keeps the pin
      // above it.
      x: {
        const onScreen = Math.max(40 - pin.screenX, Math.min(1496 - pin.screenX - width, -width / 2));
        return Math.max(60 - width, Math.min(-60, onScreen));
      }
    }
  }
}
