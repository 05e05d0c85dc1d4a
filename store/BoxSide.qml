import QtQuick
import Engine
import Ui

// One side of a box: its image, or the logo on the box's color.
FocusScope {
  id: side
  property color color
  property alias art: picture.sprite
  Rectangle {
    anchors.fill: parent
    gradient: Gradient {
      GradientStop { position: 0; color: Qt.lighter(side.color, 1.2) }
      GradientStop { position: 1; color: Qt.darker(side.color, 1.9) }
    }
  }
  Caption {
    visible: picture.sprite.isNull
    anchors.centerIn: parent
    text: "ZKL"
    fontSize: parent.height * 0.6
  }
  Picture { id: picture; anchors.fill: parent; fill: Picture.Stretch }
}
