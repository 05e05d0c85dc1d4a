import QtQuick
import Cardhunter
import Engine
import Ui

// A venue on the map. Its foot is at x and y. `scale` makes distant pins smaller, but not their names. When
// the user is close enough, the card rises, turns gold and is lit by a beam.
Item {
  id: pin
  property string name
  property bool isNear: false
  property real side: 768  // x position on the screen; keeps the name from leaving the screen
  // Tap area of the card.
  readonly property rect body: isNear ? Qt.rect(-130, -550, 260, 570) : Qt.rect(-90, -280, 180, 300)
  // Tap area of the name; not affected by `scale`.
  readonly property rect plate: Qt.rect(title.x, sign.y * scale, title.width, title.height)
  property real near: isNear ? 1 : 0
  Behavior on near { NumberAnimation { duration: 450; easing.type: Easing.OutBack } }
  readonly property real lit: Math.min(1, near)

  Rectangle { visible: pin.lit < 1; opacity: 1 - pin.lit; width: 90; height: 34; radius: 17; x: -45; y: -17; color: "#800b1020" }
  Rectangle { visible: pin.lit < 1; opacity: 1 - pin.lit; width: 8; height: 70; x: -4; y: -70; color: "#8fa8d8" }
  Item {
    visible: pin.lit > 0
    opacity: pin.lit
    Picture { sprite: MapArt.light; fill: Picture.Stretch; width: 420; height: 180; x: -210; y: -90 }
    Picture { sprite: MapArt.beam; fill: Picture.Stretch; width: 330; height: 480 * pin.near; x: -165; y: -height }
  }
  Item {
    y: -60 - 150 * pin.near
    scale: 1 + 0.6 * pin.near
    rotation: -5 * pin.near
    HiddenCard { isLit: false; visible: pin.lit < 1; x: -width / 2; y: -height }
    HiddenCard { visible: pin.lit > 0; opacity: pin.lit; x: -width / 2; y: -height }
  }
  Item {
    id: sign
    visible: pin.name
    scale: 1 / pin.scale
    y: 16 - 210 * pin.near * pin.scale
    Rectangle { anchors { fill: title; leftMargin: -24; rightMargin: -24; topMargin: -4; bottomMargin: -2 } radius: height / 2; color: Qt.rgba(0.04, 0.06, 0.125, 0.7 + 0.1 * pin.lit) }
    Caption {
      id: title
      readonly property real half: width / 2
      text: pin.name
      upperCase: true
      fontSize: pin.isNear ? 66 : 44
      color: pin.isNear ? "white" : "#c4d0f0"
      width: Math.min(implicitWidth, pin.isNear ? 640 : 460)
      x: Math.max(60 - 2 * half, Math.min(-60, Math.max(40 - pin.side, Math.min(1496 - pin.side - 2 * half, -half))))
    }
  }
}
