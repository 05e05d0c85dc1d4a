import QtQuick
import Contests
import Engine
import Celebration
import Shell
import Ui

ContestLeaderCell {
  id: row
  mImagePlayerAvatar: face

  Tappable {
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 16 }
    opacity: isPressed ? 0.7 : 1
    onClicked: row.TapAction()
    Rectangle {
      anchors.fill: parent
      radius: 30
      color: row.isMine ? "#12324a" : Theme.court
      border { color: row.isMine ? Theme.cyan : Theme.line; width: row.isMine ? 5 : 3 }
    }
    Wreath {
      id: wreath
      visible: row.rank < 4
      rank: row.rank
      x: 20
      width: 130; height: 130
      anchors.verticalCenter: parent.verticalCenter
    }
    Caption {
      visible: !wreath.visible
      text: row.rank
      x: 20
      width: 130; height: 110
      bestFit: true
      alignment: Qt.AlignCenter
      color: Theme.soft
      anchors.verticalCenter: parent.verticalCenter
    }
    UserPicture { id: face; x: 176; width: 112; height: 112; anchors.verticalCenter: parent.verticalCenter }
    Caption {
      text: row.playerNameText
      x: 316; y: 22
      width: points.x - x - 24
      fontSize: 62
      color: row.isMine ? Theme.cyan : Theme.ink
    }
    Caption { text: row.playerTeamNameText; x: 316; y: 92; fontSize: Theme.note; color: Theme.dim }
    Caption {
      id: points
      text: row.playerPointsText
      anchors {
        right: parent.right
        rightMargin: row.hasReward ? 170 : 36
        verticalCenter: parent.verticalCenter
      }
      fontSize: 80
      color: Theme.glow
    }
    IconButton {
      visible: row.hasReward
      objectName: "reward"
      icon: "gift"
      color: Theme.gold
      iconSize: 84
      anchors { right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }
      onClicked: row.RewardButtonAction()
    }
  }
}
