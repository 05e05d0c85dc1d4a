import QtQuick
import Engine
import Collection
import Ui

CollectionCell {
  id: cell
  iconImage: picture
  loadingImage: bar
  Tappable {
    id: touch
    anchors { fill: parent; leftMargin: 20; rightMargin: 20 }
    scale: isPressed ? 0.97 : 1
    onClicked: cell.TapAction()
    CardFan { visible: picture.sprite.isNull; width: Math.min(parent.width, picture.height * 1.3); anchors.centerIn: picture }
    RemoteImageBehaviour {
      id: picture
      anchors { fill: parent; bottomMargin: 84 }
      fill: Picture.Crop
      radius: 34
    }
    ProgressBar { id: bar; width: parent.width * 0.8; height: 64; anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter } }
  }
}
