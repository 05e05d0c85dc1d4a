import QtQuick
import Engine
import Ui

// A 2D pack, for devices without a GPU. Its top strip comes off when the pack is opened.
Item {
  id: pack
  property sprite bottomArt
  property sprite topArt
  property real tear: 0  // 0: closed, 0.5: the top strip is off, 1: the strip has flown away
  property real shake: 0  // horizontal offset while shaking, from -1 (left) to 1 (right)
  property real turn: 0  // rotation around the vertical axis, in degrees
  property real squeeze: 0  // 0: normal, 1: the pack has sunk and disappeared
  readonly property real cut: height * 60 / 560
  readonly property real flight: Math.max(0, tear * 2 - 1)

  component Half: Item {
    id: half
    property alias art: art.sprite
    property size whole
    property real above: 0  // distance from the pack's top edge to this item's top edge
    clip: art.sprite.isNull
    Picture { id: art; anchors.fill: parent; fill: Picture.Stretch }
    PackWrapper {
      visible: art.sprite.isNull
      y: -half.above
      width: half.whole.width; height: half.whole.height
      title: "ZKL"
    }
  }
  Item {
    anchors.fill: parent
    rotation: pack.shake * 4
    opacity: 1 - pack.squeeze
    transform: [
      Scale { origin.x: pack.width / 2; xScale: Math.cos(pack.turn * Math.PI / 180) },
      Translate { x: pack.shake * 14; y: pack.squeeze * pack.height * 0.9 }
    ]
    Half {
      art: pack.bottomArt
      whole: Qt.size(pack.width, pack.height)
      above: pack.cut
      y: pack.cut
      width: pack.width
      height: pack.height - pack.cut
    }
    Half {  // The top strip, which comes off at its left end first.
      art: pack.topArt
      whole: Qt.size(pack.width, pack.height)
      width: pack.width
      height: pack.cut
      visible: pack.tear < 1
      transformOrigin: Item.BottomRight
      x: pack.flight * pack.width * 0.7
      y: -pack.flight * pack.height * (0.9 - 0.5 * pack.flight)
      rotation: Math.min(0.5, pack.tear) * 16 + pack.flight * 120
      opacity: Math.min(1, 3 * (1 - pack.flight))
    }
  }
}
