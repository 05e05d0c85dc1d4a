import QtQuick
import Collection
import Engine
import Ui

CollectionRewardItem {
  id: row
  readonly property bool isClaimed: state === CollectionRewardItem.Claimed
  readonly property bool isExpired: state === CollectionRewardItem.Expired
  mRewardIcon: icon
  width: parent?.width ?? 0
  height: Math.max(description.height, status.height, 150) + 72
  Rectangle { width: parent.width; height: 3; color: Theme.line }
  Picture {
    id: icon
    width: 150; height: 150
    anchors.verticalCenter: parent.verticalCenter
    opacity: row.isClaimed || row.isExpired ? 0.5 : 1
  }
  Column {
    id: description
    anchors {
      left: icon.right
      leftMargin: 40
      right: status.left
      rightMargin: 30
      verticalCenter: parent.verticalCenter
    }
    spacing: 8
    Caption { width: parent.width; text: row.mRewardTitle; wrap: true }
    Label {
      visible: text !== ""
      width: parent.width
      text: row.mRewardDescription
      wrap: true
      color: Theme.soft
      fontSize: Theme.small
    }
    Label {
      visible: text !== ""
      width: parent.width
      text: row.mRewardDescription2
      wrap: true
      color: Theme.dim
      fontSize: Theme.small
    }
  }
  Column {
    id: status
    width: 350
    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
    spacing: 20
    Rectangle {
      visible: row.mRewardTimer !== ""
      width: parent.width
      height: 110
      radius: 28
      color: Theme.dim
      Caption {
        anchors.centerIn: parent
        text: row.mRewardTimer
        alignment: Qt.AlignHCenter
        color: Theme.raised
        fontSize: 42
      }
    }
    Icon {
      visible: row.isClaimed
      name: "check"
      color: Theme.green
      width: 110; height: 110
      anchors.horizontalCenter: parent.horizontalCenter
    }
    Button {
      visible: !row.isClaimed
      enabled: row.state === CollectionRewardItem.Claimable
      width: parent.width
      caption: row.isExpired ? "EXPIRED" : "CLAIM"
      onClicked: row.claimed()
    }
  }
}
