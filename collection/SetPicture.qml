import QtQuick
import Engine
import Ui

// The picture of a collection or sub-collection, with a placeholder until it has loaded.
RemoteImageBehaviour {
  id: picture
  fill: Picture.Crop
  radius: 34
  Panel {
    visible: picture.sprite.isNull
    anchors.fill: parent
    Icon { name: "cards"; color: Theme.line; width: parent.height * 0.4; height: width; anchors.centerIn: parent }
  }
}
