import QtQuick
import Home
import Ui

QuestPopUpReward {
  id: row
  rewardIcon: icon
  width: parent?.width ?? 0
  height: 180
  Rectangle { width: parent.width; height: 3; color: Theme.line }
  RemoteImageBehaviour {
    id: icon
    x: 30
    width: 140; height: 140
    rotation: row.isPackOrBox ? 10 : 0
    anchors.verticalCenter: parent.verticalCenter
  }
  Caption {
    text: row.rewardText
    color: Theme.glow
    anchors { left: icon.right; leftMargin: 40; right: parent.right; verticalCenter: parent.verticalCenter }
  }
}
