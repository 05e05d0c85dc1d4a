import QtQuick
import Chat
import Shell
import Ui

// The common layout of all chat screens: a header that shows the other user or the channel, the messages, and
// an input field.
Item {
  id: body
  required property ChatRoom room
  property string title: room.title
  // Icon of a public channel. Private chats show the other user's picture instead.
  property alias sign: sign.name
  property alias face: face
  // height of the header; without a title, the header is empty and the screen can place its own items there
  property real headHeight: 160
  property alias list: list
  property alias field: field

  Rectangle {
    id: circle
    visible: body.title !== ""
    x: Theme.margin; y: 22; width: 116; height: width; radius: width / 2
    color: Theme.raised
    Icon { id: sign; anchors.centerIn: parent; width: 64; height: 64; color: Theme.gold }
    UserPicture { id: face; visible: !sign.name; anchors.fill: parent }
  }
  Caption {
    text: body.title
    anchors {
      left: circle.right
      leftMargin: 30
      right: parent.right
      rightMargin: Theme.margin
      verticalCenter: circle.verticalCenter
    }
  }
  Rectangle { y: body.headHeight - height; width: parent.width; height: 3; color: Theme.line }

  Item {
    id: historyError
    visible: body.room.isHistoryMissing
    y: body.headHeight
    width: parent.width
    height: visible ? 180 : 0
    Label {
      x: Theme.margin
      width: reload.x - 2 * x
      anchors.verticalCenter: parent.verticalCenter
      wrap: true
      text: "Couldn't load earlier messages."
      color: Theme.dim
    }
    Button {
      id: reload
      anchors { right: parent.right; rightMargin: Theme.margin; verticalCenter: parent.verticalCenter }
      kind: Button.Secondary
      caption: "RELOAD"
      onClicked: body.room.LoadHistory()
    }
  }
  ChatList {
    id: list
    anchors {
      left: parent.left
      right: parent.right
      top: historyError.bottom
      topMargin: 16
      bottom: offlineNote.top
    }
  }

  Label {
    id: offlineNote
    anchors {
      left: field.left
      right: field.right
      leftMargin: 44
      bottom: field.top
      bottomMargin: visible ? 12 : 0
    }
    visible: body.room.isOffline
    height: visible ? implicitHeight : 0
    text: "You're offline. Your message wasn't sent."
    color: Theme.glow
    fontSize: Theme.small
  }
  InputField {
    id: field
    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 24 }
    placeholder: "Write something"
    keepsKeys: true
    hasSendButton: true
    endPadding: 260
    onSubmitted: body.room.SendMessage()
    Label {
      anchors { right: send.left; verticalCenter: parent.verticalCenter }
      text: field.characterLimit - field.text.length
      color: Theme.dim
      fontSize: Theme.small
    }
    IconButton {
      id: send
      objectName: "send"
      sound: ""
      icon: "send"
      color: Theme.gold
      anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
      onClicked: body.room.SendMessage()
    }
  }
}
