import QtQuick
import Engine
import Ui

// One card, in any size. Only the marks on it are parts of their own.
CardFaceBase {
  id: card
  readonly property real unit: width / 150
  image: image
  implicitWidth: 427
  implicitHeight: width * 1.4
  scale: isPressed ? 0.97 : 1
  Behavior on scale { NumberAnimation { duration: 80 } }

  Rectangle {
    visible: card.drawn.isNull && image.sprite.isNull
    anchors.fill: parent
    radius: 11 * card.unit
    color: Theme.court
    border { color: Theme.line; width: 5 * card.unit }
  }
  Picture {
    visible: image.sprite.isNull
    anchors.fill: parent
    sprite: card.drawn
    opacity: image.opacity
  }
  RemoteImageBehaviour { id: image; anchors.fill: parent; opacity: card.isMissing ? 0.3 : 1 }

  Column {
    anchors { right: parent.right; top: parent.top; topMargin: 38 * card.unit; rightMargin: 8 * card.unit }
    spacing: 3 * card.unit
    CardMark { visible: card.isLocked; name: "lock"; tone: Theme.glow; width: 24 * card.unit }
    CardMark { visible: card.isWished; name: "heart-full"; tone: Theme.red; width: 24 * card.unit }
  }
  Rectangle {
    visible: card.count > 1
    anchors { right: parent.right; rightMargin: -6 * card.unit }
    y: parent.height * 0.63
    width: Math.max(34 * card.unit, number.implicitWidth + 14 * card.unit)
    height: 24 * card.unit
    radius: height / 2
    color: Theme.gold
    border { color: Theme.night; width: 2 * card.unit }
    Caption { id: number; anchors.centerIn: parent; text: "×" + card.count; fontSize: 16 * card.unit; color: Theme.night }
  }
}
