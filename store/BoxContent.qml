import QtQuick
import Store
import Ui

// An item that comes out of a box: a pack, another box, a card or a cover.
Item {
  id: item
  required property Box box
  required property int number  // index from the left, starting at 0
  required property real out  // 0: inside the box, 1: above it
  property alias picture: pack.picture
  readonly property bool isPack: box.content === Box.Packs || box.content === Box.Boxes
  readonly property bool isDrawnBox: box.content === Box.Boxes && picture.isMissing
  readonly property real side: number - (box.count - 1) / 2
  visible: number < box.count
  width: 400
  height: width * 1.4
  x: parent.width / 2 - width / 2 + side * 300 * out
  y: parent.height - (height + 150 - 50 * Math.abs(side)) * out
  z: -Math.abs(side)
  rotation: side * 9 * out
  scale: 0.8 + 0.2 * out

  PackFace { id: pack; anchors.fill: parent; title: "PACK"; visible: item.isPack && !item.isDrawnBox }
  BoxPlaceholder { anchors.centerIn: parent; width: 480; height: width * 0.76; visible: item.isDrawnBox }
  CardFace {
    anchors.fill: parent
    sample: item.number + 3
    enabled: false
    visible: item.box.content === Box.Cards
  }
  Cover {
    anchors.fill: parent
    isHard: item.box.content === Box.HardCovers
    light: 1
    visible: isHard || item.box.content === Box.Sleeves
  }
}
