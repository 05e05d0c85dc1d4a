import QtQuick
import Engine
import Minigames
import Ui

ClaimRewarCell {
  rewardIcon: icon
  width: parent?.width ?? 0
  height: 190
  Panel { anchors { fill: parent; topMargin: 12; bottomMargin: 12 } color: Theme.raised }
  Picture {
    id: icon
    x: 50
    width: 118; height: width
    radius: width / 2
    anchors.verticalCenter: parent.verticalCenter
  }
  Caption {
    x: 220
    width: parent.width - x - 40; height: parent.height
    alignment: Qt.AlignVCenter
    bestFit: true
    fontSize: 100
    text: parent.rewardText
  }
}
