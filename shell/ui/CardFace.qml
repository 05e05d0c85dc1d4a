import QtQuick
import Engine
import Ui

// A card that scales to any width.
CardFaceBase {
  id: card
  readonly property real unit: width / 150
  readonly property bool isFront: turn < 0.5
  // The card's image: the one from the server or, until it has loaded, the one drawn by the app. Used for the
  // card's reflection.
  readonly property sprite seen: image.sprite.isNull ? drawn : image.sprite
  image: image
  implicitWidth: 427
  implicitHeight: width * 1.4
  scale: isPressed ? 0.97 : 1
  Behavior on scale { NumberAnimation { duration: 80 } }
  transform: Scale {
    origin.x: card.width / 2
    xScale: Math.max(0.01, Math.abs(Math.cos(card.turn * Math.PI)))
  }

  Rectangle {
    visible: card.drawn.isNull && !(card.isFront && !image.sprite.isNull)
    anchors.fill: parent
    radius: 11 * card.unit
    color: Theme.court
    border { color: Theme.line; width: 5 * card.unit }
  }
  Picture {
    visible: !image.visible || image.sprite.isNull
    anchors.fill: parent
    sprite: card.drawn
    opacity: image.opacity
  }
  RemoteImageBehaviour {
    id: image
    visible: card.isFront
    anchors.fill: parent
    opacity: card.isMissing ? 0.45 : 1
  }
  Picture {
    visible: card.isFront
    sprite: card.drawnMarks
    x: 92 * card.unit; y: 36 * card.unit
    width: 66 * card.unit; height: 2 * width
  }
}
