import QtQuick
import Engine
import Ui

// The box as it looks without a graphics card.
Item {
  id: box
  property sprite art    // on the lid
  property color colour
  property real lid: 0   // 0 to 1: open
  property real turn: 0  // degrees, about the upright axis
  readonly property real rim: 90  // as much of the opening as is seen from before
  transform: Scale { origin.x: box.width / 2; xScale: Math.cos(box.turn * Math.PI / 180) }

  Rectangle {  // the light within
    y: -box.rim
    width: parent.width
    height: box.rim
    border { color: Qt.darker(box.colour, 1.6); width: 14 }
    gradient: Gradient {
      GradientStop { position: 0; color: Theme.gold }
      GradientStop { position: 1; color: Theme.glow }
    }
  }
  Rectangle {  // the lid as long as it lies there, and then as it stands behind
    y: -box.rim
    width: parent.width
    height: box.rim * Math.max(0, 1 - box.lid * 3)
    color: Qt.lighter(box.colour, 1.4)
  }
  BoxSide {
    width: parent.width
    height: width * 0.62 * Math.max(0, box.lid * 1.5 - 0.5)
    y: -box.rim - height
    colour: box.colour
    art: box.art
  }
  BoxSide { anchors.fill: parent; colour: box.colour }
}
