import QtQuick
import Engine
import Ui

// A way to one of the scenes.
ButtonBase {
  id: tile
  property string icon
  property string note
  property color from: "#27407f"
  property color to: "#7b2cbf"
  scale: isPressed ? 0.97 : 1

  Rectangle {
    anchors.fill: parent
    radius: Theme.radius
    gradient: Gradient {
      orientation: Gradient.Horizontal
      GradientStop { position: 0; color: tile.from }
      GradientStop { position: 1; color: tile.to }
    }
    Stripes { anchors.fill: parent; opacity: 0.05; radius: Theme.radius }
  }
  Icon {
    name: tile.icon
    color: "#d0ffffff"
    width: Math.min(220, parent.height * 0.5)
    height: width
    anchors { right: parent.right; rightMargin: 46; verticalCenter: parent.verticalCenter }
  }
  Column {
    anchors { left: parent.left; leftMargin: 46; verticalCenter: parent.verticalCenter }
    Caption { text: tile.caption; fontSize: tile.width > 1000 ? 128 : 86 }
    Label { text: tile.note; color: Theme.soft; visible: text !== "" }
  }
}
