import QtQuick
import Account
import Engine
import Shell
import Ui

BlockedUserItem {
  id: row
  profile_Pic: face
  nickNameText: name
  Panel {
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 24 }
    UserPicture { id: face; x: 30; width: 150; height: 150; anchors.verticalCenter: parent.verticalCenter }
    Caption {
      id: name
      anchors {
        left: face.right
        leftMargin: 40
        right: unblock.left
        rightMargin: 30
        verticalCenter: parent.verticalCenter
      }
    }
    Button {
      id: unblock
      sound: ""
      kind: Button.Secondary
      caption: "UNBLOCK"
      width: 380
      anchors { right: parent.right; rightMargin: 36; verticalCenter: parent.verticalCenter }
      onClicked: row.OnUnBlockTapAction()
    }
  }
}
