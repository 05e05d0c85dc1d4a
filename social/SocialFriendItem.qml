import QtQuick
import Engine
import Shell
import Social
import Ui

SocialFriendItem {
  id: row
  movable: swipe
  profilePic: face
  userNameText: name
  teamText: team
  followObject: follow
  friendObject: friendMark
  followingObject: followingMark
  SwipeRow {
    id: swipe
    anchors.fill: parent
    caption: "BLOCK"
    icon: "close"
    onTapped: row.BlockButtonAction()
    Tappable {
      id: touch
      anchors {
        fill: parent
        leftMargin: Theme.margin
        rightMargin: Theme.margin
        topMargin: 8
        bottomMargin: 8
      }
      scale: isPressed ? 0.98 : 1
      onClicked: row.TapAction()
      Panel { anchors.fill: parent }
      UserPicture { id: face; x: 30; width: 150; height: 150; anchors.verticalCenter: parent.verticalCenter }
      Column {
        anchors {
          left: face.right
          leftMargin: 40
          right: relation.left
          rightMargin: 30
          verticalCenter: parent.verticalCenter
        }
        Caption { id: name; width: parent.width }
        Label { id: team; visible: text !== ""; width: parent.width; color: Theme.dim }
      }
      Item {
        id: relation
        width: 340
        height: 104
        anchors { right: chat.left; rightMargin: 10; verticalCenter: parent.verticalCenter }
        Button {
          id: follow
          anchors.fill: parent
          kind: Button.Secondary
          caption: "FOLLOW"
          fontSize: 54
          onClicked: row.FollowButtonAction()
        }
        RelationMark {
          id: friendMark
          text: "FRIEND"
          tone: Theme.green
          onClicked: row.UnFollowButtonAction()
        }
        RelationMark {
          id: followingMark
          text: "FOLLOWING"
          tone: Theme.dim
          onClicked: row.UnFollowButtonAction()
        }
      }
      IconButton {
        id: chat
        objectName: "chat with"
        icon: "chat"
        color: Theme.gold
        anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
        onClicked: row.chatButtonAction()
      }
    }
  }
}
