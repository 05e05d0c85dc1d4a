import QtQuick
import Engine
import Trading
import Ui

FriendCell {
  id: row
  picture: face
  username: name
  playerCards: cards
  teamLogo: logo
  Tappable { id: touch; anchors.fill: panel; onClicked: row.OnSelectCell() }
  Panel {
    id: panel
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 24 }
    scale: touch.isPressed ? 0.98 : 1
    UserPicture { id: face; x: 30; width: 150; height: 150; anchors.verticalCenter: parent.verticalCenter }
    Column {
      anchors { left: face.right; leftMargin: 40; right: logo.left; rightMargin: 30; verticalCenter: parent.verticalCenter }
      Caption { id: name; width: parent.width }
      Row {
        spacing: 14
        Icon { name: "cards"; color: Theme.dim; width: 44; height: 44; anchors.verticalCenter: parent.verticalCenter }
        Label { id: cards; color: Theme.dim }
      }
    }
    Picture { id: logo; width: 110; height: 110; anchors { right: next.left; rightMargin: 30; verticalCenter: parent.verticalCenter } }
    Icon { id: next; name: "next"; color: Theme.gold; width: 60; height: 60; anchors { right: parent.right; rightMargin: 36; verticalCenter: parent.verticalCenter } }
  }
}
