import QtQuick
import Social
import Engine
import Ui

// One's own on the right, others' on the left, with their face.
ChatCellSizeController {
  id: bubble
  profileImage: face
  nickNameText: name
  descriptionText: words
  timeText: time
  implicitHeight: body.height + 30
  Picture { id: face; visible: !bubble.isMine; x: Theme.margin; y: 8; width: 110; height: 110; fill: Picture.Crop; radius: 55 }
  Rectangle {
    id: body
    width: 1120
    height: words.y + words.implicitHeight + 70
    x: bubble.isMine ? bubble.width - width - Theme.margin : 190
    radius: 40
    color: bubble.isMine ? Theme.raised : Theme.court
    border { color: Theme.line; width: 3 }
    Caption { id: name; x: 40; y: 22; width: 800; fontSize: 46; color: bubble.isMine ? Theme.gold : Theme.cyan }
    Label { id: words; x: 40; y: 78; width: parent.width - 80; wrap: true }
    Label { id: time; anchors { right: parent.right; rightMargin: 40; bottom: parent.bottom; bottomMargin: 16 } fontSize: Theme.small; color: Theme.dim }
    IconButton { visible: bubble.canFlag; icon: "menu"; color: Theme.dim; iconSize: 40; width: 90; height: 80; anchors.right: parent.right; onClicked: bubble.FlagButtonAction() }
  }
}
