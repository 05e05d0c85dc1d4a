import QtQuick

// Flips a cell around its vertical axis to show its other side:
//   FlipSides { isFlipped: cell.isFlipped; front: Item { … } back: Item { … } }
Item {
  id: sides
  property bool isFlipped: false
  property alias front: front.data
  property alias back: back.data
  property real turn: isFlipped ? 1 : 0
  Behavior on turn { NumberAnimation { duration: 350; easing.type: Easing.InOutQuad } }
  transform: Scale { origin.x: sides.width / 2; xScale: Math.max(0.02, Math.abs(1 - 2 * sides.turn)) }
  Item { id: front; anchors.fill: parent; visible: sides.turn < 0.5 }
  Item { id: back; anchors.fill: parent; visible: sides.turn >= 0.5 }
}
