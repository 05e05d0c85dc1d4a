import QtQuick
import Engine
import Shell
import Social
import Ui

ChatListCell {
  id: row
  proficPic: face
  movable: swipe
  SwipeRow {
    id: swipe
    anchors.fill: parent
    caption: "DELETE"
    icon: "trash"
    onTapped: row.DeleteButtonAction()
    Tappable {
      anchors {
        fill: parent
        leftMargin: Theme.margin
        rightMargin: Theme.margin
        topMargin: 8
        bottomMargin: 8
      }
      sound: ""  // silent, because the chat screen plays its own sound when it opens
      onClicked: row.TapAction()
      Panel { anchors.fill: parent }
      UserPicture { id: face; x: 30; width: 140; height: 140; anchors.verticalCenter: parent.verticalCenter }
      Caption {
        id: name
        text: row.userName
        anchors { left: face.right; leftMargin: 36; right: timeLabel.left; rightMargin: 30 }
        y: 26
      }
      Label {
        id: timeLabel
        text: row.time
        anchors { right: parent.right; rightMargin: 40; baseline: name.baseline }
        color: Theme.dim
        fontSize: Theme.small
      }
      Label {
        id: message
        text: row.lastMsg
        anchors { left: name.left; right: unreadBadge.left; rightMargin: 30 }
        y: 118
        color: row.unreadMsgCount ? Theme.ink : Theme.dim
      }
      Badge {
        id: unreadBadge
        count: row.unreadMsgCount
        anchors { right: parent.right; rightMargin: 40; verticalCenter: message.verticalCenter }
      }
    }
  }
}
