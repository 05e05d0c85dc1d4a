import QtQuick
import Engine
import Collection
import Ui

CollectionCell {
  id: cell
  iconImage: picture
  loadingImage: bar
  Tappable {
    anchors { fill: parent; leftMargin: 20; rightMargin: 20 }
    scale: isPressed ? 0.97 : 1
    onClicked: cell.TapAction()
    SetPicture {
      id: picture
      placeholderName: cell.collectionNameText
      anchors { fill: parent; bottomMargin: 84 }
    }
    ProgressBar {
      id: bar
      width: parent.width * 0.8; height: 64
      anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
    }
  }
}
