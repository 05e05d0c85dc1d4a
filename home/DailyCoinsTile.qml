import QtQuick
import Home
import Ui

RewardData {
  id: tile
  implicitHeight: 420
  Panel { anchors.fill: parent }
  Caption { anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 40 } text: tile.canClaim ? tile.coins + " COINS" : tile.timerText }
  Button { anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 30 } enabled: tile.canClaim; caption: "TAKE"; objectName: "coins of the day"; onClicked: tile.RewardsTapAction() }
}
