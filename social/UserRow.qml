import QtQuick
import Engine
import Social
import Ui

SocialFriendItem {
  id: row
  profilePic: face
  userNameText: name
  Tappable {
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; topMargin: 8; bottomMargin: 8 }
    onClicked: row.TapAction()
    Panel { anchors.fill: parent }
    Picture { id: face; x: 30; width: 130; height: 130; anchors.verticalCenter: parent.verticalCenter; fill: Picture.Crop; radius: 65 }
    Caption { id: name; x: 190; width: 800; anchors.verticalCenter: parent.verticalCenter }
    IconButton { objectName: "chat with"; icon: "chat"; color: Theme.gold; anchors { right: parent.right; rightMargin: 30; verticalCenter: parent.verticalCenter } onClicked: row.chatButtonAction() }
  }
}
