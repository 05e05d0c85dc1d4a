import QtQuick
import Engine
import Collection
import Ui

CollectionGroupCell {
  id: row
  iconImage: picture
  loadingImage: bar
  collectionNameText: name
  Tappable {
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 24 }
    sound: ""
    opacity: isPressed ? 0.7 : 1
    onClicked: row.TapAction()
    Panel { anchors.fill: parent }
    Item {
      id: art
      x: 24; y: 20
      width: 260; height: parent.height - 40
      opacity: row.isLocked ? 0.35 : 1
      CardFan { visible: picture.sprite.isNull; width: parent.width; anchors.centerIn: parent }
      RemoteImageBehaviour { id: picture; anchors.fill: parent; fill: Picture.Crop; radius: 34 }
    }
    Icon { visible: row.isLocked; name: "lock"; color: Theme.glow; width: 90; height: 90; anchors.centerIn: art }
    Caption {
      id: name
      anchors { left: art.right; right: parent.right; leftMargin: 40; rightMargin: 40 }
      y: 36
    }
    ProgressBar {
      id: bar
      anchors { left: art.right; right: parent.right; leftMargin: 40; rightMargin: 40; bottom: parent.bottom; bottomMargin: 40 }
      height: 64
    }
  }
}
