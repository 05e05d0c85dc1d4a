import QtQuick
import Home
import Ui

FreePackTimerHandler {
  id: tile
  implicitHeight: 420
  Panel { anchors.fill: parent }
  Caption { anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 40 } text: tile.canClaim ? "FREE PACK" : tile.timerText }
  Button { anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 30 } enabled: tile.canClaim; caption: "OPEN"; objectName: "free pack"; onClicked: tile.OnFreePackClaimed() }
}
