import QtQuick
import Social
import Ui

// What every chat is made of: its title, what was said, and a field to say something.
Item {
  id: body
  required property ChatRoom room
  property alias title: heading.text
  property alias list: list
  property alias field: field
  property real headHeight: 130
  Caption { id: heading; x: Theme.margin; y: 20; width: parent.width - 2 * x; bestFit: true }
  ChatList { id: list; anchors { fill: parent; topMargin: body.headHeight; bottomMargin: 180 } }
  InputField {
    id: field
    anchors { left: parent.left; bottom: parent.bottom; margins: 24 }
    width: parent.width - 220
    placeholder: "Write something"
    onSubmitted: body.room.SendMessage()
  }
  Label { anchors { right: field.right; rightMargin: 30; bottom: field.top; bottomMargin: 6 } text: field.characterLimit - field.text.length; color: Theme.dim; fontSize: Theme.small }
  IconButton { objectName: "send"; icon: "send"; color: Theme.gold; anchors { right: parent.right; rightMargin: 34; verticalCenter: field.verticalCenter } onClicked: body.room.SendMessage() }
}
