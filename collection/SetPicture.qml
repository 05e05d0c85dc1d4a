import QtQuick
import Engine
import Ui

// The picture of a collection or sub-collection, with a placeholder until it has loaded.
RemoteImageBehaviour {
  id: picture
  property alias placeholderName: name.text
  fill: Picture.Crop
  radius: 34
  Panel {
    visible: picture.sprite.isNull
    anchors.fill: parent
    Icon {
      name: "cards"
      color: Theme.line
      width: parent.height * 0.4; height: width
      anchors.centerIn: parent
    }
    Caption {
      id: name
      anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 24 }
      alignment: Qt.AlignHCenter
      color: Theme.dim
    }
  }
}
