import QtQuick
import Boxes
import Engine
import Ui

TotalRewardItem {
  id: row
  rewardIcon: icon
  width: parent?.width ?? 0
  height: 170
  Picture {
    id: icon
    width: 120; height: width
    radius: width / 2
    anchors.verticalCenter: parent.verticalCenter
  }
  Caption {
    id: count
    text: row.titleText
    color: Theme.glow
    fontSize: 110
    x: 160
    anchors.verticalCenter: parent.verticalCenter
  }
  Caption {
    text: row.descriptionText
    height: 140
    wrap: true
    bestFit: true
    lineHeight: 0.85
    fontSize: 80
    alignment: Qt.AlignVCenter
    anchors { left: count.right; leftMargin: 30; right: parent.right; verticalCenter: parent.verticalCenter }
  }
}
