import QtQuick
import Boxes
import Ui

RewardItem {
  id: tile
  readonly property bool isFoul: fumbleText !== ""
  rewardIcon: icon
  width: 386
  height: parent?.height ?? 0
  Panel {
    anchors.fill: parent
    color: tile.isFoul ? "#360d22" : "#1a1238"
    border.color: tile.isFoul ? Theme.red : "#5a479c"
  }
  Caption {
    text: tile.rewardType
    y: 18
    fontSize: 58
    color: tile.isFoul ? Theme.red : "#b9a6ff"
    anchors.horizontalCenter: parent.horizontalCenter
  }
  RemoteImageBehaviour {
    id: icon
    y: 92
    width: 108; height: width
    radius: width / 2
    anchors.horizontalCenter: parent.horizontalCenter
  }
  Column {
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 14 }
    Label {
      visible: !tile.isFoul
      width: parent.width
      alignment: Qt.AlignHCenter
      text: tile.rewardPackName || "WIN UP TO"
      fontSize: Theme.small
      color: Theme.soft
    }
    Caption {
      width: parent.width; height: 80
      bestFit: true
      alignment: Qt.AlignCenter
      text: tile.fumbleText || tile.rewardCount
    }
  }
}
