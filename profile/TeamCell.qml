import QtQuick
import Engine
import Profile
import Ui

TeamCell {
  id: cell
  width: 700; height: 330
  selectedTeam: mark
  teamLogo: logo
  teamNameText: name
  Tappable {
    id: touch
    anchors.fill: parent
    onClicked: cell.TapAction()
    Panel {
      anchors.fill: parent
      color: touch.isPressed || mark.visible ? Theme.raised : Theme.court
      border { color: mark.visible ? Theme.gold : Theme.line; width: mark.visible ? 6 : 3 }
    }
    Picture { id: logo; y: 30; width: 180; height: 180; anchors.horizontalCenter: parent.horizontalCenter }
    Caption {
      id: name
      x: 24; y: 224
      width: parent.width - 48; height: 80
      alignment: Qt.AlignCenter
      bestFit: true
      fontSize: 62
    }
    Rectangle {
      id: mark
      width: 70; height: 70; radius: 35
      anchors { right: parent.right; top: parent.top; margins: 24 }
      color: Theme.gold
      Icon { name: "check"; color: Theme.night; anchors { fill: parent; margins: 14 } stroke: 3 }
    }
  }
}
