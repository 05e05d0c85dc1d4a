import QtQuick
import Chat
import Engine
import Shell
import Ui

// The user's own messages are on the right. All others are on the left, with the sender's name and picture.
// The bubble is as wide as its text.
ChatCellSizeController {
  id: bubble
  readonly property real maxTextWidth: width - 500
  profileImage: face
  width: parent?.width ?? 0
  implicitHeight: body.height + 30
  UserPicture { id: face; visible: !bubble.isMine; x: Theme.margin; y: body.y; width: 110; height: 110 }
  Tappable {
    id: body
    readonly property real textWidth: Math.min(bubble.maxTextWidth, words.implicitWidth)
    clip: true  // clips stacked diacritics (Zalgo text), which can reach far beyond their line
    enabled: bubble.opensProfile
    opacity: isPressed ? 0.6 : 1
    x: bubble.isMine ? bubble.width - width - Theme.margin : 180
    y: 15
    width: Math.max(textWidth, bubble.isMine ? 0 : name.width, time.width) + 80
    height: words.y + words.implicitHeight + 66
    onClicked: bubble.TapAction()
    Rectangle {
      anchors.fill: parent
      radius: 40
      color: bubble.isMine ? Theme.raised : Theme.court
      border { color: Theme.line; width: 3 }
    }
    Caption {
      id: name
      text: bubble.nickNameText
      visible: !bubble.isMine
      x: 40; y: 20
      width: Math.min(bubble.maxTextWidth, implicitWidth)
      fontSize: Theme.note
      color: Theme.cyan
    }
    Label {
      id: words
      text: bubble.descriptionText
      x: 40; y: bubble.isMine ? 24 : 78
      width: bubble.maxTextWidth
      wrap: true
    }
    Label {
      id: time
      text: bubble.timeText
      anchors { right: parent.right; rightMargin: 40; bottom: parent.bottom; bottomMargin: 14 }
      fontSize: Theme.small
      color: Theme.dim
    }
  }
  IconButton {
    objectName: "flag"
    visible: bubble.canFlag
    icon: "quest"
    iconSize: 44
    width: 110; height: 110
    color: Theme.dim
    anchors { right: parent.right; rightMargin: 30; verticalCenter: body.verticalCenter }
    onClicked: bubble.FlagButtonAction()
  }
}
