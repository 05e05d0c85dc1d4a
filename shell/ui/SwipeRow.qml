import QtQuick
import Engine
import Ui

// A list row that can be swiped to reveal a button:
//   SwipeRow { caption: "DELETE"; icon: "trash"; onTapped: row.Delete(); Panel { … } }
SwipeRowBase {
  id: row
  default property alias items: front.data
  property alias caption: label.text
  property alias icon: shape.name
  signal tapped
  content: body
  Item {
    id: body
    width: row.width + row.buttonWidth
    height: row.height
    Item {
      id: front
      width: row.width
      height: row.height
      // A tap on an open row closes it.
      Tappable { z: 1; anchors.fill: parent; visible: row.isOpen; sound: ""; onClicked: row.Close() }
    }
    ButtonBase {
      id: button
      visible: row.offset.x > 0
      x: row.width - Theme.margin + 20
      width: row.buttonWidth - 20
      height: row.height
      onClicked: row.tapped()
      Rectangle {
        anchors { fill: parent; topMargin: 8; bottomMargin: 8 }
        radius: Theme.radius
        color: Theme.red
        opacity: button.isPressed ? 0.7 : 1
      }
      Icon {
        id: shape
        width: 70; height: 70
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.verticalCenter }
      }
      Caption {
        id: label
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.verticalCenter; topMargin: 8 }
        fontSize: Theme.note
      }
    }
  }
}
