import QtQuick
import Engine
import Ui

// Replaces Box3D.qml on devices without a GPU.
Item {
  id: box
  property sprite art  // image on the lid
  property color color
  property real lid: 0  // 0: closed, 1: open
  property real turn: 0  // rotation around the vertical axis, in degrees
  readonly property real rim: 90  // visible height of the opening
  transform: Scale { origin.x: box.width / 2; xScale: Math.cos(box.turn * Math.PI / 180) }

  Rectangle {  // light from inside the box
    y: -box.rim
    width: parent.width
    height: box.rim
    border { color: Qt.darker(box.color, 1.6); width: 14 }
    gradient: Gradient {
      GradientStop { position: 0; color: Theme.gold }
      GradientStop { position: 1; color: Theme.glow }
    }
  }
  Rectangle {  // the closed lid; the BoxSide below is the open lid
    y: -box.rim
    width: parent.width
    height: box.rim * Math.max(0, 1 - box.lid * 3)
    color: Qt.lighter(box.color, 1.4)
  }
  BoxSide {
    width: parent.width
    height: width * 0.62 * Math.max(0, box.lid * 1.5 - 0.5)
    y: -box.rim - height
    color: box.color
    art: box.art
  }
  BoxSide { anchors.fill: parent; color: box.color }
}
