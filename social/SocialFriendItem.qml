import QtQuick
import Engine
import Shell
import Social
import Ui

SocialFriendItem {
  id: row
  movable: swipe
  profilePic: face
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
        Caption { text: row.userNameText; width: parent.width }
        Label { text: row.teamText; visible: text !== ""; width: parent.width; color: Theme.dim }
      }
      Item {
        id: relation
        width: 340
        height: 104
        anchors { right: chat.left; rightMargin: 10; verticalCenter: parent.verticalCenter }
        Button {
          visible: row.canFollow
          anchors.fill: parent
          kind: Button.Secondary
          caption: "FOLLOW"
          fontSize: 54
          onClicked: row.FollowButtonAction()
        }
        RelationMark {
          visible: row.isFriend
          text: "FRIEND"
          tone: Theme.green
          onClicked: row.UnFollowButtonAction()
        }
        RelationMark {
          visible: row.isFollowing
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
