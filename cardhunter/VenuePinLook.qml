import QtQuick
import Feast
import Ui

// A venue on the map. Its foot stands at x and y; `scale` makes it smaller the further off it is, but not its
// name. Once he is near, the card rises, turns gold and stands in light.
Item {
  id: pin
  property string name
  property bool isNear: false
  readonly property rect body: Qt.rect(-100, -330, 200, 350)  // what a finger touches
  property real near: isNear ? 1 : 0
  Behavior on near { NumberAnimation { duration: 450; easing.type: Easing.OutCubic } }

  Glow { visible: pin.near > 0; opacity: pin.near; width: 420; height: 180; x: -width / 2; y: -height / 2; color: "#e0ffc45c" }
  Rectangle { visible: pin.near < 1; width: 90; height: 34; radius: 17; x: -45; y: -17; color: "#800b1020" }
  Rectangle { visible: pin.near < 1; opacity: 1 - pin.near; width: 8; height: 70; x: -4; y: -70; color: "#8fa8d8" }
  Floodlight { visible: pin.near > 0; opacity: pin.near; rotation: 180; x: -width / 2; width: 320; height: 420; color: "#ffdc90"; strength: 1.4 }
  Item {
    y: -60 - 90 * pin.near
    scale: 1 + 0.35 * pin.near
    rotation: -5 * pin.near
    HiddenCard { isLit: false; visible: pin.near < 1; x: -width / 2; y: -height }
    HiddenCard { visible: pin.near > 0; opacity: pin.near; x: -width / 2; y: -height }
  }
  Item {
    scale: 1 / pin.scale
    y: 16 - 130 * pin.near
    Rectangle { anchors { fill: title; leftMargin: -24; rightMargin: -24; topMargin: -4; bottomMargin: -2 } radius: height / 2; color: Qt.rgba(0.04, 0.06, 0.125, 0.6 + 0.2 * pin.near) }
    Caption {
      id: title
      text: pin.name
      upperCase: true
      fontSize: pin.isNear ? 66 : 44
      color: pin.isNear ? "white" : "#c4d0f0"
      width: Math.min(implicitWidth, 600)
      x: -width / 2
    }
  }
}
