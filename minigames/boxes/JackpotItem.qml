import QtQuick
import Boxes
import Ui

RewardItem {
  id: tile
  rewardIcon: icon
  width: 465
  height: parent?.height ?? 0
  Rectangle { anchors.fill: parent; radius: 28; color: "#15102e"; border { color: "#8a6a2a"; width: 4 } }
  RemoteImageBehaviour {
    id: icon
    height: tile.height * (tile.isPackPicture ? 0.54 : 0.5)
    width: tile.isPackPicture ? height * 0.7 : height
    y: tile.height * (tile.isPackPicture ? 0.06 : 0.1)
    rotation: tile.isPackPicture ? 10 : 0
    radius: tile.isPackPicture ? 0 : width / 2
    anchors.horizontalCenter: parent.horizontalCenter
  }
  Caption {
    text: tile.rewardPackName || (tile.isCovers ? tile.rewardCount + " COVERS" : tile.rewardCount)
    upperCase: true
    bestFit: true
    smallestSize: 38
    wrap: true
    lineHeight: 0.8
    alignment: Qt.AlignCenter
    height: tile.height * 0.31
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 12 }
  }
}
