import QtQuick
import Engine
import Collection
import Ui

CollectionGroupCell {
  id: cell
  iconImage: picture
  loadingImage: bar
  Tappable {
    anchors { fill: parent; leftMargin: 20; rightMargin: 20; bottomMargin: 120 }
    sound: ""
    scale: isPressed ? 0.97 : 1
    onClicked: cell.TapAction()
    SetPicture {
      id: picture
      placeholderName: cell.collectionNameText
      anchors { fill: parent; bottomMargin: 84 }
      opacity: cell.isLocked ? 0.35 : 1
    }
    Column {
      visible: cell.isLocked
      anchors.centerIn: picture
      spacing: 20
      Icon {
        name: "lock"
        color: Theme.glow
        width: 150; height: 150
        anchors.horizontalCenter: parent.horizontalCenter
      }
      Chip { text: "LOCKED"; tone: Theme.night; anchors.horizontalCenter: parent.horizontalCenter }
    }
    ProgressBar { id: bar; width: parent.width; height: 64; anchors.bottom: parent.bottom }
  }
  CompletionReward {
    cell: cell
    anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
  }
}
