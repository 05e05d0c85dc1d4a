import QtQuick
import Engine
import Ui
import Samples

SampleCell {
  nameText: name
  icon: picture
  RemoteImageBehaviour {
    id: picture
    anchors { fill: parent; margins: 14 }
    fill: Picture.Crop
    radius: 34
  }
  Rectangle {
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 40 }
    height: 84
    radius: 20
    color: Theme.abyss
    Caption {
      id: name
      anchors { fill: parent; leftMargin: 20; rightMargin: 20 }
      alignment: Qt.AlignCenter
      fontSize: Theme.note
    }
  }
}
