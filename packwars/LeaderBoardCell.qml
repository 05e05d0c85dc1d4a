import QtQuick
import Engine
import Celebration
import Packwars
import Shell
import Ui

LeaderBoardCell {
  id: row
  leaderImage: face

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
      visible: row.rank > 0 && row.rank < 4
      rank: row.rank
      x: 20
      width: 130; height: 130
      anchors.verticalCenter: parent.verticalCenter
    }
    Caption {
      visible: row.rank > 3
      text: row.rank
      x: 20
      width: 130; height: 110
      bestFit: true
      alignment: Qt.AlignCenter
      color: row.isMine ? Theme.cyan : Theme.soft
      anchors.verticalCenter: parent.verticalCenter
    }
    UserPicture {
      id: face
      x: row.rank > 0 ? 176 : 30
      width: 112; height: 112
      anchors.verticalCenter: parent.verticalCenter
    }
    Caption {
      text: row.leaderName
      anchors {
        left: face.right
        leftMargin: 28
        right: points.left
        rightMargin: 24
        verticalCenter: parent.verticalCenter
      }
      fontSize: 68
      color: row.isMine ? Theme.cyan : Theme.ink
    }
    Caption {
      id: points
      text: row.points
      anchors { right: parent.right; rightMargin: 36; verticalCenter: parent.verticalCenter }
      fontSize: 84
      color: row.isMine ? Theme.cyan : Theme.glow
    }
  }
}
