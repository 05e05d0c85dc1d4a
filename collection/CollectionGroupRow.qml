import QtQuick
import Engine
import Collection
import Ui

CollectionGroupCell {
  id: row
  iconImage: picture
  loadingImage: bar
  Tappable {
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 24 }
    sound: ""
    opacity: isPressed ? 0.7 : 1
    onClicked: row.TapAction()
    Panel { anchors.fill: parent }
    SetPicture {
      id: picture
      x: 24; y: 24
      height: parent.height - 2 * y
      width: height * 1.5
      opacity: row.isLocked ? 0.35 : 1
    }
    Icon {
      visible: row.isLocked
      name: "lock"
      color: Theme.glow
      width: 90; height: 90
      anchors.centerIn: picture
    }
    Caption {
      text: row.collectionNameText
      anchors { left: picture.right; right: parent.right; leftMargin: 40; rightMargin: 40 }
      y: 36
    }
    ProgressBar {
      id: bar
      anchors {
        left: picture.right
        right: parent.right
        leftMargin: 40
        rightMargin: claim.visible ? claim.width + 80 : 40
        bottom: parent.bottom
        bottomMargin: 40
      }
      height: 64
    }
  }
  CompletionReward {
    id: claim
    cell: row
    visible: row.reward === CollectionGroupCell.Claimable
    anchors { right: parent.right; rightMargin: Theme.margin + 40; bottom: parent.bottom; bottomMargin: 48 }
  }
}
