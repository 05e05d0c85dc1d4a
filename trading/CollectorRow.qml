import QtQuick
import Engine
import Shell
import Ui

// A row for another user, with their picture, name, number of cards and favorite team. Children, such as a
// check mark, are shown at the right end.
Item {
  id: row
  property alias picture: face
  property alias username: name.text
  property alias playerCards: cards.text
  property alias teamLogo: logo
  property bool isSelected: false
  default property alias mark: mark.data
  signal clicked
  anchors.fill: parent

  Tappable { id: touch; anchors.fill: panel; onClicked: row.clicked() }
  Panel {
    id: panel
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 24 }
    scale: touch.isPressed ? 0.98 : 1
    color: row.isSelected ? "#0f5f74" : Theme.court
    border { color: row.isSelected ? Theme.gold : Theme.line; width: row.isSelected ? 7 : 3 }
    UserPicture { id: face; x: 30; width: 150; height: 150; anchors.verticalCenter: parent.verticalCenter }
    Column {
      anchors {
        left: face.right
        leftMargin: 40
        right: logo.left
        rightMargin: 30
        verticalCenter: parent.verticalCenter
      }
      Caption { id: name; width: parent.width }
      Row {
        spacing: 14
        Icon {
          name: "cards"
          color: Theme.dim
          width: 44; height: 44
          anchors.verticalCenter: parent.verticalCenter
        }
        Label { id: cards; color: Theme.dim }
      }
    }
    Picture {
      id: logo
      width: 110; height: 110
      anchors { right: mark.left; rightMargin: 30; verticalCenter: parent.verticalCenter }
    }
    Item {
      id: mark
      width: 80; height: 80
      anchors { right: parent.right; rightMargin: 36; verticalCenter: parent.verticalCenter }
    }
  }
}
